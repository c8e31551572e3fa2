#include "data/tables/new_game.h"

#include "data/state/hero_looks.h"
#include "data/state/kept_boards.h"
#include "data/state/stories_told.h"
#include "data/tables/board_tables.h"

#include <algorithm>

void BeginNewGame() {
    const GameStateData fresh;

    // The hero, and his dice: two sets that everybody has.
    InPlay.hero.heroClass = 0;
    InPlay.hero.className = HeroClassNames[0];
    InPlay.hero.figure = Progress.firstLook0 ? FigureSuffixA : FigureSuffixB;
    Progress.voicePitch = HeroVoicePitches[0];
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

    // The courses. A chapter that was left would open by LevelsLastPlayed.
    for (int course = 0; course < 4; ++course) Progress.levelsReached[course] = 1;
    Progress.levelsLastPlayed = fresh.progress.levelsLastPlayed;
    StoriesTold = List<int>(StoriesTold.size());
    InPlay.hard = Progress.hardCourseOpen = false;
    Progress.questOpen = Progress.campaignsOpen = false;
    Progress.firstVisits = {true, true, true, true};
    Progress.recordsNormal = Progress.recordsHard = {};
    Progress.lastOpenCampaign = 0;

    // What was kept of boards, shared levels and the bag.
    for (BoardRecord& board : Progress.boards) board.SaveExists = false;
    Progress.keptTexts = fresh.progress.keptTexts;
    Progress.keptNames = fresh.progress.keptNames;
    Progress.keptSizes = fresh.progress.keptSizes;
    Progress.keptWorlds = fresh.progress.keptWorlds;
    Progress.keptIds = fresh.progress.keptIds;
    Progress.keptPreviews = fresh.progress.keptPreviews;
    Progress.bagsNormal = Progress.bagsHard = fresh.progress.bagsNormal;
    Progress.bagsFullNormal = Progress.bagsFullHard = fresh.progress.bagsFullNormal;
    Progress.foundNormal = Progress.foundHard = fresh.progress.foundNormal;
}

static void MendKeptBoards() {
    for (int list = 0; list < Progress.keptTexts.Count(); ++list) {
        std::size_t count = MostKeptBoards;
        ForEachPartOfKept(list, [&](const auto& part) { count = std::min(count, part.size()); });
        ForEachPartOfKept(list, [&](auto& part) { part.resize(count); });
        for (int& size : Progress.keptSizes[list]) size = std::clamp(size, 1, 3);
        for (int& world : Progress.keptWorlds[list]) world = std::clamp(world, 1, 5);
    }
}

void MendProgress() {
    const GameStateData fresh;
    if (InPlay.hero.heroClass < 0 || InPlay.hero.heroClass >= 5) InPlay.hero.heroClass = 0;
    const int longest[] = {Progress.boards[Modes::Puzzle].CourseLevelCount,
                           Progress.boards[Modes::Journey].CourseLevelCount,
                           Progress.boards[Modes::Journey].CourseLevelCount};
    for (int course = 0; course < 3; ++course) {
        int& reached = Progress.levelsReached[course];
        int& lastPlayed = Progress.levelsLastPlayed[course];
        reached = std::clamp(reached, 1, longest[course] + 1);
        if (lastPlayed < 0 || lastPlayed > longest[course]) lastPlayed = 0;
    }
    for (int row = 0; row < 2; ++row) {
        for (int& dice : Progress.loadout[row]) {
            if (dice < -1 || dice >= BoardTables::HeroDice.Count()) dice = row;
        }
    }
    MendKeptBoards();
    if (!(Settings.soundVolume >= 0 && Settings.soundVolume <= 1))
        Settings.soundVolume = fresh.settings.soundVolume;
    if (!(Settings.musicVolume >= 0 && Settings.musicVolume <= 1))
        Settings.musicVolume = fresh.settings.musicVolume;
}

void MendRun() {
    struct Range {
        int GameStateData::*value;
        int least, most;
    };
    using G = GameStateData;
    static constexpr Range ranges[] = {
        {&G::HeroClass, 0, 4},         {&G::HeroLevel, 1, 999},      {&G::AbilityTier, 0, 99},
        {&G::SkillTree, 0, 2},         {&G::SkillTier, 0, 4},        {&G::Coins, 0, 999},
        {&G::SkillPoints, 0, 999},     {&G::HealPotionCount, 0, 20}, {&G::EnergyPotionCount, 0, 20},
        {&G::WornItemA, -1, 66},       {&G::WornItemB, -1, 66},      {&G::WornItemC, -1, 66},
        {&G::WornActionA, -2, 20},     {&G::WornActionB, -2, 20},    {&G::WornActionC, -2, 20},
        {&G::ActionCode, 0, 20},       {&G::DiceSetRow, 0, 1},       {&G::World, 1, 5},
        {&G::CurrentWorld, 1, 10},     {&G::AltWorld, 1, 10},        {&G::PoisonStackCount, 0, 999},
        {&G::PoisonStrength, 0, 9999}, {&G::BurnTurns, 0, 99},
    };
    const GameStateData fresh;
    for (const auto& [value, least, most] : ranges) {
        if (GameState.*value < least || GameState.*value > most) GameState.*value = fresh.*value;
    }
    InPlay.hero.armedPlace = 0; // not paid for yet
    InPlay.hero.className = HeroClassNames[InPlay.hero.heroClass];
    Progress.voicePitch = HeroVoicePitches[InPlay.hero.heroClass];
    InPlay.hero.cell = {std::clamp(InPlay.hero.cell.x, 0, InPlay.level.width - 1),
                        std::clamp(InPlay.hero.cell.y, 0, InPlay.level.height - 1)};
}
