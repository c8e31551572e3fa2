#include "screens/loadout/loadout_screen.h"

#include "audio/audio_kit.h"
#include "board/level_launcher.h"
#include "board/open_board.h"
#include "data/state/board_to_open.h"
#include "data/state/in_play.h"
#include "data/state/player_progress.h"
#include "data/tables/account_limits.h"
#include "data/tables/asset_names.h"
#include "data/tables/board_tables.h"
#include "data/tables/unlock_rules.h"
#include "engine/base/text.h"
#include "engine/drawing/renderer.h"
#include "engine/drawing/sprite.h"
#include "engine/drawing/stretched_sprite.h"
#include "engine/objects/class_table.h"
#include "engine/objects/scene.h"
#include "hud/panel/dice_card.h"
#include "save/progress_store.h"
#include "ui/chosen_mark.h"
#include "ui/fitting_text.h"
#include "ui/key_cursor.h"
#include "ui/kit_button.h"
#include "ui/scene_parts.h"

COMPONENT(LoadoutScreen)
    .field("tabs", &LoadoutScreen::tabs)
    .field("slots", &LoadoutScreen::slots)
    .field("cardArea", &LoadoutScreen::cardArea)
    .field("cardPrefab", &LoadoutScreen::cardPrefab)
    .field("toCome", &LoadoutScreen::toCome)
    .field("lesson", &LoadoutScreen::lesson)
    .field("detailPanel", &LoadoutScreen::detailPanel)
    .field("faceRows", &LoadoutScreen::faceRows)
    .field("large", &LoadoutScreen::large)
    .field("detailTitle", &LoadoutScreen::detailTitle)
    .field("words", &LoadoutScreen::words)
    .field("equipButton", &LoadoutScreen::equipButton)
    .field("playButton", &LoadoutScreen::playButton)
    .message("SelectTab", &LoadoutScreen::SelectTab)
    .message("PickItem", &LoadoutScreen::PickItem)
    .message("TellHowToWin", &LoadoutScreen::ShowUnlockHint)
    .message("InspectSlot", &LoadoutScreen::InspectSlot)
    .message("RemoveFromSlot", &LoadoutScreen::RemoveFromSlot)
    .message("EquipInspected", &LoadoutScreen::EquipInspected)
    .message("PreviewFace", &LoadoutScreen::PreviewFace)
    .message("PressFace", &LoadoutScreen::PressFace)
    .message("Play", &LoadoutScreen::Play)
    .message("LeaveScreen", &LoadoutScreen::LeaveScreen);

namespace {

constexpr int cardsInRow = 7, sides = 6, setsAtStart = 3;
constexpr float cardWidth = 130, cardHeight = 114;
constexpr Color locked = {1, 1, 1, 0.25f};
constexpr const char* groupWords[] = {"plain", "good", "fine", "superb"};
constexpr const char* courseWords[] = {"Puzzle ", "Journey ", "Hard\njourney ", "Quest\nlevel ",
                                       "Hard quest\nlevel "};

} // namespace

int& LoadoutScreen::Slot(int slot) const {
    return Progress.loadout[slot][hero];
}

bool LoadoutScreen::FromBoard() const {
    for (const RuleSet* rules : {&JourneyRules, &QuestRules, &CampaignRules}) {
        if (ToOpen.scene == rules->scene) return true;
    }
    return false;
}

bool LoadoutScreen::NextBoardFollows() const {
    return FromBoard() && ToOpen.start == BoardStart::NewRun;
}

void LoadoutScreen::Start() {
    AudioKit::PlayMusic("music-map");
    hero = FromBoard() ? InPlay.hero.heroClass : Progress.chosen.heroClass;
    playButton->SetActive(!FromBoard() || NextBoardFollows());
    ShowHero();
}

void LoadoutScreen::SelectTab(int heroClass) {
    AudioKit::Play("rustle");
    hero = heroClass;
    ShowHero();
}

void LoadoutScreen::ShowHero() {
    ShowTabs();
    BuildCards();
    ShowSlots();
}

void LoadoutScreen::ShowSlots() {
    for (int slot = 0; slot < 2; ++slot) ShowSlot(slot);
    for (const auto& [diceSet, card] : cards) MarkChosen(card, diceSet == Slot(0) || diceSet == Slot(1));
    ShowDetails(Slot(0));
}

void LoadoutScreen::ShowTabs() {
    for (int each = 0; each < tabs.Count(); ++each) {
        const bool chosen = each == hero;
        tabs[each]->SetActive(chosen || (IsHeroOpen(each) && !FromBoard()));
        tabs[each]->GetComponent<KitSprite>()->SetSpriteAndCollection(
            "portraits", FaceOf(each, Progress.chosen.FigureOf(each)));
        MarkChosen(tabs[each], chosen);
    }
}

