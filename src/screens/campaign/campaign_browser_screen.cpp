#include "screens/campaign/campaign_browser_screen.h"

#include "audio/audio_kit.h"
#include "board/campaign_play.h"
#include "board/open_board.h"
#include "data/levels/separators.h"
#include "data/state/board_to_open.h"
#include "data/state/courses.h"
#include "data/state/editor_state.h"
#include "data/state/in_play.h"
#include "data/state/player_progress.h"
#include "engine/base/text.h"
#include "engine/objects/class_table.h"
#include "engine/objects/scene.h"
#include "save/game_data.h"
#include "screens/online/player_account.h"
#include "screens/online/shared_play.h"
#include "ui/chosen_mark.h"
#include "ui/fitting_text.h"
#include "ui/key_cursor.h"
#include "ui/kit_button.h"
#include "ui/panels.h"
#include "ui/scene_parts.h"

#include <algorithm>

COMPONENT(CampaignBrowserScreen)
    .field("sourceTabs", &CampaignBrowserScreen::sourceTabs)
    .field("area", &CampaignBrowserScreen::area)
    .field("row", &CampaignBrowserScreen::row)
    .field("view", &CampaignBrowserScreen::view)
    .field("beginButton", &CampaignBrowserScreen::beginButton)
    .field("goOnButton", &CampaignBrowserScreen::goOnButton)
    .field("onlineButton", &CampaignBrowserScreen::onlineButton)
    .field("askPanel", &CampaignBrowserScreen::askPanel)
    .field("popupAnchor", &CampaignBrowserScreen::popupAnchor)
    .message("ShowSource", &CampaignBrowserScreen::ShowSource)
    .message("Select", &CampaignBrowserScreen::Select)
    .message("AskToBegin", &CampaignBrowserScreen::AskToBegin)
    .message("Begin", &CampaignBrowserScreen::Begin)
    .message("GoOn", &CampaignBrowserScreen::GoOn)
    .message("OpenOnline", &CampaignBrowserScreen::OpenOnline)
    .message("OpenEditor", &CampaignBrowserScreen::OpenEditor)
    .message("GoBack", &CampaignBrowserScreen::GoBack);

namespace {

constexpr int gamesOwn = 1, players = 2, others = 3;
constexpr float rowHeight = 56;

std::string BuiltInText(int number) {
    return GameData::BundledCampaign(OwnCampaigns[number - 1]);
}

// If the board is won, the run continues on the next one.
std::string PlaceIn(const Game& run) {
    if (run.boardWon && run.campaign.place == run.campaign.levelCount) return "At the ending";
    return "On board " + ToText(run.campaign.place + run.boardWon) + " of " + ToText(run.campaign.levelCount);
}

} // namespace

void CampaignBrowserScreen::Start() {
    AudioKit::PlayMusic("music-menu");
    comesFromEditor = ToOpen.origin == PlayModes::CampaignEditor;
    PlayAsChosen(CampaignRules);
    ToOpen.campaignText.clear();
    const bool goesOn = KeptGames::HasAny({Modes::Campaign});
    Show(goOnButton, goesOn);
    if (goesOn) run = KeptGames::Find({Modes::Campaign});
    if (run)
        WriteWithin(276, goOnButton->transform.FindChild("Text")->GetComponent<KitTextLabel>(),
                    "Continue: " + run->game.campaign.title);
    beginButton->GetComponent<KitButton>()->key = goesOn ? "" : "submit";
    MarkChosen(beginButton, !goesOn);

    // Show the list that has the campaign on which the player has worked, or which he has played last.
    const Campaign& played = run ? run->game.campaign : InPlay.campaign;
    last = comesFromEditor ? Editing.campaign : played.number == -1 ? played.title : "";
    for (const int list : {players, others, gamesOwn}) {
        if (last.empty() && list != gamesOwn) continue;
        ShowSource(list);
        if (std::ranges::any_of(entries, [this](const Entry& entry) { return IsLast(entry); })) break;
    }
}

