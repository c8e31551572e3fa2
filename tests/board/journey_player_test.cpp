// Plays at random on boards with moving monsters. After each action the cells, the list of monsters and the
// picture must agree, and the hero must be able to go on.
#include "board/difference.h"
#include "board/drawn_level.h"
#include "board/kinds/journey_board.h"
#include "board/random_presses.h"
#include "data/levels/level_text.h"
#include "data/state/game_state.h"
#include "data/state/kinds.h"
#include "engine/base/clock.h"
#include "engine/drawing/label.h"
#include "engine/drawing/sprite.h"
#include "hud/panel/status_panel.h"
#include "rules/actions/actions.h"
#include "rules/actions/events.h"
#include "rules/bag/finds.h"
#include "rules/cells/way.h"
#include "rules/monsters/monster_list.h"
#include "save/game_data.h"
#include "save/kept_games.h"
#include "screens/taps.h"
#include "ui/input_locks.h"
#include "ui/panels.h"

#include <algorithm>
#include <cmath>
#include <gtest/gtest.h>

namespace {

class JourneyPlayer : public testing::TestWithParam<int> {
protected:
    DiceBoard& Board() { return *As<DiceBoard>(Board::Instance); }

    void OpenLevel() {
        GameState = {};
        KeptGames::StartAllOver();
        InPlay.mode = JourneyRules.mode;
        Progress.firstVisits = List<bool>(4);
        InPlay.hero.heroClass = random.Below(5);
        InPlay.hard = random.Below(4) == 0;
        Settings.throwsDice = random.Below(4) == 0;
        Settings.waitsForTap = random.Below(4) == 0;
        if (IsQuest()) {
            ToOpen.origin = PlayModes::Course;
            Progress.questOpen = true;
            play.Open("RecordList");
            play.Do("wait 30\nkey Return\nwait 70\nkey Return\nwait 70");
            return;
        }
        InPlay.courseLevel = GetParam();
        ToOpen.recordName = Level();
        ToOpen.levelText = GameData::BundledLevel(InPlay.mode, Level());
        play.Open("JourneyBoard");
        play.Frames(65);
    }
    // In two of three boards the hero can do everything and hardly dies.
    void MakeStrong() {
        strong = random.Below(3) > 0;
        if (random.Below(2) == 0) play.Do("uncover");
        for (int things = random.Below(15); things > 0; --things) {
            const int kind = random.Range(ItemKinds::Wearable, ItemKinds::Scroll + 1);
            InPlay.hero.bag.Add(FoundItem(InPlay, kind, random.Range(1, 60)));
        }
        if (!strong) return;
        InPlay.hero.energySkills = 3;
        InPlay.hero.healPotions = InPlay.hero.energyPotions = 5;
        InPlay.hero.keys = {3, 3, 3};
        InPlay.hero.coins = InPlay.hero.skillPoints = 500;
        InPlay.hero.health = InPlay.hero.healthMax = InPlay.hero.ownHealth = InPlay.hero.energy =
            InPlay.hero.energyMax = InPlay.hero.ownEnergy = 2000;
        InPlay.hero.attackBase = static_cast<float>(20 * InPlay.world);
    }
    // Puts random items around the hero.
    void Strew() {
        for (int thing = 0; thing < 30; ++thing) {
            const GridPoint cell =
                NearestInnerCell(InPlay.hero.cell + GridPoint{random.Range(-5, 6), random.Range(-4, 5)});
            const int kind = random.Range(0, ItemKinds::Scroll + 2); // the last number stands for a fire
            if (InPlay.IsPlainFloor(cell) && !InPlay.cells.solid[cell])
                InPlay.cells.things[cell] = {kind > ItemKinds::Scroll ? ItemKinds::FireSource : kind,
                                             random.Range(1, 9)};
        }
    }
    static bool IsQuest() { return GetParam() == 0; }
    static std::string Level() { return "level-" + ToText(GetParam()); }

