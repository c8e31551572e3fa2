// Presses at random, and compares what the player is told with what has happened: the numbers over the
// fighters' heads, the panel beside the board and the panel of a fight. No hero dies without a warning.
#include "board/kinds/dice_board.h"
#include "board/random_presses.h"
#include "data/levels/level_text.h"
#include "data/state/game_state.h"
#include "data/state/kinds.h"
#include "data/tables/flasks_and_scrolls.h"
#include "engine/base/maths.h"
#include "engine/drawing/label.h"
#include "engine/drawing/sprite.h"
#include "engine/motion/animation.h"
#include "hud/bag/item_words.h"
#include "hud/panel/status_panel.h"
#include "rules/actions/events.h"
#include "rules/bag/finds.h"
#include "rules/cells/hidden_things.h"
#include "rules/hero/ailments.h"
#include "save/game_data.h"
#include "save/kept_games.h"
#include "screens/taps.h"
#include "ui/input_locks.h"
#include "ui/panels.h"

namespace {

// What has been in sight since a press. Call Look() often: numbers disappear after a second.
class Told {
public:
    int health = 0; // sum of the numbers over both heads, and over cells that heal the hero
    std::string numbers;
    bool warned = false;

    void Look() {
        const std::uint64_t before = newest;
        FindComponentWhere([&](Component& component) {
            const auto* label = dynamic_cast<KitTextLabel*>(&component);
            const std::string text = label ? label->GetText() : "";
            for (const char* warning : {"kill you!", "attacks you!"}) // the latter comes by itself
                if (text.find(warning) != std::string::npos) warned = true;
            if (!dynamic_cast<Animation*>(&component) || component.gameObject->Age() <= before) return false;
            newest = std::max(newest, component.gameObject->Age());
            Read(*component.gameObject);
            return false;
        });
    }
    void Begin() { // leaves out what is in sight already, but for a warning
        *this = {};
        Look();
        health = 0;
        numbers.clear();
    }

private:
    void Read(const GameObject& popup) {
        const auto is = [&](const char* name) { return popup.Name().starts_with(name); };
        const bool isLoss = is("loss-number") || is("monster-number");
        if (!isLoss && !is("gain-number") && !is("heal-number") && !is("reveal-heal")) return;
        std::string digits;
        for (const Ref<KitSprite>& sprite : popup.GetComponentsInChildren<KitSprite>())
            for (const std::string style : {"minus-", "plus-", "amount-"})
                for (char digit = '0'; digit <= '9'; ++digit)
                    if (sprite->SpriteId() == sprite->GetSpriteIdByName(style + digit)) digits += digit;
        health += (isLoss ? -1 : 1) * std::stoi(digits);
        numbers += " " + popup.Name() + " " + digits;
    }

