#include "seasoned_player.h"

#include "data/state/in_play.h"
#include "data/state/kinds.h"
#include "data/state/player_progress.h"
#include "data/tables/board_tables.h"
#include "data/tables/flasks_and_scrolls.h"
#include "data/tables/new_game.h"
#include "data/tables/unlock_rules.h"
#include "rules/fight/die_faces.h"

namespace {

// The average effect of both dice on blows, in percent.
float WorthOf(const DiceSet& dice) {
    constexpr int stepPercent = 10, healPercent = 30, lastWordPercent = 10;
    float worth = 0;
    for (int first = 0; first < 6; ++first) {
        for (int second = 0; second < 6; ++second) {
            const FaceEffects effects = EffectsOf({BoardTables::DieFacesA[dice.faceRowA][first],
                                                   BoardTables::DieFacesB[dice.faceRowB][second],
                                                   {},
                                                   {}},
                                                  MonsterKinds::Person);
            worth += static_cast<float>(effects.dealtPercent - effects.takenPercent +
                                        stepPercent * (effects.steps.heroAttack + effects.steps.heroDefence) +
                                        healPercent * effects.heroHeals +
                                        lastWordPercent * effects.heroHasLastWord);
        }
    }
    return worth;
}

} // namespace

int BestDice(int heroClass) {
    int best = 0;
    for (int set = 0; set < BoardTables::HeroDice.Count(); ++set) {
        const DiceSet& dice = BoardTables::HeroDice[set];
        const bool his = dice.heroClass == -1 || dice.heroClass == heroClass;
        if (his && OwnsDice(set) && WorthOf(dice) > WorthOf(BoardTables::HeroDice[best])) best = set;
    }
    return best;
}

void ComeTo(int level, int heroClass, bool hard) {
    constexpr int knowsFlasks = 10, knowsScrolls = 30; // levels from which on the hero knows them
    BeginNewGame();
    InPlay.hard = hard;
    Progress.levelsReached[Courses::Journey] = hard ? JourneyLevels + 1 : level;
    if (hard) Progress.levelsReached[Courses::HardJourney] = level;
    OpenWhatIsReached();
    for (int set = 0; set < BoardTables::HeroDice.Count(); ++set) {
        if (BoardTables::HeroDice[set].IsUnlocked()) Progress.ownedDice[set] = set;
    }
    InPlay.hero.heroClass = heroClass;
    InPlay.hero.dice = BestDice(heroClass);
    for (const int place : {0, 1}) Progress.loadout[place][heroClass] = InPlay.hero.dice;
    InPlay.run.knownFlasks = List<bool>(FlaskKinds, hard || level >= knowsFlasks);
    InPlay.run.knownScrolls = List<bool>(ScrollKinds, hard || level >= knowsScrolls);
}

bool IsOpenBy(int level, int heroClass) {
    constexpr int puzzles = 0, puzzlesOpen = 4; // the course, and the journey level that opens it
    if (level == 0) return true;
    for (const UnlockRule& rule : UnlockRules) {
        if (rule.hero == heroClass) return level > (rule.course == puzzles ? puzzlesOpen - 1 : rule.level);
    }
    return true;
}