    void Press(GridPoint cell) { Do("tap " + PlaceOnScreen(cell)); }
    void Do(const std::string& script) {
        done += script + "; ";
        play.Do(script);
    }
    // Gives the hero an action, energy, an illness, or something else that he could have met.
    void MeetFate() {
        switch (random.Below(5)) {
        case 0: InPlay.hero.action = random.Range(1, 21); break;
        case 1: InPlay.hero.charges = {100, 100, 100}; break;
        case 2:
            if (!InPlay.fight.on && !InputLocks::PathLocked &&
                !InputLocks::TapLocked.IsHeldBy(LockHolder::Walk) && !Panels::AnyOpen() &&
                InPlay.hero.health > 0 && !Board().IsWon()) {
                const int event = random.Range(Events::Hunter, Events::Elsewhere + 1);
                done += "event " + ToText(event) + "; ";
                Board().mover.Settle();
                if (!Panels::AnyOpen() && !InPlay.fight.on) Board().ApplyEvent(event);
            }
            break;
        case 3: InPlay.hero.bonuses.poisons = !InPlay.hero.bonuses.poisons; break;
        default:
            if (strong) InPlay.hero.health = InPlay.hero.healthMax;
            StatusPanel::Instance->hero.Refresh();
        }
    }

    void Act() {
        static constexpr const char* keys[] = {"1", "2", "3",    "4",  "5",  "6",     "F",
                                               "Q", "E", "R",    "F1", "F5", "C",     "B",
                                               "X", "B", "Home", "-",  "=",  "Space", "Return"};
        static constexpr const char* steps[] = {"Left", "Right", "Up", "Down"};
        const int what = random.Below(100);
        if (Panels::AnyOpen() && what < 70) {
            play.Frames(20); // a panel that has just opened ignores presses
            if (what < 20)
                Do("key Escape");
            else if (what < 50)
                for (const std::string key = "key " + ToText(random.Range(1, 5));
                     !IsOver() && random.Below(3) > 0;)
                    Do(key + "\nwait 20"); // some choices need a second press to confirm them
            else
                Do(TapOnAnyButton(random));
        } else if (what < 5) {
            MeetFate();
        } else if (what < 45) {
            // Chooses a cell near the hero, in most cases one with a monster.
            GridPoint cell;
            for (int tries = random.Below(20); tries >= 0; --tries) {
                cell =
                    NearestInnerCell(InPlay.hero.cell + GridPoint{random.Range(-5, 6), random.Range(-4, 5)});
                if (!InPlay.cells.covered[cell] && PieceAt(cell).IsMonster()) break;
            }
            Press(cell);
            if (random.Below(6) == 0)
                Do("wait 50"); // a question before a deadly step accepts an answer only after a pause
            if (random.Below(5) > 0 && Board::Instance) Press(cell);
        } else if (what < 70) {
            Do(std::string("key ") + steps[random.Below(std::size(steps))]);
        } else if (what < 90) {
            Do(std::string("key ") + keys[random.Below(std::size(keys))]);
        } else if (what < 93) {
            Do(TapOnAnyButton(random));
        } else if (what < 95) {
            Do("key Escape");
        } else {
            Do(TapAt({static_cast<float>(random.Below(960)), static_cast<float>(random.Below(640))}));
        }
        play.Frames(random.Below(5) == 0 ? random.Below(150) : random.Below(12));
    }

    bool IsOver() const {
        if (IsSceneLoading()) return true;
        if (IsQuest()) return CurrentScene() != "QuestBoard";
        return CurrentScene() != "JourneyBoard" || ToOpen.recordName != Level();
    }

