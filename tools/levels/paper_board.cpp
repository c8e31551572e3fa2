#include "paper_board.h"

#include "data/state/game_state.h"
#include "data/state/level_data.h"
#include "rules/cells/choices.h"
#include "rules/cells/things.h"
#include "rules/fight/fight.h"
#include "rules/fight/plain_turn.h"
#include "rules/hero/deeds.h"
#include "rules/hero/energy_skills.h"
#include "rules/hero/hero_strength.h"
#include "rules/hero/run_reset.h"
#include "rules/hero/shop.h"
#include "rules/hero/skill_tree.h"

PaperBoard::PaperBoard(const std::string& levelText) {
    GameState.Mode = PuzzleRules.Mode;
    GameState.BoardKind = PuzzleRules.BoardKind;
    LevelData.OpenFromText(levelText);
    LevelData.ResetCellFlags();
    ResetHeroForRun(PuzzleRules);
    LevelData.BuildBalanceTables();
    LevelData.StartLevelStats();
    RecomputeHero(PuzzleRules);
    for (int column = 0; column < GameState.BoardWidth - 1; ++column) {
        for (int row = 0; row < GameState.BoardHeight - 1; ++row) {
            if (ParseCell({column, row}).Kind == CellKinds::Hero) GameState.HeroCell = {column, row};
        }
    }
    cells.Begin();
    OpenAround(cells, GameState.HeroCell);
}

void PaperBoard::Act(GridPoint neighbour) {
    const CellRecord there = ParseCell(neighbour);
    if (there.Kind == CellKinds::Item && IsTalker(there.Value[1])) talker = neighbour;
    if (!GameState.Fight.On && DeedAt(PuzzleRules, neighbour) != Deed::Fight)
        return GoAtOnce(cells, {GameState.HeroCell, neighbour});
    if (GameState.Fight.On || BeginFight(cells, neighbour)) Fight();
}

void PaperBoard::Fight() {
    if (FightPlainly(cells).strike && GameState.Fight.On) Fight();
}

void PaperBoard::Press(int skill) {
    if (PressSkill(PuzzleRules, skill) != SkillPress::Armed || skill != StrikeSkill || !GameState.Fight.On)
        return;
    StrikeWithSkill(cells);
    if (GameState.Fight.On) Fight();
}

bool PaperBoard::IsWon() const {
    return GameState.Foe.IsBoss && GameState.Foe.Health <= 0;
}

void PaperBoard::Drink() {
    ::Drink(Potion::Health);
}

void PaperBoard::Choose(int option) {
    TakeOffer(cells, talker, option);
}

void PaperBoard::BuyUpgrade(int upgrade) {
    ::BuyUpgrade(PuzzleRules, static_cast<Upgrade>(upgrade));
}

void PaperBoard::BuyPotion() {
    Buy(Potion::Health);
}

void PaperBoard::Learn() {
    LearnSkill(PuzzleRules, 4 * GameState.HeroClass + 2);
}

void PaperBoard::BuyCure() {
    ::BuyCure(PuzzleRules);
}
