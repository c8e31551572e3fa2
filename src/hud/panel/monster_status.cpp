#include "hud/panel/monster_status.h"

#include "data/prefabs/asset_catalog.h"
#include "data/prefabs/prefab_paths.h"
#include "data/state/cell.h"
#include "data/state/game_state.h"
#include "data/state/kinds.h"
#include "data/state/level_data.h"
#include "engine/base/text.h"
#include "engine/objects/game_object.h"
#include "hud/info_card.h"
#include "hud/panel/monster_card.h"
#include "hud/panel/status_panel.h"
#include "ui/gauge.h"
#include "ui/scene_parts.h"

namespace {

using namespace MonsterKinds;
constexpr int bossBadge = 0, boostedBadge = 31, firstPerson = 32; // of AssetCatalog.MonsterPicturePrefabs
// Levels of other players may ask for more.
constexpr int tableLevels = 20, people = 16;

int WithSteps(int base, int steps, bool awayFromZero) {
    const float value = static_cast<float>(base) + static_cast<float>(base * steps) / 10;
    return std::max(steps > 0 || !awayFromZero ? CeilToInt(value) : FloorToInt(value), 0);
}

} // namespace

MonsterStrength StrengthOfMonster(const RuleSet& rules, int kind, int level, int grade) {
    const float percent = GameState.HardModeOn ? rules.MonsterGradePercentHard : rules.MonsterGradePercent;
    const auto graded = [&](int value) {
        return CeilToInt(static_cast<float>(value) + static_cast<float>((grade - 1) * value) * percent / 100);
    };
    if (!rules.MonsterFormula) {
        const int entry = Clamp(level, 1, tableLevels) - 1;
        return {graded(LevelData.MonsterHealthTable[kind][entry]),
                graded(LevelData.MonsterAttackTable[kind][entry]),
                graded(LevelData.MonsterDefenceTable[kind][entry])};
    }
    const auto grown = [&](int common, int weight) {
        const float value = static_cast<float>(common + weight) * static_cast<float>(level + 1) / 2;
        return graded(CeilToInt(value / static_cast<float>(LevelDataRecord::StrengthDivisor(rules.Mode))));
    };
    return {grown(9, LevelData.MonsterHealthWeight[kind]), grown(5, LevelData.MonsterAttackWeight[kind]),
            grown(2, LevelData.MonsterDefenceWeight[kind])};
}

void MonsterStatus::Engage(GridPoint cell) {
    if (!Measure(cell)) return;
    engaged = true;
    Show();
}

void MonsterStatus::Inspect(GridPoint cell) {
    if (Measure(cell)) Show();
}

bool MonsterStatus::Measure(GridPoint cell) {
    BoardHooks& board = *panel.hooks;
    const CellRecord there = ParseCell(cell);
    entry = board.cells.MonsterAt(cell);
    if (there.Kind != CellKinds::Monster || (!entry && board.rules.MonstersMove)) return false;

    GameState.Foe.Cell.x = cell.x;
    GameState.Foe.Cell.y = cell.y;
    GameState.Foe.Kind = there.Value[1];
    variant = there.Value[3];
    if (board.rules.MonsterFormula) {
        GameState.Foe.LocalLevel = entry->LocalLevel;
        GameState.Foe.Level = entry->Level;
        GameState.Foe.Grade = tier = entry->Grade;
        GameState.Foe.StatGrade = entry->StatGrade;
    } else {
        GameState.Foe.LocalLevel = there.Value[2];
        GameState.Foe.Level = there.Value[2] + 20 * (GameState.World - 1);
        GameState.Foe.Grade = tier = LevelData.LevelTier[there.Value[2]];
        GameState.Foe.StatGrade = tier + 3 * (GameState.World - 1);
    }
    const MonsterStrength strength =
        StrengthOfMonster(board.rules, GameState.Foe.Kind,
                          board.rules.MonsterFormula ? GameState.Foe.Level : GameState.Foe.LocalLevel,
                          board.rules.MonsterFormula ? GameState.Foe.StatGrade : tier);
    GameState.Foe.HealthMax = strength.health;
    GameState.Foe.Health = entry && entry->Health != -1 ? entry->Health : strength.health;
    GameState.Foe.AttackBase = strength.attack;
    GameState.Foe.DefenceBase = strength.defence;
    return true;
}

