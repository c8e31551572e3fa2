#include "editor/record_dialog.h"

#include "audio/audio_kit.h"
#include "data/levels/choice_records.h"
#include "data/levels/text_rules.h"
#include "data/state/in_play.h"
#include "data/tables/look_names.h"
#include "editor/board_editor_scene.h"
#include "editor/piece_pictures.h"
#include "editor/piece_records.h"
#include "editor/rewards.h"
#include "engine/base/text.h"
#include "engine/controls/gui.h"
#include "engine/drawing/sprite.h"
#include "engine/input/input.h"
#include "engine/program/app.h"
#include "rules/cells/choices.h"

#include <utility>

namespace {

constexpr Rect place = {180, 84, 600, 450};
constexpr int longestText = 200, longestAnswer = 60, longestNumber = 3;

std::string TitleOf(int itemKind) {
    switch (itemKind) {
    case ItemKinds::Message: return "What does the sign say?";
    case ItemKinds::Merchant: return "A merchant takes " + PieceRecords::NameOfCurrency(itemKind);
    case ItemKinds::Trader: return "A scholar takes " + PieceRecords::NameOfCurrency(itemKind);
    case ItemKinds::Summoner: return "A stranger gives, or attacks";
    default: return "A friend gives one of two items";
    }
}

// The game separates fields by these characters. Signs get their line breaks automatically.
constexpr std::string_view refused = Separators::OfRecordFields;
const std::string refusedOnSigns = std::string(refused) + '\n';

// True: the pointer is on the button.
bool PictureButton(Rect at, const std::string& picture, bool& pressed, bool chosen = false) {
    pressed = Gui::Tab(at, "", chosen);
    const bool pointed = Gui::IsPointedAt();
    const Rect inside = {at.x + 6, at.y + 4, at.width - 12, at.height - 12};
    if (!picture.empty()) Gui::Picture(inside, Resources::Load<Texture2D>(picture));
    return pointed;
}

// Townsfolk, heroes, and the monsters of this world.
std::vector<std::string> Looks() {
    const std::string monsters = "mon" + ToText(std::min(InPlay.world, 4));
    std::vector<std::string> looks;
    Ref<SpriteCollection> figures = Resources::Load<SpriteCollection>("figures");
    for (const auto& [id, frame] : figures->frames) {
        const std::string name = figures->NameOf(id);
        if (!name.starts_with("mon") || name.starts_with(monsters)) looks.push_back(name);
    }
    return looks;
}

std::string PictureOfLook(const std::string& look) {
    return "figures/" + look;
}

} // namespace

const std::string& RecordDialog::LastLook(int kind) const {
    return lastLooks[Clamp(kind - ItemKinds::Giver, 0, 4)];
}

void RecordDialog::Open(GridPoint at) {
    const Piece piece = PieceAt(at);
    if (!piece.IsItem() || !HasRecords(piece.kind)) return;
    cell = at;
    itemKind = piece.kind;
    number = piece.number;
    if (itemKind == ItemKinds::Message) {
        fields = {RecordsOf(InPlay, itemKind)[number - 1].value_or("")};
    } else {
        fields = ChoiceRecord(InPlay, itemKind, number);
        fields.back() = ChoiceLook(InPlay, itemKind, number);
    }
    page = Page::Words;
    wantsKeyboard = true;
    wasRefused = false;
    editor.panels.OpenForm({.owner = editor.gameObject, .closes = [this] { Close(); }});
}

void RecordDialog::OpenNew(GridPoint at) {
    Open(at);
    isNewSign = itemKind == ItemKinds::Message;
}

void RecordDialog::Close() {
    if (App::IsEnding()) KeepWords();
    page = Page::Closed;
    if (!std::exchange(isNewSign, false)) return;
    editor.tools.Remove(cell);
    editor.items.Choose(itemKind); // the last one of its kind has left the palette
}

// Closing a page of choices returns to the texts.
void RecordDialog::Turn(Page choice) {
    page = choice;
    explained.clear();
    Panels::Open({.owner = editor.gameObject, .closes = [this] { page = Page::Words; }});
}

void RecordDialog::Draw() {
    switch (page) {
    case Page::Closed: return;
    case Page::Words: return DrawWords();
    case Page::Looks:
        return DrawChoice("Who is it?", Looks(), Present(), PictureOfLook,
                          [](const std::string& look) { return NameOfLook(look); });
    case Page::Rewards:
        return DrawChoice("What does the hero get?", Rewards(), RewardHere(InPlay, Present()), RewardPicture,
                          WordsAboutReward);
    }
}

