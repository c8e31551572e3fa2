#include "paper_board.h"

#include "board/cells/cell_rewards.h"
#include "data/levels/choice_records.h"
#include "data/state/game_state.h"
#include "data/state/kinds.h"
#include "data/state/level_data.h"
#include "engine/base/maths.h"
#include "engine/base/text.h"
#include "rules/fight/blows.h"
#include "rules/hero/ailments.h"
#include "rules/hero/danger.h"
#include "rules/hero/hero_strength.h"
#include "rules/hero/run_reset.h"

#include <utility>

namespace {

using namespace ItemKinds;
using namespace MonsterKinds;
constexpr int mostMoney = 999;

void Refresh() {
    GameState.Attack = WithBonus(GameState.AttackBase, GameState.AttackBonus, false);
    GameState.Defence = WithBonus(GameState.DefenceBase, GameState.DefenceBonus, false);
}

void ChangeAttack(int steps) {
    GameState.AttackBonus += steps;
    Refresh();
}

void Heal(int amount) {
    GameState.Health = std::min(GameState.Health + static_cast<float>(amount), GameState.HealthMax);
}

void LiftAilments() {
    ChangeAttack(GameState.WeakenCount * StepsOfWeakening());
    GameState.WeakenCount = 0;
    CurePoison();
}

void TakePoison(int strength) {
    GameState.Poisoned = true;
    GameState.PoisonStrength = std::max(GameState.PoisonStrength, strength);
    ++GameState.PoisonStackCount;
    GameState.PoisonTurns = GameState.PoisonDuration;
}

void Weaken() {
    ++GameState.WeakenCount;
    ChangeAttack(-StepsOfWeakening());
}

// What poison and fire take in one turn.
int TickAilments() {
    int loss = 0;
    if (GameState.Poisoned) {
        const int dose = GameState.PoisonStackCount * GameState.PoisonStrength;
        if (GameState.PoisonTurns > 0)
            loss += GameState.HeroResistsPoison ? PercentUp(static_cast<float>(dose), 50) : dose;
        if (--GameState.PoisonTurns <= 0) CurePoison();
    }
    if (GameState.BurnTurns > 0) {
        --GameState.BurnTurns;
        loss += BurnLoss(false);
    }
    return loss;
}

void Engage(const CellRecord& monster) {
    const int kind = monster.Value[1], level = monster.Value[2];
    int attackSteps = -GameState.MonsterAttackMalus, defenceSteps = 0;
    if (level >= GameState.BossLevel) {
        attackSteps += 2;
        defenceSteps += 2;
    }
    const int favour = GameState.KindOneAdvantage == 1 ? 2 : -2;
    if (kind == EasyPrey) defenceSteps -= favour;
    if (kind == Armoured) defenceSteps += favour;
    const auto with = [](int base, int steps) {
        return std::max(CeilToInt(static_cast<float>(base) + static_cast<float>(base * steps) / 10), 0);
    };
    GameState.Foe.Kind = kind;
    GameState.Foe.LocalLevel = level;
    GameState.Foe.Level = level + 20 * (GameState.World - 1);
    GameState.Foe.Health = LevelData.MonsterHealthTable[kind][level - 1];
    GameState.Foe.Attack = with(LevelData.MonsterAttackTable[kind][level - 1], attackSteps);
    GameState.Foe.Defence = with(LevelData.MonsterDefenceTable[kind][level - 1], defenceSteps);
}

int FocusSteps(int kind) {
    if (kind == Cursing && GameState.FocusOnKind5) return 2;
    return (kind == Venomous && GameState.FocusOnKind4) || (kind == EasyPrey && GameState.FocusOnKind1);
}

void TakeOpeningEffects() {
    const int kind = GameState.Foe.Kind;
    if (kind == Cursing || kind == Dreadful) Weaken();
    if (kind == Burning) GameState.BurnTurns = 4;
    if (kind == Venomous || kind == Dreadful) {
        const int tier = LevelData.LevelTier[GameState.Foe.LocalLevel];
        TakePoison(LevelData.PoisonStrengthTable[3 * (GameState.World - 1) + tier - 1]);
    }
}

void BeginFight(const CellRecord& monster) {
    Engage(monster);
    ChangeAttack(FocusSteps(GameState.Foe.Kind));
}

// Who reaches far strikes alone while the monster comes near.
void ExchangeBlows(int exchange) {
    GameState.Health -= static_cast<float>(TickAilments());
    if (GameState.Health <= 0) return;
    const int reach = LevelData.HeroReach[GameState.HeroClass];
    if (exchange < reach) {
        GameState.Foe.Health -= BlowOnMonster(0);
        return;
    }
    const int drained = GameState.Foe.Kind == Draining ? GameState.Foe.Level : 0;
    const int blow = BlowOnHero() + drained;
    GameState.Health -= static_cast<float>(blow);
    if (GameState.Health <= 0) return;
    if (exchange == reach) TakeOpeningEffects();
    GameState.Foe.Health += drained - BlowOnMonster(blow);
}

bool PayStrike() {
    const auto cost = static_cast<float>(LevelData.SkillCost[GameState.World - 1][2]);
    if (GameState.AbilityTier < 3 || GameState.Energy < cost) return false;
    GameState.Energy -= cost;
    return true;
}

bool LevelsUpBy(int monsterLevel) {
    return GameState.Experience + PuzzleRules.ExperiencePerLevel * monsterLevel >= GameState.ExperienceNeeded;
}

void TakeReward() {
    const int kinds = GameState.Foe.Kind == Cursing ? 2 : 1;
    GameState.Coins += PuzzleRules.CoinReward * (GameState.HeroClass == 4 ? 2 : 1);
    GameState.SkillPoints += PuzzleRules.SkillPointReward * kinds * (GameState.HeroClass == 2 ? 2 : 1);
    GameState.Coins = std::min(GameState.Coins, mostMoney);
    const bool levelUp = LevelsUpBy(GameState.Foe.Level);
    GameState.Experience += PuzzleRules.ExperiencePerLevel * GameState.Foe.Level;
    if (!levelUp) return;
    ++GameState.HeroLevel;
    GameState.Experience -= GameState.ExperienceNeeded;
    GameState.ExperienceNeeded = 30 * GameState.HeroLevel;
    LevelData.ApplyLevelStats();
    Refresh();
}

// One of the two offers of a talking figure.
struct Offer {
    int price, summons;
    std::string reward;
};
Offer OfferOf(const CellRecord& figure, int option) {
    const int kind = figure.Value[1];
    const std::vector<std::string> record = ChoiceRecord(kind, figure.Value[2]);
    const std::size_t fields = kind < 30 ? 2 : 3, reward = (option == 1 ? 0 : fields) + fields;
    int amount = 0;
    if (kind >= 30) TryParseInt(record[reward - 1], amount);
    return {kind == 32 ? 0 : amount, kind == 32 ? amount : 0, record[reward]};
}

// The values that a fight changes, put back at the end.
class Trial {
public:
    ~Trial() {
        for (std::size_t i = 0; i < std::size(numbers); ++i) GameState.*numbers[i] = keptNumbers[i];
        for (std::size_t i = 0; i < std::size(amounts); ++i) GameState.*amounts[i] = keptAmounts[i];
        GameState.Poisoned = poisoned;
        GameState.Foe = foe;
    }

private:
    using G = GameStateData;
    static constexpr int G::*numbers[] = {&G::PoisonStackCount, &G::PoisonTurns, &G::PoisonStrength,
                                          &G::BurnTurns,        &G::WeakenCount, &G::AttackBonus};
    static constexpr float G::*amounts[] = {&G::Health, &G::Energy, &G::Attack, &G::Defence};
    int keptNumbers[std::size(numbers)];
    float keptAmounts[std::size(amounts)];
    bool poisoned = GameState.Poisoned;
    Foe foe = GameState.Foe;

public:
    Trial() {
        for (std::size_t i = 0; i < std::size(numbers); ++i) keptNumbers[i] = GameState.*numbers[i];
        for (std::size_t i = 0; i < std::size(amounts); ++i) keptAmounts[i] = GameState.*amounts[i];
    }
};

} // namespace

