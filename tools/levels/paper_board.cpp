#include "paper_board.h"

#include "data/state/game_state.h"
#include "data/state/level_data.h"
#include "rules/cells/choices.h"
#include "rules/cells/things.h"
#include "rules/fight/dice_turn.h"
#include "rules/fight/fight.h"
#include "rules/fight/plain_turn.h"
#include "rules/hero/deeds.h"
#include "rules/hero/energy_skills.h"
#include "rules/hero/growth.h"
#include "rules/hero/hero_strength.h"
#include "rules/hero/run_reset.h"
#include "rules/hero/shop.h"
#include "rules/hero/skill_tree.h"
#include "rules/monsters/monster_list.h"
#include "rules/monsters/monster_placement.h"
#include "rules/monsters/monster_states.h"

PaperBoard::PaperBoard(const std::string& levelText, const RuleSet& rules) : rules(rules) {
    GameState.Mode = rules.Mode;
    GameState.BoardKind = rules.BoardKind;
    LevelData.OpenFromText(levelText);
    LevelData.ResetCellFlags();
    if (rules.MonstersMove) MonsterPlacement::Place(rules.NineBandOffset);
    ResetHeroForRun(rules);
    LevelData.BuildBalanceTables();
    LevelData.StartLevelStats();
    RecomputeHero(rules);
    for (int column = 0; column < GameState.BoardWidth - 1; ++column) {
        for (int row = 0; row < GameState.BoardHeight - 1; ++row) {
            if (ParseCell({column, row}).Kind == CellKinds::Hero) GameState.HeroCell = {column, row};
        }
    }
    cells.Begin();
    if (rules.MonstersMove) {
        MonsterList::AddAll(cells);
        MonsterList::PromoteRandom(cells);
    }
    OpenAround(cells, GameState.HeroCell);
}

void PaperBoard::Act(GridPoint neighbour) {
    const CellRecord there = ParseCell(neighbour);
    if (there.Kind == CellKinds::Item && IsTalker(there.Value[1])) talker = neighbour;
    if (GameState.Fight.On) return Fight();
    if (DeedAt(rules, neighbour) == Deed::Fight) {
        if (BeginFight(cells, neighbour)) Fight();
        return;
    }
    GoAtOnce(cells, {GameState.HeroCell, neighbour});
    if (rules.MonstersMove) LetMonstersAct();
}

// Who is attacked fights it out.
void PaperBoard::LetMonstersAct() {
    MonsterStates::Advance(cells, false);
    const int engager = MonsterStates::FindEngager(cells);
    if (engager == -1 || GameState.Health <= 0 || !BeginFight(cells, cells.monsters[engager].Cell)) return;
    while (GameState.Fight.On && GameState.Health > 0) Fight();
}

void PaperBoard::FightWithDice() {
    std::optional<Victory> victory = PrepareThrow(cells).victory;
    if (!victory && GameState.Fight.On && GameState.Health > 0)
        victory = ExchangeBlows(cells, DrawSides()).victory;
    if (!victory) return;
    won = won || victory->endsBoard;
    Grow();
}

void PaperBoard::Grow() {
    while (GameState.Experience >= GameState.ExperienceNeeded) {
        GameState.ExtraAttackGrowth = true;
        RaiseLevel(rules);
    }
}

void PaperBoard::Fight() {
    if (rules.DiceFights) return FightWithDice();
    if (FightPlainly(cells).strike && GameState.Fight.On) Fight();
}

void PaperBoard::Press(int skill) {
    if (PressSkill(rules, skill) != SkillPress::Armed || skill != StrikeSkill || !GameState.Fight.On) return;
    StrikeWithSkill(cells);
    if (GameState.Fight.On) Fight();
}

bool PaperBoard::IsWon() const {
    return won || (GameState.Foe.IsBoss && GameState.Foe.Health <= 0);
}

void PaperBoard::Drink() {
    ::Drink(Potion::Health);
}

void PaperBoard::Choose(int option) {
    TakeOffer(cells, talker, option);
}

void PaperBoard::BuyUpgrade(int upgrade) {
    ::BuyUpgrade(rules, static_cast<Upgrade>(upgrade));
}

void PaperBoard::BuyPotion() {
    Buy(Potion::Health);
}

void PaperBoard::Learn() {
    LearnSkill(rules, 4 * GameState.HeroClass + 2);
}

void PaperBoard::BuyCure() {
    ::BuyCure(rules);
}