// Selects the campaign that the arrow keys have reached.
void CampaignBrowserScreen::Update() {
    if (Panels::BackPressed()) return GoBack();
    const int reached = KeyCursor::RowReached(rows);
    if (reached != -1 && reached != chosen) Select(reached);
}

// ---- the list ----

void CampaignBrowserScreen::ShowSource(int number) {
    source = number;
    MarkChosen(sourceTabs, source - 1);
    Show(onlineButton, source == others);
    entries.clear();
    if (source == gamesOwn) FindBuiltIn();
    if (source == players) FindSaved(SavedFolder::Campaigns);
    if (source == others) FindShared();
    // Select the campaign of the saved run, otherwise the last one, or the next one to play.
    int first = source == gamesOwn ? std::clamp(Progress.lastOpenCampaign, 0, entries.Count() - 1) : 0;
    for (int i = 0; i < entries.Count(); ++i) {
        if (IsLast(entries[i])) first = i;
        if (!IsRun(entries[i])) continue;
        first = i;
        entries[i].words = PlaceIn(run->game);
    }
    MakeRows();
    Mark(first);
    Look();
}

void CampaignBrowserScreen::FindBuiltIn() {
    for (int number = 1; number <= std::ssize(OwnCampaigns); ++number) {
        const bool open = number <= Progress.lastOpenCampaign + 1;
        const bool finished = number <= Progress.lastOpenCampaign;
        entries.Add({Split(BuiltInText(number), Separators::CampaignField)[0],
                     finished ? "Finished"
                     : open   ? "Not played"
                              : "Locked",
                     number, open});
    }
}

void CampaignBrowserScreen::FindSaved(SavedFolder in) {
    folder = in;
    try {
        for (const std::string& name : SavedTexts::Names(folder)) entries.Add(SavedEntry(name));
    } catch (const Failure&) {
        view->Say("", "The folder can't be read.");
    }
}

CampaignBrowserScreen::Entry CampaignBrowserScreen::SavedEntry(const std::string& name) const {
    try {
        const auto parts = Split(SavedTexts::Load(folder, name), Separators::CampaignField);
        return {.name = name, .words = parts.size() > 1 ? parts[1] + " boards" : "", .title = parts[0]};
    } catch (const Failure&) {
        return {name, "Damaged"};
    }
}

// Campaigns of other players, each of which may have its own saved board.
void CampaignBrowserScreen::FindShared() {
    FindSaved(SavedFolder::SharedCampaigns);
    for (const SharedPlay::CampaignLeft& left : SharedPlay::CampaignsLeft()) {
        for (Entry& entry : entries) {
            if (entry.name != left.savedName) continue;
            entry.canBeContinued = true;
            entry.words = PlaceIn(left.game);
        }
    }
}

bool CampaignBrowserScreen::IsRun(const Entry& entry) const {
    if (!run || run->game.campaign.number != entry.builtIn) return false;
    if (entry.builtIn > 0) return true;
    if (run->game.campaign.title != entry.title) return false;
    try {
        const List<std::string> boards = ReadCampaignText(SavedTexts::Load(folder, entry.name)).levels;
        return std::equal(boards.begin(), boards.end(), run->toOpen.campaignLevels.begin());
    } catch (const Failure&) {
        return false;
    }
}

bool CampaignBrowserScreen::IsLast(const Entry& entry) const {
    return entry.builtIn == -1 && (comesFromEditor ? entry.name : entry.title) == last;
}