void LoadoutScreen::BuildCards() {
    for (const auto& [diceSet, card] : cards) DestroyNow(card);
    cards.clear();
    List<int> sets;
    for (int group = 0; group < 4; ++group) {
        for (int set = 0; set < BoardTables::HeroDice.Count(); ++set) {
            const DiceSet& dice = BoardTables::HeroDice[set];
            const bool forHim = dice.heroClass == -1 || dice.heroClass == hero;
            const bool comes = OwnsDice(set) || MayPlay(dice.unlockCourse, dice.unlockLevel);
            if (dice.group == group && forHim && comes) sets.Add(set);
        }
    }
    // Players with only the first sets see these large, and the locked ones below.
    const bool few = std::count_if(sets.begin(), sets.end(), OwnsDice) <= setsAtStart;
    toCome->SetActive(few);
    float top = 0;
    if (few) {
        constexpr float width = 910.0f / setsAtStart, height = 188, headingHeight = 40, scale = 1.6f;
        float left = 0;
        for (const int set : sets) {
            if (!OwnsDice(set)) continue;
            PutCard(set, {left + width / 2, -height / 2, 0}, scale);
            left += width;
        }
        top = height + headingHeight;
    }
    int place = 0;
    for (const int set : sets) {
        if (few && OwnsDice(set)) continue;
        PutCard(set, {cardWidth * (static_cast<float>(place % cardsInRow) + 0.5f),
                      -top - cardHeight * (static_cast<float>(place / cardsInRow) + 0.5f), 0});
        ++place;
    }
    const int rows = (place + cardsInRow - 1) / cardsInRow;
    cardArea->SetContentLength(top + static_cast<float>(rows) * cardHeight);
}

Ref<GameObject> LoadoutScreen::MakeCard(int diceSet, const Ref<GameObject>& parent, Vector3 place) {
    Ref<GameObject> card = Instantiate(cardPrefab);
    card->transform.SetParent(parent);
    card->transform.SetLocalPosition(place);
    card->GetComponent<DiceCard>()->Show(diceSet);
    for (const char* mark : {"Lock", "New", "Chosen"}) card->transform.FindChild(mark)->SetActive(false);
    Write(card->transform.FindChild("Number")->GetComponent<KitTextLabel>(), DiceCard::NameOf(diceSet));
    return card;
}

void LoadoutScreen::PutCard(int diceSet, Vector3 place, float scale) {
    Ref<GameObject> card = MakeCard(diceSet, cardArea->Content(), place);
    card->transform.SetLocalScale({scale, scale, 1});
    cards[diceSet] = card;
    card->SetName("Set" + ToText(diceSet));
    auto button = card->GetComponent<KitButton>();
    button->press = {gameObject, "PickItem", diceSet};
    if (OwnsDice(diceSet)) {
        card->transform.FindChild("New")->SetActive(Progress.newDice[diceSet]);
        Progress.newDice[diceSet] = false;
        return;
    }
    const DiceSet& dice = BoardTables::HeroDice[diceSet];
    button->press.method = "TellHowToWin";
    const auto words = card->transform.FindChild("Number")->GetComponent<KitTextLabel>();
    words->SetSize(13);
    Write(words, courseWords[dice.unlockCourse] + ToText(dice.unlockLevel));
    for (const Ref<KitSprite>& sprite : card->GetComponentsInChildren<KitSprite>()) sprite->SetColor(locked);
    const Ref<GameObject> lock = card->transform.FindChild("Lock");
    lock->GetComponent<KitSprite>()->SetColor(Color::White);
    lock->SetActive(true);
}

void LoadoutScreen::ShowSlot(int slot) {
    const int diceSet = Slot(slot);
    const Ref<GameObject>& place = slots[slot];
    place->transform.FindChild("Empty")->SetActive(diceSet == -1);
    place->transform.FindChild("Remove")->SetActive(diceSet != -1);
    DestroyNow(slotCards[slot]);
    if (diceSet == -1) return;
    slotCards[slot] = MakeCard(diceSet, place, {0, 10, 0});
    slotCards[slot]->SetName("Card" + ToText(slot));
    slotCards[slot]->GetComponent<KitButton>()->press = {gameObject, "InspectSlot", slot};
}

