#include "data/tables/new_game.h"

#include "data/state/hero_looks.h"
#include "data/state/kept_boards.h"
#include "data/state/stories_told.h"
#include "data/tables/board_tables.h"

#include <algorithm>

void BeginNewGame() {
    const GameStateData fresh;

    // The hero, and his dice: two sets that everybody has.
    GameState.HeroClass = 0;
    GameState.HeroClassName = HeroClassNames[0];
    GameState.HeroVoiceSuffix = GameState.HeroClass0FirstLook ? FigureSuffixA : FigureSuffixB;
    GameState.VoicePitch = HeroVoicePitches[0];
    GameState.HeroNames = fresh.HeroNames;
    GameState.HeroesUnlocked = {true, false, false, false, false};
    GameState.OwnedLoadoutItems = List<int>(BoardTables::HeroDice.Count());
    GameState.OwnedLoadoutItems[1] = 1;
    GameState.OwnedLoadoutItems[2] = 2;
    for (int set = 0; set <= 2; ++set) GameState.NewLoadoutItems[set] = true;
    for (int hero = 0; hero < 5; ++hero) {
        GameState.HeroLoadout[0][hero] = 0;
        GameState.HeroLoadout[1][hero] = 1;
    }

    // The courses. A chapter that was left would open by LevelsLastPlayed.
    for (int course = 0; course < 4; ++course) GameState.LevelsReached[course] = 1;
    GameState.LevelsLastPlayed = fresh.LevelsLastPlayed;
    StoriesTold = List<int>(StoriesTold.size());
    GameState.HardModeOn = GameState.HardModeUnlocked = false;
    GameState.Mode1Unlocked = GameState.Mode3Unlocked = false;
    GameState.FirstVisitFlags = {true, true, true, true};
    GameState.RunRecordsNormal = GameState.RunRecordsHard = {};
    GameState.LastOpenCampaign = 0;

    // What was kept of boards, shared levels and the bag.
    for (BoardRecord& board : GameState.Boards) board.SaveExists = false;
    GameState.SavedListTexts = fresh.SavedListTexts;
    GameState.SavedListNames = fresh.SavedListNames;
    GameState.SavedListSizes = fresh.SavedListSizes;
    GameState.SavedListKinds = fresh.SavedListKinds;
    GameState.SavedListIds = fresh.SavedListIds;
    GameState.SavedListPreviews = fresh.SavedListPreviews;
    GameState.BagTextsNormal = GameState.BagTextsHard = fresh.BagTextsNormal;
    GameState.BagFullNormal = GameState.BagFullHard = fresh.BagFullNormal;
    GameState.ItemsFoundNormal = GameState.ItemsFoundHard = fresh.ItemsFoundNormal;
}

static void MendKeptBoards() {
    for (int list = 0; list < GameState.SavedListTexts.Count(); ++list) {
        std::size_t count = MostKeptBoards;
        ForEachPartOfKept(list, [&](const auto& part) { count = std::min(count, part.size()); });
        ForEachPartOfKept(list, [&](auto& part) { part.resize(count); });
        for (int& size : GameState.SavedListSizes[list]) size = std::clamp(size, 1, 3);
        for (int& world : GameState.SavedListKinds[list]) world = std::clamp(world, 1, 5);
    }
}

void MendProgress() {
    const GameStateData fresh;
    if (GameState.HeroClass < 0 || GameState.HeroClass >= 5) GameState.HeroClass = 0;
    const int longest[] = {GameState.Boards[Modes::Puzzle].CourseLevelCount,
                           GameState.Boards[Modes::Journey].CourseLevelCount,
                           GameState.Boards[Modes::Journey].CourseLevelCount};
    for (int course = 0; course < 3; ++course) {
        int& reached = GameState.LevelsReached[course];
        int& lastPlayed = GameState.LevelsLastPlayed[course];
        reached = std::clamp(reached, 1, longest[course] + 1);
        if (lastPlayed < 0 || lastPlayed > longest[course]) lastPlayed = 0;
    }
    for (int row = 0; row < 2; ++row) {
        for (int& dice : GameState.HeroLoadout[row]) {
            if (dice < -1 || dice >= BoardTables::HeroDice.Count()) dice = row;
        }
    }
    MendKeptBoards();
    if (!(GameState.SoundVolume >= 0 && GameState.SoundVolume <= 1))
        GameState.SoundVolume = fresh.SoundVolume;
    if (!(GameState.MusicVolume >= 0 && GameState.MusicVolume <= 1))
        GameState.MusicVolume = fresh.MusicVolume;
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
    GameState.ArmedPlace = 0; // not paid for yet
    GameState.HeroClassName = HeroClassNames[GameState.HeroClass];
    GameState.VoicePitch = HeroVoicePitches[GameState.HeroClass];
    GameState.HeroCell = {std::clamp(GameState.HeroCell.x, 0, GameState.BoardWidth - 1),
                          std::clamp(GameState.HeroCell.y, 0, GameState.BoardHeight - 1)};
}