    std::uint64_t newest = 0; // of the objects that were looked at
};

class WhatIsTold : public testing::TestWithParam<int> { // the kind of board
protected:
    void OpenBoard() {
        GameState = {};
        KeptGames::StartAllOver();
        Progress.firstVisits = List<bool>(4);
        Settings.throwsDice = random.Below(3) == 0;
        InPlay.mode = GetParam();
        InPlay.hero.heroClass = random.Below(5);
        InPlay.courseLevel = random.Range(1, IsPuzzle() ? 32 : 126);
        ToOpen.recordName = "level-" + ToText(InPlay.courseLevel);
        ToOpen.levelText = GameData::BundledLevel(InPlay.mode, ToOpen.recordName);
        play.Open(IsPuzzle() ? "PuzzleBoard" : "JourneyBoard");
        play.Frames(65);
        if (random.Below(2) == 0) play.Do("uncover");
        Strew();
        Board::Instance->exit.SaveAndReload();
        play.Frames(130);
    }
    // Puts monsters and things around the hero. There are no poison traps: they show their damage even if a
    // stronger poison in his blood prevents it.
    void Strew() {
        using namespace ItemKinds;
        static constexpr int kinds[] = {Spikes, FireSource, HealPotion, Curse, Armour};
        for (auto& column : InPlay.cells.things)
            for (Thing& thing : column)
                if (thing.kind == Poison) thing.kind = Spikes;
        for (int thing = 0; thing < 20; ++thing) {
            const GridPoint cell = CellNearHero();
            if (!InPlay.IsPlainFloor(cell) || InPlay.cells.solid[cell] || InPlay.cells.terrain[cell])
                continue;
            if (thing % 4 == 0)
                InPlay.Put(cell, Piece::OfMonster(random.Below(MonsterKinds::Giant), random.Range(1, 14)));
            else
                InPlay.cells.things[cell] = {kinds[random.Below(std::size(kinds))], 0};
        }
    }
    // Something that he could have met. In one of four cases he is weak. In the others he has room for all
    // that heals him, even if a scroll has halved his health: a number may be higher than what fits.
    void MeetFate() {
        Hero& hero = InPlay.hero;
        hero.healthMax = hero.ownHealth = 900; // a number has three digits
        hero.energyMax = hero.ownEnergy = 300;
        hero.energySkills = 3;
        hero.health = static_cast<float>(random.Below(4) > 0 ? 225 : random.Range(1, 100));
        hero.energy = hero.energyMax;
        hero.healPotions = hero.energyPotions = 5;
        hero.hasBigHeal = true;
        hero.action = random.Range(1, 21);
        if (random.Below(4) == 0) PoisonHero(InPlay, random.Range(1, 9));
        if (random.Below(4) == 0) CurePoison(InPlay);
        if (random.Below(4) == 0) hero.burnTurns = random.Below(4);
        if (!InPlay.fight.on) { // the next one is with an unhurt monster
            for (Monster& monster : InPlay.monsters) monster.health = -1;
            InPlay.foe.health = InPlay.foe.healthMax = 0;
        }
        Board::Instance->Refresh();
        play.Frames(2);
    }

    bool IsPuzzle() const { return GetParam() == Modes::Puzzle; }
    bool IsOver() const {
        return IsSceneLoading() || !Board::Instance || Board::Instance->IsWon() || InPlay.hero.health <= 0;
    }
    GridPoint CellNearHero() {
        return NearestInnerCell(InPlay.hero.cell + GridPoint{random.Range(-4, 5), random.Range(-3, 4)});
    }

    void Do(const std::string& script) {
        done += script + "; ";
        play.Do(script);
        told.Look();
    }
    void Press() {
        static constexpr const char *steps[] = {"Left", "Right", "Up", "Down"},
                                    *deeds[] = {"Space", "Space", "Space", "3", "3", "F", "2", "4", "5", "6"};
        const auto any = [this](const auto& keys) {
            return std::string("key ") + keys[random.Below(std::size(keys))];
        };
        if (InPlay.fight.on || random.Below(4) == 0) return PressAndAnswer(any(deeds));
        // A step key attacks at once, before the card of the monster can warn a weak hero.
        if (InPlay.hero.health > 100 && random.Below(3) == 0) return PressAndAnswer(any(steps));
        if (!IsPuzzle() && random.Below(3) == 0) return UseFromBag();
        GridPoint cell; // in most cases one with a monster
        for (int tries = 20; tries > 0; --tries) {
            cell = CellNearHero();
            if (!InPlay.cells.covered[cell] && PieceAt(cell).IsMonster()) break;
        }
        Do("tap " + PlaceOnScreen(cell) + "\nwait 2");
        PressAndAnswer("tap " + PlaceOnScreen(cell));
    }
    void PressAndAnswer(const std::string& press) {
        Do(press);
        const bool asks = StatusPanel::Instance && StatusPanel::Instance->IsInSight("hud/deadly-notice");
        if (asks && random.Below(2) == 0) Do("wait 50\n" + press);
    }
    void UseFromBag() {
        constexpr int events = Events::Elsewhere - Events::Hunter + 1;
        const int kind = used++ % (FlaskKinds + events); // one after the other
        HeldItem item = kind < FlaskKinds
                            ? FoundItem(InPlay, ItemKinds::Flask, kind + 1)
                            : FoundItem(InPlay, ItemKinds::Scroll, Events::Hunter + kind - FlaskKinds);
        MakeKnown(InPlay, item);
        InPlay.hero.bag = {};
        InPlay.hero.bag.Add(item);
        done += NameOf(item) + ": ";
        Do("key B\nwait 30\ntap 53 130\nwait 10\nkey 1\nwait 30");
        if (told.warned) Do("key 1");
        Do("wait 50"); // the bag closes by itself
    }
    void Rest() { // until all numbers have been shown
        constexpr int step = 10;
        for (int calm = 0, frames = 0; calm < 40 && frames < 1000; frames += step) {
            play.Frames(step);
            if (IsSceneLoading() || !Board::Instance) return;
            told.Look();
            const bool moves = !Board::Instance->turnReady || InputLocks::TapLocked || InputLocks::ViewLocked;
            calm = moves ? 0 : calm + step;
        }
    }