PaperBoard::Forecast PaperBoard::Foresee(const CellRecord& monster, float health, bool strikes) {
    const Trial trial;
    GameState.Health = health;
    const int weakenings = GameState.WeakenCount;
    BeginFight(monster);
    for (int exchange = 0; GameState.Foe.Health > 0 && GameState.Health > 0; ++exchange) {
        if (strikes && PayStrike()) GameState.Foe.Health -= StrikeOnMonster(PuzzleRules);
        if (GameState.Foe.Health > 0) ExchangeBlows(exchange);
        if (exchange == 200) GameState.Health = 0; // neither can hurt the other
    }
    const int dose = GameState.Poisoned ? GameState.PoisonStackCount * GameState.PoisonStrength : 0;
    const int later = dose * GameState.PoisonTurns + GameState.BurnTurns * BurnLoss(false);
    return {GameState.Health, static_cast<float>(later), GameState.WeakenCount - weakenings,
            LevelsUpBy(GameState.Foe.Level)};
}

PaperBoard::PaperBoard(const std::string& levelText) {
    GameState.Mode = PuzzleRules.Mode;
    GameState.BoardKind = PuzzleRules.BoardKind;
    LevelData.OpenFromText(levelText);
    LevelData.ResetCellFlags();
    ResetHeroForRun(PuzzleRules);
    LevelData.BuildBalanceTables();
    LevelData.StartLevelStats();
    Refresh();
    for (int column = 0; column < GameState.BoardWidth; ++column) {
        for (int row = 0; row < GameState.BoardHeight; ++row) {
            if (ParseCell({column, row}).Kind != CellKinds::Hero) continue;
            GameState.HeroCell.x = column;
            GameState.HeroCell.y = row;
        }
    }
    RevealAround(GameState.HeroCell);
}

