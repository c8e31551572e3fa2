#include "data/tables/unlock_rules.h"

#include "data/state/player_progress.h"
#include "data/tables/account_limits.h"
#include "data/tables/board_tables.h"

#include <algorithm>

using namespace Courses;

const Array<UnlockRule, 7> UnlockRules = {{
    {Puzzles, 16, 4, nullptr, "panels/unlock-hero-5"},
    {Journey, 3, -1, &PlayerProgress::puzzlesOpen, "panels/unlock-notice-1"},
    {Journey, 4, -1, &PlayerProgress::questOpen, "panels/unlock-notice-2"},
    {Journey, 16, 1, nullptr, "panels/unlock-hero-2"},
    {Journey, 31, 2, nullptr, "panels/unlock-hero-3"},
    {Journey, 47, 3, nullptr, "panels/unlock-hero-4"},
    {Journey, JourneyLevels, -1, &PlayerProgress::hardCourseOpen, nullptr},
}};

bool UnlockRule::Comes() const {
    return MayPlay(course, level) && (hero == -1 || MayPlayAs(hero));
}

void UnlockRule::Open() const {
    if (hero != -1)
        Progress.heroesUnlocked[hero] = true;
    else
        Progress.*board = true;
}

void OpenWhatIsReached() {
    for (const UnlockRule& rule : UnlockRules) {
        if (rule.IsReached()) rule.Open();
    }
    for (int set = 0; set < BoardTables::HeroDice.Count(); ++set) {
        if (BoardTables::HeroDice[set].IsUnlocked()) Progress.ownedDice[set] = set;
    }
    // A player who has played puzzle boards keeps them, even if his file has lost that they are open.
    if (Progress.levelsReached[Courses::Puzzles] > 1 || Progress.levelsLastPlayed[Courses::Puzzles] != 0)
        Progress.puzzlesOpen = true;
}

bool IsHeroOpen(int heroClass) {
    return heroClass == 0 || (Progress.heroesUnlocked[heroClass] && MayPlayAs(heroClass));
}

bool IsHardCourseOpen() {
    return Progress.hardCourseOpen && MayPlay(HardJourney);
}

bool OwnsDice(int diceSet) {
    return diceSet == 0 || Progress.ownedDice[diceSet] != 0;
}

bool HasReward(int course, int level) {
    if (UnlockRuleAt(course, level)) return true;
    for (int set = 0; set < BoardTables::HeroDice.Count(); ++set) {
        const DiceSet& dice = BoardTables::HeroDice[set];
        if (dice.unlockCourse == course && dice.unlockLevel == level && !OwnsDice(set)) return true;
    }
    return false;
}

const UnlockRule* UnlockRuleAt(int course, int level) {
    const auto found = std::find_if(UnlockRules.begin(), UnlockRules.end(), [&](const UnlockRule& rule) {
        return rule.course == course && rule.level == level && rule.Comes();
    });
    return found != UnlockRules.end() ? &*found : nullptr;
}