void RecordDialog::DrawWords() {
    const bool isSign = itemKind == ItemKinds::Message;
    const float height = isSign ? 250 : place.height;
    Gui::Window window({place.x, place.y, place.width, height}, TitleOf(itemKind));
    // Waits until the button of the mouse is released, because that press would take the keyboard away again.
    if (wantsKeyboard && !Input::Held("tap")) {
        Gui::FocusNext();
        wantsKeyboard = false;
    }
    if (isSign) {
        Gui::TextArea({24, 58, 552, 120}, fields[0], longestText, refusedOnSigns);
        if (wasRefused)
            Gui::Label({24, height - 46, 300, 24}, "Write something on it", {.color = Gui::Wrong});
    } else {
        bool chooseLook = false;
        PictureButton({24, 58, 96, 96}, PictureOfLook(fields.back()), chooseLook);
        Gui::Label({136, 54, 440, 24}, "What do they say?");
        Gui::TextArea({136, 80, 440, 74}, fields[0], longestText, refused);
        DrawOption(0, 172);
        DrawOption(1, 276);
        if (chooseLook) Turn(Page::Looks);
    }
    const bool done = Gui::Button({446, height - 58, 130, 42}, "Done") || Gui::EnterPressed();
    const bool cancelled = Gui::CloseButton();
    if (done && isSign && TextRules::IsBlank(fields[0])) {
        AudioKit::Play("refuse");
        wasRefused = true;
    } else if (done) {
        Finish();
    } else if (cancelled) {
        Panels::Dismiss();
    }
}

void RecordDialog::DrawOption(int which, float top) {
    const std::size_t first = 1 + static_cast<std::size_t>(which) * FieldsOfOption();
    Gui::Label({24, top, 300, 24}, which == 0 ? "First answer" : "Second answer");
    Gui::TextField({24, top + 28, HasNumbers(itemKind) ? 340.0f : 450.0f, 32}, fields[first], longestAnswer,
                   refused);
    if (HasNumbers(itemKind)) {
        std::string& amount = AmountOf(which);
        Gui::Label({378, top, 100, 24}, itemKind == ItemKinds::Summoner ? "Monster level" : "Price");
        if (Gui::TextField({378, top + 28, 96, 32}, amount, longestNumber)) {
            std::erase_if(amount, [](char c) { return c < '0' || c > '9'; });
        }
        const int level = OfferIn(InPlay, itemKind, fields, which + 1).summons;
        const int comes = LevelOfCalled(InPlay, level);
        if (level > 0 && comes != level)
            Gui::Label({378, top + 62, 120, 20}, "Here it is " + ToText(comes), {.size = 15});
    }
    // A person who becomes a monster gives nothing.
    Gui::Disabled attacks(itemKind == ItemKinds::Summoner &&
                          fields[first + 1].find_first_not_of('0') != std::string::npos);
    Gui::Label({500, top, 76, 24}, "Gives");
    bool chooseReward = false;
    PictureButton({500, top + 26, 60, 60}, RewardPicture(RewardOf(which)), chooseReward);
    if (!chooseReward) return;
    option = which;
    Turn(Page::Rewards);
}

void RecordDialog::DrawChoice(const std::string& title, const std::vector<std::string>& values,
                              const std::string& present, TextOf picture, TextOf words) {
    Gui::Window window(place, title);
    constexpr float side = 66, gap = 4;
    constexpr std::size_t inRow = 8;
    const std::string *chosen = nullptr, *pointed = nullptr;
    {
        Gui::ScrollView view({16, 56, place.width - 32, place.height - 120});
        for (std::size_t i = 0; i < values.size(); ++i) {
            const Rect at = {static_cast<float>(i % inRow) * (side + gap),
                             static_cast<float>(i / inRow) * (side + gap), side, side};
            bool pressed = false;
            if (PictureButton(at, picture(values[i]), pressed, values[i] == present)) pointed = &values[i];
            if (pressed) chosen = &values[i];
        }
    }
    if (pointed && *pointed != explained) {
        explained = *pointed;
        explanation = words(explained);
    }
    if (pointed) Gui::Label({24, place.height - 50, 552, 44}, explanation, {.size = 17, .wrap = true});
    if (Gui::CloseButton())
        Panels::Dismiss();
    else if (chosen)
        Choose(*chosen);
}

// The field that the open page of choices changes.
std::string& RecordDialog::Present() {
    return page == Page::Looks ? fields.back() : RewardOf(option);
}

void RecordDialog::Choose(const std::string& value) {
    AudioKit::Play("select");
    Present() = value;
    Panels::Close();
}

void RecordDialog::Finish() {
    KeepWords();
    Panels::Dismiss();
    if (itemKind == ItemKinds::Message) return;
    lastLooks[itemKind - ItemKinds::Giver] = fields.back();
    editor.pieces.Show(cell);
}

void RecordDialog::KeepWords() {
    if (itemKind == ItemKinds::Message && TextRules::IsBlank(fields[0])) return;
    isNewSign = false;
    for (int which = 0; which < 2 && HasNumbers(itemKind); ++which) {
        int amount = 0;
        TryParseInt(AmountOf(which), amount);
        AmountOf(which) = ToText(amount);
    }
    std::string text = fields[0];
    for (std::size_t i = 1; i < fields.size(); ++i) text += Separators::Record + fields[i];
    RecordsOf(InPlay, itemKind)[number - 1] = text;
}
