// Somebody who does whatever comes to mind on a board whose monsters move: after each of his doings what the
// cells say, the list of monsters and what is seen agree, and he can always go on.
#include "board/drawn_level.h"
#include "board/kinds/journey_board.h"
#include "board/random_presses.h"
#include "data/state/kinds.h"
#include "data/tables/new_game.h"
#include "engine/base/clock.h"
#include "rules/actions/actions.h"
#include "rules/actions/events.h"
#include "rules/monsters/monster_list.h"
#include "save/game_data.h"
#include "ui/input_locks.h"
#include "ui/panels.h"

#include <cmath>
#include <gtest/gtest.h>

namespace {

class JourneyPlayer : public testing::TestWithParam<int> {
protected:
    DiceBoard& Board() { return *As<DiceBoard>(Board::Instance); }

    void OpenLevel() {
        GameState = {};
        BeginNewGame();
        GameState.Mode = JourneyRules.Mode;
        GameState.FirstVisitFlags = List<bool>(4);
        GameState.HeroClass = random.Below(5);
        GameState.HardModeOn = random.Below(4) == 0;
        GameState.PhysicsThrowOn = random.Below(4) == 0;
        GameState.WaitForTapOn = random.Below(4) == 0;
        if (IsQuest()) {
            GameState.PlayModeText = PlayModes::Course;
            GameState.Mode3Unlocked = true;
            play.Open("RecordList");
            play.Do("wait 30\nkey Return\nwait 70\nkey Return\nwait 70");
            return;
        }
        GameState.CourseLevel = GetParam();
        GameState.LevelRecordName = Level();
        GameData::LoadBundledLevel(Level());
        play.Open("JourneyBoard");
        play.Frames(65);
    }
    // Often he can do everything and hardly dies.
    void MakeStrong() {
        strong = random.Below(3) > 0;
        if (random.Below(2) == 0) play.Do("uncover");
        for (int things = random.Below(15); things > 0; --things) {
            const int kind = random.Range(ItemKinds::Wearable, ItemKinds::Scroll + 1);
            Board().bag.Add(FoundItem(kind, random.Range(1, 60)));
        }
        Board().bag.Store();
        if (!strong) return;
        GameState.AbilityTier = 3;
        GameState.HealPotionCount = GameState.EnergyPotionCount = 5;
        GameState.KeyCounts = {3, 3, 3};
        GameState.Coins = GameState.SkillPoints = 500;
        GameState.Health = GameState.HealthMax = GameState.Energy = GameState.EnergyMax = 2000;
        GameState.AttackBase = static_cast<float>(20 * GameState.World);
    }
    static bool IsQuest() { return GetParam() == 0; }
    static std::string Level() { return "level-" + ToText(GetParam()); }

    void Press(GridPoint cell) {
        Do(TapAt(Board().view.camera->WorldToScreen(
            {64.0f * static_cast<float>(cell.x), 64.0f * static_cast<float>(cell.y), 0})));
    }
    void Do(const std::string& script) {
        done += script + "; ";
        play.Do(script);
    }
    // What he finds, reads and hears on his way.
    void MeetFate() {
        switch (random.Below(5)) {
        case 0: GameState.ActionCode = random.Range(1, 21); break;
        case 1: GameState.SkillCharges = {100, 100, 100}; break;
        case 2:
            if (!GameState.Fight.On && !InputLocks::PathLocked && !Board().mover.IsWalking() &&
                !Panels::AnyOpen() && GameState.Health > 0 && !Board().IsWon()) {
                const int event = random.Range(Events::Hunter, Events::Elsewhere + 1);
                done += "event " + ToText(event) + "; ";
                Board().actions.Befall(event);
            }
            break;
        case 3: GameState.PoisonAttackOn = !GameState.PoisonAttackOn; break;
        default:
            if (strong) GameState.Health = GameState.HealthMax;
        }
    }

