#include "screens/online/publish_forms.h"

#include "audio/audio_kit.h"
#include "data/levels/campaign_text.h"
#include "data/levels/story_text.h"
#include "data/levels/text_rules.h"
#include "data/levels/text_wrap.h"
#include "data/state/account_state.h"
#include "data/state/board_to_open.h"
#include "data/state/in_play.h"
#include "engine/controls/gui.h"
#include "engine/drawing/stretched_sprite.h"
#include "engine/objects/class_table.h"
#include "engine/objects/game_object.h"
#include "engine/program/app.h"
#include "rules/fight/victory.h"
#include "screens/online/online_service.h"
#include "screens/online/player_account.h"
#include "screens/online/shared_play.h"
#include "ui/kit_button.h"
#include "ui/panels.h"
#include "ui/scene_parts.h"

#include <utility>

COMPONENT(PublishForm).field("campaign", &PublishForm::campaign).message("OpenedBy", &PublishForm::OpenedBy);
COMPONENT(BoardCodeForm).message("OpenedBy", &BoardCodeForm::OpenedBy);
COMPONENT(NeedsAccount);

namespace {

constexpr int longestName = 23, longestNote = 210, longestPassword = 30, longestCode = 19;
constexpr int noteColumns = 45;
constexpr const char* asking = "Asking the service ...";
constexpr const char* neverWon = "Nobody can win it without a monster";

// The last thing sent, until the service has it: the form may be closed before it answers. Sent again, it
// keeps its id, so that nothing is published twice.
struct Sent {
    std::string id, text, account;
} lastSent;
[[maybe_unused]] const bool forgetsAtStart = App::AtStart([] { lastSent = {}; });

} // namespace

// ---- publishing a board ----

void PublishForm::OpenedBy(const Ref<GameObject>& editor) {
    owner = editor;
    Gui::FocusNext();
    if (!lastSent.id.empty() && lastSent.account == Player.account) StartCoroutine(TellOfLast());
    if (campaign) return BeginWithCampaign();
    if (InPlay.level.title != DefaultTitleText) name = InPlay.level.title;
    if (InPlay.level.note != DefaultNoteText) note = InPlay.level.note;
    if (!CanBeWon()) Refuse(neverWon);
}

void PublishForm::BeginWithCampaign() {
    try {
        const CampaignTextRecord record = ReadCampaignText(ToOpen.campaignText);
        name = record.title;
        note = record.note.empty() ? ReadPair(record.intro).first : record.note;
    } catch (const BadLevelText&) {
        Refuse("Your campaign isn't complete yet");
    }
}

void PublishForm::OnGui() {
    Gui::Window window({220, 110, 520, 420}, campaign ? "Share your campaign" : "Share your board");
    {
        Gui::Disabled whileWaiting(waits);
        if (campaign) {
            Gui::Label({20, 70, 480, 32}, name, {.size = 24});
        } else {
            Gui::Label({20, 56, 480, 24}, "Name");
            Gui::TextField({20, 80, 480, 32}, name, longestName, Separators::OfRecordFields);
        }
        Gui::Label({20, 120, 480, 24}, "What is it about?");
        Gui::TextArea({20, 144, 480, 96}, note, longestNote, Separators::OfRecordFields);
        if (!PlayerAccount::IsSignedIn()) {
            Gui::Label({20, 248, 480, 24}, "Your password, " + Player.account);
            if (std::exchange(asksPassword, false)) Gui::FocusNext();
            Gui::PasswordField({20, 272, 480, 32}, password, longestPassword);
        }
        if (Gui::Button({370, 362, 130, 42}, "Publish") || (Gui::EnterPressed() && !waits)) TryPublish();
    }
    Gui::Label({20, 314, 480, 48}, message,
               {.color = refused ? Gui::Wrong : Gui::Right, .size = 18, .wrap = true});
    if (Gui::CloseButton()) Panels::Dismiss();
}

void PublishForm::Refuse(const std::string& why) {
    AudioKit::Play("refuse");
    waits = false;
    refused = true;
    message = why;
}

bool PublishForm::CanBeWon() const {
    return campaign || ::CanBeWon(InPlay);
}

void PublishForm::TryPublish() {
    if (!CanBeWon()) return Refuse(neverWon);
    if (TextRules::IsBlank(name)) return Refuse("It needs a name");
    AudioKit::Play("click");
    waits = true;
    refused = false;
    message = asking;
    StartCoroutine(Publish());
}

// Only the published copy gets the typed name and note. The board in the editor stays as it is.
Publication PublishForm::Board() const {
    Game board = InPlay;
    board.level.title = TextRules::Trimmed(name);
    board.level.note = TextRules::Trimmed(WrapText(note, noteColumns));
    board.level.author = Player.name;
    return {SharedKind::Board,     board.level.title,    board.level.note, LevelTextOf(board),
            board.level.modeIndex, board.level.sizeCode, board.world};
}

