#include "data/tables/rule_set.h"

#include "data/state/courses.h"

constexpr RuleSet PuzzleRules = {
    .mode = Modes::Puzzle,
    .scene = "PuzzleBoard",
    .hasHardCourse = false,
    .levelSetsHero = true,
    .hidesThings = false,
    .homeKeyShowsCorner = true,
    .breakMarkerOnMonsters = true,
    .panBounded = false,
    .backLeavesTest = true,
    .halfPoisonRounding = Rounding::Up,
    .usesGear = false,
    .roundBonusUp = false,
    .cureLiftsAll = false,
    .shopClosesAfterPurchase = true,
    .drinksAtLimit = false,
    .takesTolls = false,
    .choiceFourCurrency = Currency::Coins,
    .monstersMove = false,
    .monsterGradePercent = 0,
    .monsterGradePercentHard = 0,
    .diceFights = false,
    .strikeResistKind = MonsterKinds::Snake,
    .strikeResistPercent = 20,
    .coinReward = 10,
    .skillPointReward = 10,
    .experiencePerLevel = 10,
    .quickFirstLevels = false,
    .immediateLevelUp = true,
    .savesAreCounted = false,
    .savedList = 0,
    .popupGuard = 2,
    .firstVisitIndex = 1,
    .guidesEachNewHero = true,
    .helpPageCount = 4,
};

constexpr RuleSet JourneyRules = {
    .mode = Modes::Journey,
    .scene = "JourneyBoard",
    .showsGivers = false,
    .strikeMarkerNeedsFire = true,
    .swipeSound = true,
    .backLeavesTest = true,
    .hopSeconds = 0.05f,
    .easyMonsterLevel = 2,
    .halvingRounding = Rounding::Nearest,
    .firstVisitIndex = 2,
};

constexpr RuleSet QuestRules = {
    .mode = Modes::Quest,
    .scene = "QuestBoard",
    .runHasWorlds = true,
    .levelSetsWorld = false,
    .cellTextFields = 8,
    .floorInOrderInWorld = 5,
    .objectsBeforeTiles = true,
    .revealHealShowsDigits = true,
    .statItemRaisesBase = true,
    .countsPastThree = true,
    .monsterFormula = true,
    .monsterGradePercent = 1.5f,
    .monsterGradePercentHard = 2,
    .easyMonsterLevel = 1,
    .isFirstBoard = [](const Game& game) { return game.run.place == 0; },
    .nineBandOffset = 0,
    .summonWithinWorld = false,
    .digitsAddWorld = false,
    .weakestDice = 2,
    .strikeGrowsWithAbilities = true,
    .percentRounding = Rounding::Down,
    .halvingRounding = Rounding::Down,
    .drainDivisor = 2,
    .secondHealAddsSum = true,
    .ending = BoardEnd::ExitPortal,
    .fallEndsRun = true,
    .countsRun = true,
    .stageClearSeconds = 2,
};

constexpr RuleSet CampaignRules = {
    .mode = Modes::Campaign,
    .scene = "CampaignBoard",
    .startAgain = BoardStart::LevelStart,
    .runHasWorlds = true,
    .worldOfLevel = &Game::worldOfGoods,
    .cellTextFields = 8,
    .floorInOrderInWorld = 5,
    .objectsBeforeTiles = true,
    .revealHealShowsDigits = true,
    .countsPastThree = true,
    .takesTolls = false,
    .monsterFormula = true,
    .easyMonsterLevel = 1,
    .isFirstBoard = [](const Game& game) { return game.campaign.place == 1; },
    .summonWithinWorld = false,
    .digitsAddWorld = false,
    .strikeGrowsWithAbilities = true,
    .drainDivisor = 2,
    .secondHealAddsSum = true,
    .promotedAlwaysDrops = true,
    .experiencePerLevel = 5,
    .ending = BoardEnd::ExitPortal,
    .countsRun = true,
    .stageClearSeconds = 2,
};

const RuleSet& Game::Rules() const {
    switch (mode) {
    case Modes::Puzzle: return PuzzleRules;
    case Modes::Quest: return QuestRules;
    case Modes::Campaign: return CampaignRules;
    default: return JourneyRules;
    }
}