void LoadoutScreen::ShowDetails(int diceSet) {
    inspected = diceSet;
    Write(words, SlotsFilled() ? "Point at a face with mouse, finger or arrow keys to read what it does."
                 : Slot(0) == -1 && Slot(1) == -1 ? "Press two of the cards below."
                                                  : "And one more, to swap to.");
    playButton->GetComponent<StretchedSprite>()->SetColor({1, 1, 1, SlotsFilled() ? 1 : 0.5f});
    detailPanel->SetActive(diceSet != -1);
    lesson->SetActive(diceSet == -1);
    if (diceSet == -1) return;

    const DiceSet& dice = BoardTables::HeroDice[diceSet];
    Write(detailTitle,
          DiceCard::NameOf(diceSet) + ": " + groupWords[dice.group] + ", for " +
              (dice.heroClass == -1 ? "all heroes" : "the " + std::string(HeroClassNames[dice.heroClass])));
    for (int face = 0; face < 2 * sides; ++face) {
        ShowFace(faceRows[face / sides]->transform.Child(face % sides)->gameObject, dice, face);
    }
    large.Hide();
    large.dice[0]->GetComponent<Renderer>()->SetTexture(
        Resources::Load<Texture2D>("dice/" + dice.TextureA()));
    large.dice[1]->GetComponent<Renderer>()->SetTexture(
        Resources::Load<Texture2D>("dice/" + dice.TextureB()));
    equipButton->SetActive(SlotsFilled() && diceSet != Slot(0) && diceSet != Slot(1));
}

void LoadoutScreen::PreviewFace(int face) {
    Write(words, WordsAboutFace(BoardTables::HeroDice[inspected], face));
}

void LoadoutScreen::PressFace(int face) {
    large.Press(BoardTables::HeroDice[inspected], face);
}

void LoadoutScreen::PickItem(int diceSet) {
    // With keys, a second press on a chosen set starts the game.
    const bool isTaken = diceSet == Slot(0) || diceSet == Slot(1);
    if (KeyCursor::Button() && SlotsFilled() && isTaken && diceSet == inspected && playButton->IsActive())
        return Play();
    AudioKit::Play("select");
    for (int slot = 0; slot < 2; ++slot) {
        if (Slot(slot) != -1) continue;
        Slot(slot) = diceSet;
        ProgressStore::SaveProgress();
        ShowSlots();
        break;
    }
    ShowDetails(diceSet);
}

void LoadoutScreen::ShowUnlockHint(int diceSet) {
    constexpr const char* courses[] = {"of the puzzles", "of the journey", "of the hard journey",
                                       "of the quest", "of the hard quest"};
    const DiceSet& dice = BoardTables::HeroDice[diceSet];
    const std::string number = ToText(dice.unlockLevel), where = courses[dice.unlockCourse];
    AudioKit::Play("refuse");
    Write(words, dice.unlockCourse < Courses::Quest
                     ? "Yours when you have won board " + number + " " + where + "."
                     : "Yours when a hero of level " + number + " leaves a board " + where + ".");
}

void LoadoutScreen::InspectSlot(int slot) {
    AudioKit::Play("select");
    ShowDetails(Slot(slot));
}

void LoadoutScreen::RemoveFromSlot(int slot) {
    AudioKit::Play("click");
    Slot(slot) = -1;
    ShowSlots();
}

void LoadoutScreen::EquipInspected() {
    AudioKit::Play("select");
    Slot(0) = inspected;
    ProgressStore::SaveProgress();
    ShowSlots();
}

void LoadoutScreen::Play() {
    if (!SlotsFilled()) {
        AudioKit::Play("refuse");
        // For players who use keys: moves the cursor to a set that can fill the empty slot.
        for (const auto& [diceSet, card] : cards) {
            if (OwnsDice(diceSet) && diceSet != Slot(0) && diceSet != Slot(1))
                return KeyCursor::FollowTo(card);
        }
        return;
    }
    if (NextBoardFollows()) return LeaveScreen();
    AudioKit::Play("open");
    Progress.chosen.heroClass = hero;
    ProgressStore::SaveProgress();
    PlayAsChosen(JourneyRules);
    LevelLauncher::OpenJourney();
}

// Empty slots get the first set.
void LoadoutScreen::LeaveScreen() {
    AudioKit::Play("click");
    for (int each = 0; each < tabs.Count(); ++each) {
        for (int slot = 0; slot < 2; ++slot) {
            int& dice = Progress.loadout[slot][each];
            dice = std::max(dice, 0);
        }
    }
    ProgressStore::SaveProgress();
    if (NextBoardFollows())
        LevelLauncher::LaunchNext();
    else
        LoadScene(ToOpen.scene);
}