void PaperBoard::RevealAround(GridPoint cell) {
    for (int column = cell.x - 1; column <= cell.x + 1; ++column) {
        for (int row = cell.y - 1; row <= cell.y + 1; ++row) {
            if (!LevelData.CellCovered[column][row]) continue;
            LevelData.CellCovered[column][row] = false;
            Heal(LevelData.RevealHeal[GameState.World - 1]);
        }
    }
}

void PaperBoard::StepOnto(GridPoint cell) {
    const GridPoint from = GameState.HeroCell;
    if (!KeepsText(ParseCell(from))) LevelData.CellText[from.x][from.y] = CellTextOf(CellKinds::Free);
    GameState.HeroCell.x = cell.x;
    GameState.HeroCell.y = cell.y;
    RevealAround(cell);
}

void PaperBoard::Free(GridPoint cell) {
    LevelData.CellText[cell.x][cell.y] = CellTextOf(CellKinds::Free);
}

void PaperBoard::Act(GridPoint cell) {
    const CellRecord record = ParseCell(cell);
    if (record.Kind == CellKinds::Monster) {
        foe = cell;
        return Fight(std::exchange(GameState.OneShotArmed, false));
    }
    if (record.Kind == CellKinds::Item && record.Value[1] >= FirstTalker && record.Value[1] <= LastTalker) {
        talker = cell;
        return;
    }
    GameState.Health -= static_cast<float>(TickAilments());
    if (LevelData.CellTerrain[cell.x][cell.y] == Terrains::Water) GameState.BurnTurns = 0;
    if (LevelData.CellTerrain[cell.x][cell.y] == Terrains::BurningGround) {
        GameState.BurnTurns = 4;
        GameState.Health -= static_cast<float>(BurnLoss(true));
    }
    if (LevelData.CellSolid[cell.x][cell.y]) {
        LevelData.CellSolid[cell.x][cell.y] = false;
        if (std::exchange(GameState.BreakAbilityArmed, false)) return;
        GameState.Health -= static_cast<float>(BreakLoss());
    }
    if (record.Kind == CellKinds::Item)
        Enter(cell, record);
    else
        StepOnto(cell);
}

void PaperBoard::Enter(GridPoint cell, const CellRecord& item) {
    const int kind = item.Value[1], world = GameState.World - 1;
    if (kind >= FirstDoor && kind <= LastKey) {
        int& keys = GameState.KeyCounts[(kind - FirstDoor) / 2];
        const bool door = (kind - FirstDoor) % 2 == 0;
        if (door && keys == 0) return;
        keys += door ? -1 : 1;
    }
    switch (kind) {
    case Ability: GameState.AbilityTier = std::min(GameState.AbilityTier + 1, 3); break;
    case HealPotion: GameState.HealPotionCount = std::min(GameState.HealPotionCount + 1, 20); break;
    case EnergyPotion: GameState.EnergyPotionCount = std::min(GameState.EnergyPotionCount + 1, 20); break;
    case Strength: ChangeAttack(1); break;
    case Armour: ++GameState.DefenceBonus; break;
    case Coins: GameState.Coins = std::min(GameState.Coins + 80, mostMoney); break;
    case Curse: Weaken(); break;
    case Spikes: GameState.Health -= static_cast<float>(LevelData.SpikeDamage[world]); break;
    case Poison: {
        const int strength = LevelData.PoisonStrengthTable[3 * world];
        if (strength > GameState.PoisonStrength)
            GameState.Health -= static_cast<float>(LevelData.PoisonTrapDamage[world]);
        TakePoison(strength);
        break;
    }
    case FireSource:
        LevelData.CellTerrain[cell.x][cell.y] = Terrains::BurningGround;
        LevelData.CellText[cell.x][cell.y] = CellTextOf(CellKinds::Terrain, {Terrains::BurningGround});
        GameState.BurnTurns = 3;
        GameState.Health -= static_cast<float>(BurnLoss(true) + BurnLoss(false));
        break;
    default: break;
    }
    Refresh();
    if (kind <= LastKey && (kind < 6 || kind > 7)) Free(cell);
    StepOnto(cell);
    if (kind < FirstPortal || kind > LastPortal) return;
    const int partner = ((kind - FirstPortal) ^ 1) + FirstPortal;
    for (int column = 1; column < GameState.BoardWidth - 1; ++column) {
        for (int row = 1; row < GameState.BoardHeight - 1; ++row) {
            const CellRecord other = ParseCell({column, row});
            if (other.Kind == CellKinds::Item && other.Value[1] == partner) return StepOnto({column, row});
        }
    }
}

