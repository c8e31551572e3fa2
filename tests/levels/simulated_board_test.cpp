// Plays the same moves on a simulated and on the real board. Both games must stay equal.
#include "board/dice_hands.h"
#include "data/levels/level_text.h"
#include "data/state/game_state.h"
#include "engine/base/files.h"
#include "levels/auto_player.h"
#include "levels/seasoned_player.h"
#include "levels/simulated_board.h"
#include "project_folder.h"
#include "save/game_data.h"
#include "ui/panels.h"

#include <functional>
#include <gtest/gtest.h>

#include <sstream>

namespace {

// All values that rules can change. Leaves out the branch of skills, which is chosen only on the real board.
std::string Now() {
    std::string text = LevelTextOf(InPlay);
    std::istringstream state(GameState.Describe());
    for (std::string line; std::getline(state, line);) {
        const bool isOfFight = line.starts_with("game.fight.") || line.starts_with("game.foe.");
        const bool isOfHero = line.starts_with("game.hero.") && !line.starts_with("game.hero.skillTree ");
        if (isOfHero || (isOfFight && InPlay.fight.on)) text += "\n" + line;
    }
    return text;
}

// Plays on a simulated board. Records each move and the state after it.
class Scribe : public Hands {
public:
    struct Move {
        std::string what;
        std::function<void(Hands&)> make;
        std::string after;
    };
    std::vector<Move> moves;

    Scribe(const std::string& level, const RuleSet& rules) : paper(level, rules) {}

    void Act(GridPoint neighbour) override {
        Note("Act " + ToText(neighbour.x) + "," + ToText(neighbour.y),
             [=](Hands& hands) { hands.Act(neighbour); });
    }
    void Drink(Potion potion) override {
        Note("Drink " + ToText(static_cast<int>(potion)), [=](Hands& hands) { hands.Drink(potion); });
    }
    void Press(int skill) override {
        Note("Press " + ToText(static_cast<int>(skill)), [=](Hands& hands) { hands.Press(skill); });
    }
    void Choose(int option) override {
        Note("Choose " + ToText(static_cast<int>(option)), [=](Hands& hands) { hands.Choose(option); });
    }
    void BuyUpgrade(Upgrade upgrade) override {
        Note("BuyUpgrade " + ToText(static_cast<int>(upgrade)),
             [=](Hands& hands) { hands.BuyUpgrade(upgrade); });
    }
    void BuyPotion() override {
        Note("BuyPotion", [](Hands& hands) { hands.BuyPotion(); });
    }
    void Learn(int skill) override {
        Note("Learn " + ToText(static_cast<int>(skill)), [=](Hands& hands) { hands.Learn(skill); });
    }
    void BuyCure() override {
        Note("BuyCure", [](Hands& hands) { hands.BuyCure(); });
    }
    void LeavePanel() override {
        Note("LeavePanel", [](Hands& hands) { hands.LeavePanel(); });
    }
    void Grow(Growth choice) override {
        Note("Grow " + ToText(static_cast<int>(choice)), [=](Hands& hands) { hands.Grow(choice); });
    }
    void UseAction(int place) override {
        Note("UseAction " + ToText(static_cast<int>(place)), [=](Hands& hands) { hands.UseAction(place); });
    }
    void Aim(GridPoint cell) override {
        Note("Aim " + ToText(cell.x) + "," + ToText(cell.y), [=](Hands& hands) { hands.Aim(cell); });
    }
    void UseThing(int place) override {
        Note("UseThing " + ToText(static_cast<int>(place)), [=](Hands& hands) { hands.UseThing(place); });
    }
    void SellThing(int place) override {
        Note("SellThing " + ToText(static_cast<int>(place)), [=](Hands& hands) { hands.SellThing(place); });
    }
    void BuyThing(int item) override {
        Note("BuyThing " + ToText(static_cast<int>(item)), [=](Hands& hands) { hands.BuyThing(item); });
    }
    bool IsWon() const override { return paper.IsWon(); }

private:
    void Note(const std::string& what, const std::function<void(Hands&)>& make) {
        InPlay.luck = RandomSource(moves.size());
        make(paper);
        moves.push_back({what, make, Now()});
    }
    SimulatedBoard paper;
};

// The parameters are the rules, the level and the class of the hero.
class SameGame : public testing::TestWithParam<std::tuple<const RuleSet*, int, int>> {
protected:
    static bool IsInLongRun() {
        const std::string suite = testing::UnitTest::GetInstance()->current_test_info()->test_suite_name();
        return suite.starts_with("Long");
    }
};

TEST_P(SameGame, TheSimulatedAndTheRealBoardStayEqual) {
    if (IsInLongRun() && Amount(0, 1) == 0) GTEST_SKIP() << "only with --long";
    const auto [rules, level, heroClass] = GetParam();
    Play play("MainMenu");
    ComeTo(level, heroClass);
    InPlay.run = {}; // the hero must find out again what flasks do
    Progress.firstVisits = List<bool>(4);
    Settings.throwsDice = false;
    InPlay.mode = rules->mode;
    InPlay.courseLevel = level;
    ToOpen.levelText = GameData::BundledLevel(InPlay.mode, "level-" + ToText(level));
    const GameStateData fresh = GameState;

    RandomSource random(static_cast<std::uint64_t>(level));
    InPlay.luck = RandomSource(1);
    Scribe scribe(ToOpen.levelText, *rules);
    const std::string begin = Now();
    AutoPlayer(scribe, PlayStyle::Sensible(random), random.Next()).Play();
    ASSERT_GT(scribe.moves.size(), 30u);

    GameState = fresh;
    InPlay.luck = RandomSource(1);
    play.Open(rules->scene);
    const std::unique_ptr<BoardHands> hands = HandsFor(*rules, play, Device::Keys);
    ASSERT_EQ(Now(), begin);
    for (std::size_t number = 0; number < scribe.moves.size(); ++number) {
        SCOPED_TRACE("move " + ToText(static_cast<int>(number)) + ": " + scribe.moves[number].what);
        InPlay.luck = RandomSource(number);
        scribe.moves[number].make(*hands);
        ASSERT_EQ(Now(), scribe.moves[number].after);
    }
}

INSTANTIATE_TEST_SUITE_P(Levels, SameGame,
                         testing::Values(std::tuple{&PuzzleRules, 9, 4}, std::tuple{&PuzzleRules, 14, 4},
                                         std::tuple{&JourneyRules, 48, 3}));

// Levels from all parts of the journey, with all monsters and items.
std::vector<std::tuple<const RuleSet*, int, int>> AllOverTheJourney() {
    std::vector<std::tuple<const RuleSet*, int, int>> games;
    for (int level = 1; level <= 125; level += 4) {
        int hero = level % HeroClasses;
        while (!IsOpenBy(level, hero)) --hero;
        games.emplace_back(&JourneyRules, level, hero);
    }
    return games;
}
INSTANTIATE_TEST_SUITE_P(Long, SameGame, testing::ValuesIn(AllOverTheJourney()));

// Dice and moving monsters need luck, but the first level is easy.
TEST(SimulatedBoard, PlaysLevelsOfTheJourney) {
    const std::string level = Files::Read(PROJECT_FOLDER "/assets/levels/journey/level-1.txt");
    int won = 0;
    for (std::uint64_t seed = 1; seed <= 10; ++seed) {
        SimulatedBoard paper(level, JourneyRules);
        won += AutoPlayer(paper, PlayStyle(), seed).Play();
    }
    EXPECT_GE(won, 7);
}

} // namespace