// Bonus steps of 10 percent.
void MonsterStatus::CountSteps(bool boss, bool boosted) {
    const int common = boss ? 2 : boosted ? 1 : 0;
    GameState.Foe.AttackBonus = common - GameState.MonsterAttackMalus;
    GameState.Foe.DefenceBonus = common - GameState.MonsterDefenceMalus;
    const int favour = GameState.KindOneAdvantage == 1 ? 2 : -2;
    if (GameState.Foe.Kind == EasyPrey) GameState.Foe.DefenceBonus -= favour;
    if (GameState.Foe.Kind == Armoured) GameState.Foe.DefenceBonus += favour;
}

void MonsterStatus::Show() {
    const int kind = GameState.Foe.Kind;
    const std::string path = "monster-pictures/world-" + ToText(entry ? entry->World : 1) + "-monster-" +
                             ToText(kind + 1) + "-" + ToText(kind < 8 ? tier : 1) + PathEndings::Hard();
    const int slot = kind == Person ? firstPerson + Clamp(variant, 1, people) - 1 : 3 * kind + tier;
    const Ref<GameObject> picture = panel.inspector.Show(panel.hooks->rules.MonsterFormula && kind != Person
                                                             ? LoadPrefab(path)
                                                             : AssetCatalog.MonsterPicturePrefabs[slot]);
    card = picture->GetComponent<MonsterCard>();

    const bool boss = entry && panel.hooks->rules.MonsterFormula
                          ? entry->Boss
                          : GameState.Foe.LocalLevel >= GameState.BossLevel;
    const bool boosted =
        !boss && kind == GameState.BossKind && GameState.HardModeOn && panel.hooks->rules.MonstersMove;
    if (boss || boosted) {
        panel.Place(AssetCatalog.MonsterPicturePrefabs[boss ? bossBadge : boostedBadge], card->badgeAnchor);
    }
    CountSteps(boss, boosted);

    const int world = Clamp(entry ? entry->World : GameState.World, 1, 4);
    if (kind != Person) Write(card->nameLabel, AssetCatalog.MonsterNames[world - 1][kind][tier - 1]);
    Write(card->levelLabel, "Level " + ToText(GameState.Foe.Level));
    const int poison = LevelData.PoisonStrengthTable[tier + 3 * (GameState.CurrentWorld - 1) - 1];
    if (kind == Draining || kind == Venomous) {
        picture->GetComponent<InfoCard>()->Fill({kind == Draining ? GameState.Foe.Level : poison});
    }
    Refresh();
}

void MonsterStatus::Refresh() {
    const FightSteps dice = panel.hooks->StepsOfFight();
    const bool awayFromZero = panel.hooks->rules.RoundBonusUp;
    const int attackSteps = GameState.Foe.AttackBonus + dice.monsterAttack;
    const int defenceSteps = GameState.Foe.DefenceBonus + dice.monsterDefence;
    GameState.Foe.Attack = WithSteps(GameState.Foe.AttackBase, attackSteps, awayFromZero);
    GameState.Foe.Defence = WithSteps(GameState.Foe.DefenceBase, defenceSteps, awayFromZero);
    if (!card) return;

    const auto health = static_cast<float>(std::max(GameState.Foe.Health, 0));
    const auto maximum = static_cast<float>(GameState.Foe.HealthMax);
    Write(card->healthLabel, ToText(health) + " / " + ToText(maximum));
    Gauge::Show(card->healthBar, health, maximum);
    card->attack.Show(static_cast<float>(GameState.Foe.AttackBase), attackSteps,
                      static_cast<float>(GameState.Foe.Attack));
    card->defence.Show(static_cast<float>(GameState.Foe.DefenceBase), defenceSteps,
                       static_cast<float>(GameState.Foe.Defence));
}