    // Checks what must be true at any moment.
    void ExpectAgreement() {
        EXPECT_TRUE(std::isfinite(InPlay.hero.health) && InPlay.hero.health <= InPlay.hero.healthMax)
            << InPlay.hero.health << " of " << InPlay.hero.healthMax;
        EXPECT_TRUE(std::isfinite(InPlay.hero.energy) && InPlay.hero.energy <= InPlay.hero.energyMax &&
                    InPlay.hero.energy >= 0)
            << InPlay.hero.energy << " of " << InPlay.hero.energyMax;
        if (InPlay.hero.health <= 0) return; // the board has ended
        EXPECT_NE(InPlay.cells.terrain[InPlay.hero.cell], Terrains::Barrier);
        for (int column = 1; column < InPlay.level.width - 1; ++column) {
            for (int row = 1; row < InPlay.level.height - 1; ++row) {
                const GridPoint cell = {column, row};
                const bool isHero = cell == InPlay.hero.cell;
                const bool blocked = InPlay.cells.covered[cell] || InPlay.IsBlocked(cell);
                EXPECT_TRUE(isHero || blocked != WaysOf(InPlay).IsFree(cell)) << column << "," << row;
            }
        }
        for (int i = 0; i < InPlay.monsters.Count(); ++i) {
            const Monster& monster = InPlay.monsters[i];
            const std::string where =
                ToText(monster.cell.x) + "," + ToText(monster.cell.y) + " " + TextOf(PieceAt(monster.cell));
            EXPECT_EQ(InPlay.FindMonster(monster.cell), i) << where;
            EXPECT_TRUE(Board().figures.Of(monster).body) << where;
            EXPECT_TRUE(monster.health == -1 || monster.health > 0) << where << " " << monster.health;
            EXPECT_NE(monster.cell, InPlay.hero.cell) << where;
            if (InPlay.fight.on && monster.cell == InPlay.foe.cell) {
                EXPECT_EQ(InPlay.foe.kind, monster.kind);
            }
        }
        if (InPlay.fight.on) {
            EXPECT_NE(InPlay.FindMonster(InPlay.foe.cell), -1) << "a fight without a monster";
        }
    }

    // Checks what must be true when nobody moves any more.
    void ExpectFiguresInPlace() {
        for (const Monster& monster : InPlay.monsters) {
            const Vector3 place = Board().figures.Of(monster).body->transform.Position();
            EXPECT_EQ((GridPoint{RoundToInt(place.x / 64), RoundToInt(place.y / 64)}), monster.cell)
                << "a figure is not on the cell of its monster";
        }
        if (!Board().mover.heroFigure) return;
        const Vector3 place = Board().mover.heroBase->transform.Position();
        EXPECT_EQ((GridPoint{RoundToInt(place.x / 64), RoundToInt(place.y / 64)}), InPlay.hero.cell);
    }

    std::string Situation() const {
        return ToText(InPlay.hero.cell.x) + " " + ToText(InPlay.hero.cell.y) + " " +
               ToText(InPlay.hero.health) + " " + ToText(InPlay.foe.health) + " " +
               ToText(InPlay.hero.level) + " " + ToText(Panels::AnyOpen()) + " " + TextOf(InPlay.hero.bag);
    }