// One exchange of blows, after the strike if that is ready.
void PaperBoard::Fight(bool strikes) {
    if (exchanges == 0) BeginFight(ParseCell(foe));
    if (strikes) GameState.Foe.Health -= StrikeOnMonster(PuzzleRules);
    if (GameState.Foe.Health > 0) ExchangeBlows(exchanges);
    ++exchanges;
    if (GameState.Foe.Health > 0 || GameState.Health <= 0) return;

    exchanges = 0;
    ChangeAttack(-FocusSteps(GameState.Foe.Kind));
    TakeReward();
    Free(foe);
    for (const bool heals : {GameState.VictoryHealFromGear, GameState.VictoryHealFromSkill}) {
        if (heals) Heal(PercentUp(GameState.HealthMax, 20));
    }
    won = GameState.Foe.LocalLevel >= GameState.BossLevel;
}

void PaperBoard::Drink() {
    if (GameState.HealPotionCount == 0) return;
    --GameState.HealPotionCount;
    Heal(LevelData.HealPotionAmount[GameState.World - 1]);
}

void PaperBoard::Press(int skill) {
    if (skill == 2) {
        if (!PayStrike()) return;
        GameState.OneShotArmed = exchanges == 0;
        if (exchanges > 0) Fight(true);
        return;
    }
    const auto cost = static_cast<float>(LevelData.SkillCost[GameState.World - 1][skill]);
    if (skill >= GameState.AbilityTier || GameState.Energy < cost) return;
    GameState.Energy -= cost;
    if (skill == 0)
        GameState.BreakAbilityArmed = true;
    else
        LiftAilments();
}

void PaperBoard::Choose(int option) {
    const CellRecord figure = ParseCell(talker);
    const Offer offer = OfferOf(figure, option);
    if (GameState.Coins < offer.price) return;
    GameState.Coins -= offer.price;
    Free(talker);
    std::string& cell = LevelData.CellText[talker.x][talker.y];
    if (offer.summons > 0) {
        const CellRecord monster = CellRewards::MonsterOf(ChoiceLook(figure.Value[1], figure.Value[2]));
        const int level = Clamp(offer.summons - 20 * (GameState.World - 1), 1, 20);
        cell = CellTextOf(CellKinds::Monster, {monster.Value[1], level, monster.Value[3]});
    } else if (CellRewards::IsReward(offer.reward)) {
        cell = offer.reward;
    }
}

void PaperBoard::BuyPotion() {
    if (GameState.Coins < 50) return;
    GameState.Coins -= 50;
    ++GameState.HealPotionCount;
}

void PaperBoard::Learn() {
    if (GameState.SkillPoints < 50 || GameState.SkillTier != 0) return;
    GameState.SkillPoints -= 50;
    GameState.SkillTier = 3;
    switch (GameState.HeroClass) {
    case 1: GameState.FocusOnKind1 = true; break;
    case 2:
        GameState.VictoryHealFromSkill = true;
        GameState.Health = GameState.HealthMax;
        break;
    case 3: ChangeAttack(1); break;
    default: GameState.MonsterAttackMalus = 1; break;
    }
}

void PaperBoard::BuyCure() {
    if (GameState.SkillPoints < 40) return;
    GameState.SkillPoints -= 40;
    LiftAilments();
}

void PaperBoard::BuyUpgrade(int upgrade) {
    bool& bought = upgrade == 0   ? GameState.GearABought
                   : upgrade == 1 ? GameState.GearBBought
                                  : GameState.GearCBought;
    if (GameState.Coins < 70 || bought) return;
    GameState.Coins -= 70;
    bought = true;
    if (upgrade == 0) ++GameState.AttackBonus;
    if (upgrade == 1 || upgrade == 2) ++GameState.DefenceBonus;
    Refresh();
}
