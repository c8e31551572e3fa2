#include "screens/catalogue/catalogue_screen.h"

#include "audio/audio_kit.h"
#include "board/open_board.h"
#include "data/state/in_play.h"
#include "data/state/player_progress.h"
#include "data/tables/unlock_rules.h"
#include "engine/base/text.h"
#include "engine/objects/class_table.h"
#include "engine/objects/scene.h"
#include "rules/hero/run_reset.h"
#include "ui/chosen_mark.h"
#include "ui/key_cursor.h"
#include "ui/kit_button.h"
#include "ui/scene_parts.h"

COMPONENT(CatalogueScreen)
    .field("sections", &CatalogueScreen::sections)
    .field("worlds", &CatalogueScreen::worlds)
    .field("hardButton", &CatalogueScreen::hardButton)
    .field("heading", &CatalogueScreen::heading)
    .field("area", &CatalogueScreen::area)
    .field("card", &CatalogueScreen::card)
    .field("picture", &CatalogueScreen::picture)
    .field("nameLabel", &CatalogueScreen::nameLabel)
    .field("wordsLabel", &CatalogueScreen::wordsLabel)
    .message("OpenSection", &CatalogueScreen::OpenSection)
    .message("OpenWorld", &CatalogueScreen::OpenWorld)
    .message("ToggleHardCourse", &CatalogueScreen::ToggleHardCourse)
    .message("ChooseEntry", &CatalogueScreen::ChooseEntry)
    .message("NextEntry", &CatalogueScreen::NextEntry)
    .message("PreviousEntry", &CatalogueScreen::PreviousEntry);

namespace {

constexpr float cardSize = 70;
constexpr Color unknown = {0.16f, 0.13f, 0.24f, 1};

int CardsInRow(CatalogueSection section) {
    return section == CatalogueSection::Heroes ? 4 : 6; // a hero and his abilities
}

} // namespace

void CatalogueScreen::Start() {
    TakeChosenHero();
    ResetHeroForRun(InPlay); // skills and gear of the last board must not change the cards
    hardButton->SetActive(IsHardCourseOpen());
    Refresh();
}

// Shows the card that the arrow keys have reached.
void CatalogueScreen::Update() {
    const int reached = KeyCursor::RowReached(cards);
    if (reached != -1 && reached != shown) ShowEntry(reached);
}

void CatalogueScreen::OpenSection(int number) {
    AudioKit::Play("rustle");
    section = static_cast<CatalogueSection>(number);
    if (section != CatalogueSection::Monsters && world == AllWorlds) world = 1;
    shown = 0;
    Refresh();
}

void CatalogueScreen::OpenWorld(int number) {
    if (number != AllWorlds && !IsWorldOpen(number)) {
        AudioKit::Play("refuse");
        return;
    }
    AudioKit::Play("rustle");
    world = number;
    Refresh();
}

void CatalogueScreen::ToggleHardCourse() {
    AudioKit::Play("select");
    InPlay.hard = Progress.chosen.hard = !Progress.chosen.hard;
    Refresh();
}

void CatalogueScreen::Refresh() {
    Write(heading, InPlay.hard ? "Your collection: hard journey" : "Your collection");
    MarkChosen(sections, static_cast<int>(section));
    MarkChosen(worlds, world);
    for (int i = 0; i < worlds.Count(); ++i) {
        worlds[i]->SetActive(i == AllWorlds ? section == CatalogueSection::Monsters
                                            : HasWorlds(section) && IsWorldShown(i));
        worlds[i]->transform.FindChild("Lock")->SetActive(i != AllWorlds && !IsWorldOpen(i));
    }
    MarkChosen(hardButton, InPlay.hard);
    for (const Ref<GameObject>& each : cards) DestroyNow(each);
    cards.clear();
    entries = EntriesOf(section, world);
    const int cardsInRow = CardsInRow(section);
    for (int i = 0; i < entries.Count(); ++i) {
        Ref<GameObject> made = Instantiate(card);
        cards.Add(made);
        made->SetName("Entry" + ToText(i));
        made->transform.SetParent(area->Content());
        made->transform.SetLocalPosition({cardSize * (static_cast<float>(i % cardsInRow) + 0.5f),
                                          -cardSize * (static_cast<float>(i / cardsInRow) + 0.5f), 0});
        auto sprite = made->transform.FindChild("Picture")->GetComponent<KitSprite>();
        sprite->SetSprite(Resources::Load<SpriteAsset>(entries[i].picture));
        if (!entries[i].known) sprite->SetColor(unknown);
        made->GetComponent<KitButton>()->press = {gameObject, "ChooseEntry", i};
    }
    const int rows = (entries.Count() + cardsInRow - 1) / cardsInRow;
    area->SetContentLength(static_cast<float>(rows) * cardSize);
    ShowEntry(std::min(shown, entries.Count() - 1));
}

void CatalogueScreen::ChooseEntry(int entry) {
    AudioKit::Play("click");
    ShowEntry(entry);
}

void CatalogueScreen::ShowEntry(int entry) {
    shown = entry;
    MarkChosen(cards, shown);
    const CatalogueEntry& told = entries[entry];
    picture->SetSprite(Resources::Load<SpriteAsset>(told.picture));
    picture->SetColor(told.known ? Color::White : unknown);
    Write(nameLabel, told.name);
    Write(wordsLabel, told.words);
}

// The first entry follows the last.
void CatalogueScreen::Turn(int by) {
    ChooseEntry((shown + by + entries.Count()) % entries.Count());
}
