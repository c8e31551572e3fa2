// A game on paper and one on the board, with the same moves, are the same game.
#include "levels/auto_player.h"
#include "levels/board_hands.h"
#include "levels/paper_board.h"
#include "save/game_data.h"
#include "ui/panels.h"

#include <functional>
#include <gtest/gtest.h>

#include <set>
#include <sstream>

namespace {

// All that the rules have changed.
std::string Now() {
    static const std::set<std::string> names = {"HeroLevel",
                                                "Experience",
                                                "Health",
                                                "HealthMax",
                                                "Energy",
                                                "EnergyMax",
                                                "Attack",
                                                "Defence",
                                                "Coins",
                                                "SkillPoints",
                                                "HeroCell",
                                                "PoisonStackCount",
                                                "PoisonTurns",
                                                "BurnTurns",
                                                "WeakenCount",
                                                "AbilityTier",
                                                "BreakAbilityArmed",
                                                "OneShotArmed",
                                                "HealPotionCount",
                                                "EnergyPotionCount",
                                                "KeyCounts",
                                                "SkillTier",
                                                "Fight",
                                                "Foe"};
    std::string text = LevelData.SaveToText();
    std::istringstream state(GameState.Describe());
    for (std::string line; std::getline(state, line);) {
        if (names.contains(line.substr(0, line.find(' ')))) text += "\n" + line;
    }
    return text;
}

// Plays on paper and remembers each move, and how things stood after it.
class Scribe : public Hands {
public:
    struct Move {
        std::function<void(Hands&)> make;
        std::string after;
    };
    std::vector<Move> moves;

    explicit Scribe(const std::string& level) : paper(level) {}

    void Act(GridPoint neighbour) override {
        Note([=](Hands& hands) { hands.Act(neighbour); });
    }
    void Drink(Potion potion) override {
        Note([=](Hands& hands) { hands.Drink(potion); });
    }
    void Press(int skill) override {
        Note([=](Hands& hands) { hands.Press(skill); });
    }
    void Choose(int option) override {
        Note([=](Hands& hands) { hands.Choose(option); });
    }
    void BuyUpgrade(Upgrade upgrade) override {
        Note([=](Hands& hands) { hands.BuyUpgrade(upgrade); });
    }
    void BuyPotion() override {
        Note([](Hands& hands) { hands.BuyPotion(); });
    }
    void Learn(int skill) override {
        Note([=](Hands& hands) { hands.Learn(skill); });
    }
    void BuyCure() override {
        Note([](Hands& hands) { hands.BuyCure(); });
    }
    void LeavePanel() override {
        Note([](Hands& hands) { hands.LeavePanel(); });
    }
    bool IsWon() const override { return paper.IsWon(); }
    BoardCells& Cells() override { return paper.Cells(); }

private:
    void Note(const std::function<void(Hands&)>& make) {
        make(paper);
        moves.push_back({make, Now()});
    }
    PaperBoard paper;
};

TEST(PaperBoard, PlaysAsTheBoardDoes) {
    Play play("");
    for (const int level : {9, 14}) {
        SCOPED_TRACE(level);
        GameState = {};
        GameState.FirstVisitFlags = {false, false, false, false};
        GameState.HeroClass = level % 5;
        GameData::LoadBundledLevel("level-" + ToText(level));
        const GameStateData fresh = GameState;

        RandomSource random(static_cast<std::uint64_t>(level));
        Scribe scribe(GameState.LevelText);
        AutoPlayer(scribe, PlayStyle::Sensible(random), random.Next()).Play();
        ASSERT_GT(scribe.moves.size(), 50u);

        GameState = fresh;
        play.Open("PuzzleBoard");
        BoardHands hands(play, Device::Keys);
        int number = 0;
        for (const Scribe::Move& move : scribe.moves) {
            SCOPED_TRACE(++number);
            move.make(hands);
            ASSERT_EQ(Now(), move.after);
        }
    }
}

// Dice are drawn and monsters move; the first level forgives a lot.
TEST(PaperBoard, PlaysTheJourneyToo) {
    GameState = {};
    GameState.Mode = JourneyRules.Mode;
    GameData::LoadBundledLevel("level-1");
    const std::string level = GameState.LevelText;
    int won = 0;
    for (std::uint64_t seed = 1; seed <= 10; ++seed) {
        PaperBoard paper(level, JourneyRules);
        won += AutoPlayer(paper, PlayStyle(), seed).Play();
    }
    EXPECT_GE(won, 7);
}

} // namespace