void CampaignBrowserScreen::MakeRows() {
    for (const Ref<GameObject>& old : rows) DestroyNow(old);
    rows.clear();
    for (int i = 0; i < entries.Count(); ++i) {
        Ref<GameObject> made = Instantiate(row);
        rows.Add(made);
        made->SetName("Campaign" + ToText(i + 1));
        made->transform.SetParent(area->Content());
        made->transform.SetLocalPosition({area->size.x / 2, -rowHeight * (static_cast<float>(i) + 0.5f), 0});
        made->GetComponent<KitButton>()->press = {gameObject, "Select", i};
        auto title = made->transform.FindChild("Title")->GetComponent<KitTextLabel>();
        if (!entries[i].isOpen) title->SetColor({1, 1, 1, 0.5f});
        WriteCut(236, title, entries[i].name);
        Write(made->transform.FindChild("Words")->GetComponent<KitTextLabel>(), entries[i].words);
    }
    area->SetContentLength(rowHeight * static_cast<float>(rows.Count()));
    area->SetValue(0);
}

void CampaignBrowserScreen::Select(int place) {
    if (place == chosen && KeyCursor::Button() && beginButton->IsActive()) return AskToBegin();
    AudioKit::Play("select");
    Mark(place);
    Look();
}

void CampaignBrowserScreen::Mark(int place) {
    chosen = place;
    MarkChosen(rows, chosen);
    if (!rows.empty()) KeyCursor::GoOnFrom(rows[chosen]);
    // Keep the chosen row visible.
    const float hidden = area->ContentLength() - area->size.y, top = rowHeight * static_cast<float>(chosen);
    if (hidden <= 0) return;
    area->SetValue(std::clamp(area->Value(), (top + rowHeight - area->size.y) / hidden, top / hidden));
}

void CampaignBrowserScreen::Look() {
    campaign = {};
    Show(beginButton, false);
    if (entries.empty())
        return view->Say(source == players ? "None of your own yet" : "None from others yet",
                         source == players
                             ? "Press \"Make your own\" to put boards in a row and write the story "
                               "between them."
                             : "Campaigns of other players are kept here once you have opened them.");
    const Entry& entry = entries[chosen];
    if (!entry.isOpen) return view->Say(entry.name, "Opens after " + entries[chosen - 1].name + ".");
    try {
        campaign = ReadCampaignText(entry.builtIn > 0 ? BuiltInText(entry.builtIn)
                                                      : SavedTexts::Load(folder, entry.name));
    } catch (const Failure&) {
        return view->Say(entry.name, "This campaign can't be read.");
    }
    Show(beginButton, true);
    Write(beginButton->transform.FindChild("Text")->GetComponent<KitTextLabel>(),
          entry.canBeContinued ? "Continue" : "Start");
    view->Look(campaign);
}

// ---- opening other screens ----

void CampaignBrowserScreen::AskToBegin() {
    if (source == others) { // it has its own saved run
        const bool opened = SharedPlay::OpenSaved(entries[chosen].name);
        AudioKit::Play(opened ? "open" : "refuse");
        if (!opened) view->Say(entries[chosen].name, SharedPlay::noRoom);
        return;
    }
    if (!KeptGames::HasAny({Modes::Campaign})) return Begin();
    AudioKit::Play("click");
    Panels::Open({.object = askPanel});
}

void CampaignBrowserScreen::Begin() {
    AudioKit::Play("open");
    CampaignPlay::Begin(campaign, entries[chosen].builtIn);
}

void CampaignBrowserScreen::GoOn() {
    AudioKit::Play("open");
    if (!CampaignPlay::GoOn()) OpenBoard(CampaignRules, BoardStart::AsLeft); // says why not
}

// Campaigns that the player opens online are added to the list of other players' campaigns.
void CampaignBrowserScreen::OpenOnline() {
    if (!PlayerAccount::Exists()) {
        AudioKit::Play("refuse");
        return view->Say("Campaigns of other players", PlayerAccount::WhatGuestsNeed());
    }
    AudioKit::Play("open");
    Panels::Open({.pages = {Resources::Load<Prefab>("online/board-list")},
                  .at = popupAnchor,
                  .closes = [this] { ShowSource(others); }});
}

void CampaignBrowserScreen::OpenEditor() {
    AudioKit::Play("open");
    LoadScene("CampaignEditor");
}

void CampaignBrowserScreen::GoBack() {
    AudioKit::Play("click");
    LoadScene("MainMenu");
}