Publication PublishForm::Campaign() const {
    CampaignTextRecord record = ReadCampaignText(ToOpen.campaignText);
    const std::string about = TextRules::Trimmed(WrapText(note, noteColumns));
    const bool isIntroduction = ReadPair(record.intro).first.starts_with(note); // players read that anyway
    record.note = isIntroduction ? "" : about;
    for (std::string& level : record.levels) { // some may be older than the account
        if (ReadForeignLevel(level).author == DefaultFileText) level = LevelTextBy(Player.name, level);
    }
    const LevelTextRecord first = ReadForeignLevel(record.levels[0]);
    return {SharedKind::Campaign, record.title,   about,      CampaignTextOf(record),
            first.modeIndex,      first.sizeCode, first.world};
}

Coroutine PublishForm::Publish() {
    const bool signsIn = !PlayerAccount::IsSignedIn();
    if (signsIn) {
        auto account = co_await OnlineService::SignIn(Player.account, password);
        const std::string problem =
            account.value ? PlayerAccount::TakeAccount(Player.account, *account.value) : account.problem;
        if (!problem.empty()) {
            Refuse(problem);
            asksPassword = true;
            co_return;
        }
    }
    co_await StartCoroutine(PlayerAccount::SettleName());
    const Publication published = campaign ? Campaign() : Board();
    if (lastSent.text != published.text) {
        auto id = co_await OnlineService::Publish(published);
        if (!id.value) {
            asksPassword = id.trouble == Trouble::SignedOut;
            Refuse(asksPassword && signsIn ? "The service didn't accept it." : id.problem);
            co_return;
        }
        lastSent = {*id.value, published.text, Player.account};
    }
    StartCoroutine(SendText());
}

// Reads the board back to see if it has arrived: an answer may be lost, or come from elsewhere.
Coroutine PublishForm::SendText() {
    auto there = co_await OnlineService::BringBoard(lastSent.id);
    if (!there.value) {
        auto sent = co_await OnlineService::SendText(lastSent.id, lastSent.text);
        auto now = co_await OnlineService::BringBoard(lastSent.id);
        if (!now.value) {
            if (sent.trouble == Trouble::Refused) lastSent = {};
            asksPassword = sent.trouble == Trouble::SignedOut;
            Refuse(sent.value ? now.problem : sent.problem);
            co_return;
        }
    }
    const std::string code = std::exchange(lastSent, {}).id;
    AudioKit::Play("success");
    owner->SendMessage("CloseDialog",
                       campaign ? "Published. Others can find it by its name."
                                : "Published. Others can open it in the editor by its code, " + code);
}

// The form was closed while it sent something, or the answer was lost.
Coroutine PublishForm::TellOfLast() {
    auto there = co_await OnlineService::BringBoard(lastSent.id);
    if (!there.value || waits) co_return;
    refused = false;
    message = "\"" + there.value->title + "\" is published" +
              (there.value->kind == campaignKind ? "." : ". Its code is " + lastSent.id + ".");
}

// ---- opening one by its code ----

void BoardCodeForm::OpenedBy(const Ref<GameObject>& editor) {
    owner = editor;
    Gui::FocusNext();
}

void BoardCodeForm::OnGui() {
    Gui::Window window({300, 180, 360, 260}, "Open by code");
    bool entered = false;
    {
        Gui::Disabled whileWaiting(waits);
        Gui::Label({20, 56, 320, 24}, "The code of a board");
        Gui::TextField({20, 82, 320, 32}, code, longestCode);
        entered = Gui::EnterPressedInField();
        entered = Gui::Button({210, 202, 130, 42}, "Open") || entered;
    }
    Gui::Label({20, 126, 320, 72}, message,
               {.color = waits ? Gui::Right : Gui::Wrong, .size = 18, .wrap = true});
    if (Gui::CloseButton()) {
        Panels::Dismiss();
        return;
    }
    if (!entered || waits) return;
    waits = true;
    message = asking;
    StartCoroutine(Bring());
}

void BoardCodeForm::Refuse(const std::string& why) {
    AudioKit::Play("refuse");
    Gui::FocusNext();
    waits = false;
    message = why;
}

Coroutine BoardCodeForm::Bring() {
    auto board = co_await OnlineService::BringBoard(code);
    std::string problem = board.problem;
    if (board.value && board.value->kind == campaignKind)
        problem = "This is the code of a campaign, not of a board.";
    else if (board.value && !SharedPlay::OpenInEditor(board.value->text))
        problem = SharedPlay::noRoom;
    if (!problem.empty()) {
        Refuse(problem);
        co_return;
    }
    AudioKit::Play("success");
    owner->SendMessage("CloseDialog", std::string());
}

// ---- guests ----

void NeedsAccount::OnEnable() {
    const Ref<GameObject> why = gameObject->transform.FindChild("Why");
    Show(why, !PlayerAccount::Exists());
    if (PlayerAccount::Exists()) {
        gameObject->transform.FindChild("Text")->transform.SetLocalPosition({14, 3, -1});
        return;
    }
    if (!OnlineService::WhatIsMissing().empty())
        Write(why->GetComponent<KitTextLabel>(), "needs an online service");
    const Ref<KitButton> button = gameObject->GetComponent<KitButton>();
    button->press = {button->press.target, "Say", PlayerAccount::WhatGuestsNeed()};
    button->sound = "refuse";
    gameObject->GetComponent<StretchedSprite>()->SetColor({1, 1, 1, 0.5f});
}