    void Act() {
        static constexpr const char* keys[] = {"1",  "2",  "3", "4", "5", "6", "F",    "Q", "E", "R",
                                               "F1", "F5", "C", "B", "X", "B", "Home", "-", "="};
        static constexpr const char* steps[] = {"Left", "Right", "Up", "Down"};
        const int what = random.Below(100);
        if (Panels::AnyOpen() && what < 70) {
            play.Frames(20); // buttons take no hasty presses
            if (what < 20)
                Do("key Escape");
            else if (what < 50)
                for (const std::string key = "key " + ToText(random.Range(1, 5));
                     !IsOver() && random.Below(3) > 0;)
                    Do(key + "\nwait 20"); // some choices want to be confirmed
            else
                Do(TapOnAnyButton(random));
        } else if (what < 5) {
            MeetFate();
        } else if (what < 45) {
            // Mostly where there is something to do.
            GridPoint cell;
            for (int tries = random.Below(20); tries >= 0; --tries) {
                cell = NearestInnerCell(GameState.HeroCell +
                                        GridPoint{random.Range(-5, 6), random.Range(-4, 5)});
                if (!LevelData.CellCovered[cell] && ParseCell(cell).Kind == CellKinds::Monster) break;
            }
            Press(cell);
            if (random.Below(6) == 0) Do("wait 40"); // only who takes his time goes where it is his end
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
        return CurrentScene() != "JourneyBoard" || GameState.LevelRecordName != Level();
    }

    // What holds at any moment.
    void ExpectAgreement() {
        EXPECT_TRUE(std::isfinite(GameState.Health) && GameState.Health <= GameState.HealthMax)
            << GameState.Health << " of " << GameState.HealthMax;
        EXPECT_TRUE(std::isfinite(GameState.Energy) && GameState.Energy <= GameState.EnergyMax &&
                    GameState.Energy >= 0)
            << GameState.Energy << " of " << GameState.EnergyMax;
        if (GameState.Health <= 0) return; // the board is at its end
        const BoardCells& cells = Board().cells;
        EXPECT_NE(LevelData.CellTerrain[GameState.HeroCell], Terrains::Barrier);
        std::size_t monsters = 0;
        for (int column = 1; column < GameState.BoardWidth - 1; ++column) {
            for (int row = 1; row < GameState.BoardHeight - 1; ++row) {
                const GridPoint cell = {column, row};
                const CellRecord there = ParseCell(cell);
                monsters += there.Kind == CellKinds::Monster;
                const bool isHero = cell == GameState.HeroCell;
                EXPECT_TRUE(isHero || there.Kind != CellKinds::Hero) << column << "," << row;
                const bool blocked = LevelData.CellCovered[cell] || cells.IsBlocked(cell);
                EXPECT_TRUE(isHero || blocked != cells.Ways().IsFree(cell)) << column << "," << row;
            }
        }
        EXPECT_EQ(monsters, cells.monsters.size());
        for (int i = 0; i < cells.monsters.Count(); ++i) {
            const MonsterEntry& monster = cells.monsters[i];
            const CellRecord there = ParseCell(monster.Cell);
            const std::string where = ToText(monster.Cell.x) + "," + ToText(monster.Cell.y) + " " +
                                      LevelData.CellText[monster.Cell];
            EXPECT_EQ(cells.FindMonster(monster.Cell), i) << where;
            EXPECT_EQ(there.Kind, CellKinds::Monster) << where;
            EXPECT_EQ(there.Value[1], monster.Kind) << where;
            EXPECT_TRUE(monster.Body) << where;
            EXPECT_TRUE(monster.Health == -1 || monster.Health > 0) << where << " " << monster.Health;
            EXPECT_NE(monster.Cell, GameState.HeroCell) << where;
            if (GameState.Fight.On && monster.Cell == GameState.Foe.Cell) {
                EXPECT_EQ(GameState.Foe.Kind, monster.Kind);
            }
        }
        if (GameState.Fight.On) {
            EXPECT_NE(cells.FindMonster(GameState.Foe.Cell), -1) << "he fights nobody";
        }
    }

    // What holds when all have come to rest.
    void ExpectFiguresInPlace() {
        for (const MonsterEntry& monster : Board().cells.monsters) {
            if (!monster.Body) continue;
            const Vector3 place = monster.Body->transform.Position();
            EXPECT_EQ((GridPoint{RoundToInt(place.x / 64), RoundToInt(place.y / 64)}), monster.Cell)
                << "a figure stands elsewhere";
        }
        if (!Board().mover.heroFigure) return;
        const Vector3 place = Board().mover.heroBase->transform.Position();
        EXPECT_EQ((GridPoint{RoundToInt(place.x / 64), RoundToInt(place.y / 64)}), GameState.HeroCell);
    }

    std::string Situation() const {
        return ToText(GameState.HeroCell.x) + " " + ToText(GameState.HeroCell.y) + " " +
               ToText(GameState.Health) + " " + ToText(GameState.Foe.Health) + " " +
               ToText(GameState.HeroLevel) + " " + ToText(Panels::AnyOpen()) + " " + GameState.BagText;
    }

    RandomSource random{static_cast<std::uint32_t>(GetParam())};
    Play play{""};
    std::string done; // what he did on this board
    bool strong = false;
};

TEST_P(JourneyPlayer, FindsNothingAtOdds) {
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
            EXPECT_LT(Time::FrameNumber(), changed + patience) << "nothing helps any more: " << situation;
            if (act % 8 == 0) {
                do play.Frames(20);
                while (!IsOver() && Board().mover.IsWalking());
                play.Frames(100);
                if (!IsOver()) ExpectFiguresInPlace();
            }
            if (HasFailure()) {
                const std::size_t length = std::min<std::size_t>(done.size(), 400);
                FAIL() << "board " << GetParam() << ", hero " << GameState.HeroClass << ", after "
                       << done.substr(done.size() - length);
            }
        }
    }
    play.Frames(200); // he may be on his way out
    OpenLevel();
    if (pile.IsWeighed()) pile.ExpectNoMore();
}

// The first one is a quest.
INSTANTIATE_TEST_SUITE_P(Levels, JourneyPlayer, testing::Values(0, 3, 16, 62, 104));

} // namespace