    void ExpectTruth(const Game& before) {
        const Hero& hero = InPlay.hero;
        const Foe& foe = InPlay.foe;
        if (hero.health <= 0) {
            const Monster* monster = before.MonsterAt(foe.cell);
            const bool wasSeen = !IsHidden(before, before.cells.things[hero.cell]) &&
                                 !(InPlay.fight.on && monster && IsInDisguise(before, *monster));
            EXPECT_TRUE(told.warned || !wasSeen) << "he died without a warning;" << told.numbers;
            return;
        }
        if (hero.healthMax != before.hero.healthMax) return; // a new level gives him full health
        const int heroChange = CeilToInt(hero.health) - CeilToInt(before.hero.health),
                  foeChange = foe.health - (before.fight.on ? before.foe.health : foe.healthMax);
        EXPECT_EQ(told.health, heroChange + foeChange)
            << "hero " << heroChange << ", monster " << foeChange << ", over the heads:" << told.numbers;

        const auto outOf = [](float value, float maximum) {
            return ToText(std::max(CeilToInt(value), 0)) + " / " + ToText(CeilToInt(maximum));
        };
        EXPECT_EQ(StatusPanel::Instance->hero.healthLabel->GetText(), outOf(hero.health, hero.healthMax));
        EXPECT_EQ(StatusPanel::Instance->hero.energyLabel->GetText(), outOf(hero.energy, hero.energyMax));
        const Ref<DiceBoard> board = As<DiceBoard>(Board::Instance);
        if (!before.fight.on || told.numbers.empty() || !board || !board->fightView.panel->IsActive()) return;
        const auto expect = [&](const FightSide& side, const std::string& health, int change) {
            EXPECT_EQ(side.health->GetText(), health);
            EXPECT_EQ(std::atoi(side.loss->GetText().c_str()), change);
        };
        expect(board->fightView.hero, outOf(hero.health, hero.healthMax), heroChange);
        expect(board->fightView.monster,
               outOf(static_cast<float>(foe.health), static_cast<float>(foe.healthMax)), foeChange);
    }

    RandomSource random{17};
    int used = 0; // flasks and scrolls
    Play play{""};
    Told told;
    std::string done; // by the present press
};

TEST_P(WhatIsTold, IsWhatHappens) {
    for (int board = Amount(8, 100); board > 0; --board) {
        OpenBoard();
        for (int press = 40; press > 0 && !IsOver(); --press) {
            for (int tries = 3; tries > 0 && Panels::AnyOpen(); --tries) play.Do("key Escape\nwait 40");
            if (IsOver() || Panels::AnyOpen()) break;
            MeetFate();
            const Game before = InPlay;
            done.clear();
            told.Begin();
            Press();
            Rest();
            if (!IsSceneLoading() && Board::Instance) ExpectTruth(before);
            ASSERT_FALSE(HasFailure())
                << "board " << InPlay.courseLevel << ", hero " << InPlay.hero.heroClass << ", after " << done;
        }
    }
}

INSTANTIATE_TEST_SUITE_P(Boards, WhatIsTold, testing::Values(Modes::Journey, Modes::Puzzle));

} // namespace