    RandomSource random{static_cast<std::uint32_t>(GetParam())};
    Play play{""};
    std::string done; // all actions on this board, for the report of a failure
    bool strong = false;
};

TEST_P(JourneyPlayer, FindsNoContradiction) {
    constexpr int patience = 2500; // frames
    const int frames = Amount(10'000, 100'000), end = Time::FrameNumber() + frames;
    int changed = 0;
    std::string situation;
    Pile pile;
    while (Time::FrameNumber() < end && !HasFailure()) {
        OpenLevel();
        if (!IsQuest() && !pile.IsWeighed() && Time::FrameNumber() > end - 2 * frames / 3) pile.Weigh();
        MakeStrong();
        done.clear();
        changed = Time::FrameNumber();
        for (int act = 0; Time::FrameNumber() < end && !IsOver(); ++act) {
            Act();
            if (IsOver()) break;
            ExpectAgreement();
            if (const std::string now = Situation(); now != situation) {
                situation = now;
                changed = Time::FrameNumber();
            }
            EXPECT_LT(Time::FrameNumber(), changed + patience)
                << "no input changes the board any more: " << situation;
            if (act % 8 == 0) {
                do play.Frames(20);
                while (!IsOver() && InputLocks::TapLocked.IsHeldBy(LockHolder::Walk));
                play.Frames(100);
                if (!IsOver()) ExpectFiguresInPlace();
            }
            if (HasFailure()) {
                const std::size_t length = std::min<std::size_t>(done.size(), 400);
                FAIL() << "board " << GetParam() << ", hero " << InPlay.hero.heroClass << ", after "
                       << done.substr(done.size() - length);
            }
        }
    }
    play.Frames(200); // the defeat may still be showing
    OpenLevel();
    if (pile.IsWeighed()) pile.ExpectNoMore();
}

// All visible pictures and texts with their places. Leaves out what moves by itself, what gives way to the
// first hints, and what is marked by a first press.
std::set<std::string> SeenNow() {
    constexpr const char* others[] = {"ripple",      "flicker",        "HeroBars",   "Notice",
                                      "Lids",        "Flag",           "alert-mark", "FirstHint",
                                      "ActionArmed", "ActionPicture1", "WayLabel",   "Caption"};
    std::set<std::string> seen;
    FindComponentWhere([&](Component& component) {
        const auto* sprite = dynamic_cast<KitSprite*>(&component);
        const auto* label = dynamic_cast<KitTextLabel*>(&component);
        const Transform& at = component.gameObject->transform;
        std::string name = component.gameObject->Name();
        for (Ref<Transform> above = at.Parent(); above; above = above->Parent())
            name = above->gameObject->Name() + "/" + name;
        const auto isPart = [&](const char* other) { return name.find(other) != std::string::npos; };
        if ((!sprite && !label) || std::ranges::any_of(others, isPart)) return false;
        const Color colour = sprite ? sprite->GetColor() : label->GetColor();
        if (colour.a <= 0) return false;
        seen.insert(name + " " + (sprite ? ToText(sprite->SpriteId()) : label->GetText()) + " of " +
                    ToText(RoundToInt(100 * (colour.r + 10 * colour.g + 100 * colour.b))) + " at " +
                    ToText(RoundToInt(at.Position().x / 24)) + " " +
                    ToText(RoundToInt(at.Position().y / 24)));
        return false;
    });
    return seen;
}

// The board must look the same when it is built again: nothing is shown too late, too long or not at all.
TEST_P(JourneyPlayer, TheBoardLooksAsIfJustOpened) {
    const auto rest = [this] {
        for (int panels = 0; panels < 4 && Panels::AnyOpen() && !IsOver(); ++panels)
            Do("key Escape\nwait 20");
        do play.Frames(200);
        while (!IsOver() && InputLocks::TapLocked.IsHeldBy(LockHolder::Walk));
        const bool rests = !IsOver() && !Panels::AnyOpen() && !InputLocks::PathLocked && !Board().IsWon();
        if (!rests || InPlay.hero.health <= 0) return false;
        Board().pointer.Forget();
        StatusPanel::Instance->inspector.Clear();
        play.Frames(2);
        return true;
    };
    for (int board = 0; board < Amount(2, 20) && !HasFailure(); ++board) {
        OpenLevel();
        MakeStrong();
        Strew();
        Board().exit.SaveAndReload();
        play.Frames(130);
        done.clear();
        for (int act = 1; act < 60 && !IsOver() && !HasFailure(); ++act) {
            Act();
            if (act % 10 != 0 || !rest()) continue;
            const std::set<std::string> before = SeenNow();
            Board().exit.SaveAndReload();
            play.Frames(130);
            if (rest()) {
                EXPECT_EQ(Difference(before, SeenNow()), "") << done;
            }
        }
    }
}

// 0 stands for a quest, other numbers for levels of the journey.
INSTANTIATE_TEST_SUITE_P(Levels, JourneyPlayer, testing::Values(0, 3, 16, 62, 104));

} // namespace
