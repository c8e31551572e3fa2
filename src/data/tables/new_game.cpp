#include "data/tables/new_game.h"

#include "data/state/courses.h"
#include "data/state/game_state.h"
#include "data/state/kinds.h"
#include "data/tables/board_tables.h"

#include <algorithm>

void BeginNewGame() {
    const GameStateData fresh;

    // The hero, and the two sets of dice that every player has.
    Progress.chosen.heroClass = 0;
    Progress.heroNames = fresh.progress.heroNames;
    Progress.heroesUnlocked = {true, false, false, false, false};
    Progress.ownedDice = List<int>(BoardTables::HeroDice.Count());
    Progress.ownedDice[1] = 1;
    Progress.ownedDice[2] = 2;
    for (int set = 0; set <= 2; ++set) Progress.newDice[set] = true;
    for (int hero = 0; hero < 5; ++hero) {
        Progress.loadout[0][hero] = 0;
        Progress.loadout[1][hero] = 1;
    }

    // Courses. levelsLastPlayed decides which map opens.
    Progress.levelsReached = {1, 1, 1, 1, 0};
    Progress.levelsLastPlayed = fresh.progress.levelsLastPlayed;
    Progress.endingsTold = fresh.progress.endingsTold;
    Progress.chosen.hard = Progress.hardCourseOpen = false;
    Progress.puzzlesOpen = Progress.questOpen = false;
    Progress.firstVisits = {true, true, true, true};
    Progress.recordsNormal = Progress.recordsHard = {};
    Progress.newRecordRank = 0;
    Progress.newRecordPending = Progress.newRecordHard = false;
    Progress.lastOpenCampaign = 0;

    // Saved boards, shared levels and the bags.
    Progress.boardsOver.clear();
    Progress.savedLevels = {};
    Progress.bagsNormal = Progress.bagsHard = fresh.progress.bagsNormal;
    Progress.savedBagIsOld = false;
    Progress.foundNormal = Progress.foundHard = fresh.progress.foundNormal;
}

static void MendSavedLevels() {
    for (List<SavedLevel>& levels : Progress.savedLevels) {
        std::erase_if(levels, [](const SavedLevel& level) { return level.text.empty(); });
        levels.resize(std::min(levels.size(), MostSavedLevels));
        for (SavedLevel& level : levels) {
            level.size = std::clamp(level.size, 1, 3);
            level.world = std::clamp(level.world, 1, 5);
        }
    }
}

void MendProgress() {
    const GameStateData fresh;
    if (Progress.chosen.heroClass < 0 || Progress.chosen.heroClass >= 5) Progress.chosen.heroClass = 0;
    constexpr int longest[] = {PuzzleLevels, JourneyLevels, JourneyLevels};
    for (int course = 0; course < 3; ++course) {
        int& reached = Progress.levelsReached[course];
        int& lastPlayed = Progress.levelsLastPlayed[course];
        reached = std::clamp(reached, 1, longest[course] + 1);
        if (lastPlayed < 0 || lastPlayed > longest[course]) lastPlayed = 0;
    }
    Progress.lastOpenCampaign = std::clamp(Progress.lastOpenCampaign, 0, int{std::size(OwnCampaigns)});
    for (int row = 0; row < 2; ++row) {
        for (int& dice : Progress.loadout[row]) {
            if (dice < -1 || dice >= BoardTables::HeroDice.Count()) dice = row;
        }
    }
    for (List<std::string>* bags : {&Progress.bagsNormal, &Progress.bagsHard}) {
        for (std::string& bag : *bags) bag = TextOf(ReadBag(bag));
    }
    MendSavedLevels();
    if (!(Settings.soundVolume >= 0 && Settings.soundVolume <= 1))
        Settings.soundVolume = fresh.settings.soundVolume;
    if (!(Settings.musicVolume >= 0 && Settings.musicVolume <= 1))
        Settings.musicVolume = fresh.settings.musicVolume;
}

template<class Values> struct Range {
    int Values::*value;
    int least, most;
};

template<class Values, std::size_t Count>
static void MendRanges(Values& values, const Range<Values> (&ranges)[Count]) {
    const Values fresh;
    for (const auto& [value, least, most] : ranges) {
        if (values.*value < least || values.*value > most) values.*value = fresh.*value;
    }
}

// Only monsters that a quest generated have a world. There is a picture for each world and grade.
static void MendLook(Piece& monster) {
    if (monster.world == 0) return;
    monster.world = std::clamp(monster.world, 1, 5);
    monster.grade = monster.kind >= MonsterKinds::Hoard ? 1 : std::clamp(monster.grade, 1, 3);
}

void MendRun(Game& game) {
    static constexpr Range<Hero> ofHero[] = {
        {&Hero::heroClass, 0, 4},         {&Hero::level, 1, 999},      {&Hero::energySkills, 0, 99},
        {&Hero::skillTree, 0, 2},         {&Hero::skillTier, 0, 4},    {&Hero::coins, 0, 999},
        {&Hero::skillPoints, 0, 999},     {&Hero::healPotions, 0, 20}, {&Hero::energyPotions, 0, 20},
        {&Hero::action, 0, 20},           {&Hero::diceSetRow, 0, 1},   {&Hero::poisonDoses, 0, 999},
        {&Hero::poisonStrength, 0, 9999}, {&Hero::burnTurns, 0, 99},   {&Hero::venomDoublings, 0, 20},
    };
    static constexpr Range<Game> ofGame[] = {
        {&Game::world, 1, 5},
        {&Game::worldInPlay, 1, 10},
        {&Game::worldOfGoods, 1, 10},
    };
    Hero& hero = game.hero;
    MendRanges(hero, ofHero);
    MendRanges(game, ofGame);
    if (hero.figure != FigureSuffixB) hero.figure = FigureSuffixA;
    for (Monster& monster : game.monsters) MendLook(monster.drawn);
    hero.cell = {std::clamp(hero.cell.x, 1, game.level.width - 2),
                 std::clamp(hero.cell.y, 1, game.level.height - 2)};
}
