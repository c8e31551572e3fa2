#include "hud/panel/monster_status.h"

#include "data/prefabs/asset_catalog.h"
#include "data/prefabs/prefab_paths.h"
#include "data/prefabs/prefab_slots.h"
#include "data/state/game_state.h"
#include "data/state/kinds.h"
#include "data/tables/monster_catalogue.h"
#include "engine/base/text.h"
#include "engine/objects/game_object.h"
#include "hud/info_card.h"
#include "hud/monster_words.h"
#include "hud/panel/monster_card.h"
#include "hud/panel/status_panel.h"
#include "rules/fight/foe_strength.h"
#include "ui/gauge.h"
#include "ui/scene_parts.h"

namespace {

using namespace MonsterKinds;
constexpr int people = 16;

Ref<Prefab> PictureOf(const RuleSet& rules, const Foe& foe) {
    if (foe.kind == Person)
        return AssetCatalog
            .MonsterPicturePrefabs[PictureSlots::FirstSpecial + Clamp(foe.person, 1, people) - 1];
    if (!rules.monsterFormula)
        return AssetCatalog.MonsterPicturePrefabs[PictureSlots::FirstKind + 3 * foe.kind + foe.grade - 1];
    return LoadPrefab("monster-pictures/world-" + ToText(foe.world) + "-monster-" + ToText(foe.kind + 1) +
                      "-" + ToText(foe.kind < 8 ? foe.grade : 1) + PathEndings::Hard(InPlay));
}

} // namespace

void MonsterStatus::Show(const Foe& foe) {
    const RuleSet& rules = panel.hooks->rules;
    const Ref<GameObject> picture = panel.inspector.Show(PictureOf(rules, foe));
    card = picture->GetComponent<MonsterCard>();
    if (foe.isBoss || IsOfBossKind(InPlay, foe)) {
        panel.Place(AssetCatalog.MonsterPicturePrefabs[foe.isBoss ? PictureSlots::BossBadge
                                                                  : PictureSlots::BoostedBadge],
                    card->badgeAnchor);
    }
    if (foe.kind != Person) Write(card->nameLabel, KindOfMonster(foe.kind).Name(foe.world, foe.grade));
    const bool isEasy = foe.kind == Rat && InPlay.hero.gifts.knowsRats;
    Write(picture->GetComponent<InfoCard>()->labels[0],
          isEasy ? "Easy for you: defence -20%" : WordsAbout(InPlay, foe));
    Write(card->levelLabel, "Level " + ToText(foe.level));
    ShowStrength(foe);
}

void MonsterStatus::Refresh() {
    RecomputeFoe(InPlay, InPlay.foe);
    if (card) ShowStrength(InPlay.foe);
}

void MonsterStatus::ShowStrength(const Foe& foe) {
    const auto health = static_cast<float>(std::max(foe.health, 0));
    const auto maximum = static_cast<float>(foe.healthMax);
    Write(card->healthLabel, ToText(health) + " / " + ToText(maximum));
    Gauge::Show(card->healthBar, health, maximum);
    const FightSteps& dice = InPlay.fight.steps;
    card->attack.Show(static_cast<float>(foe.attackBase), foe.attackBonus + dice.monsterAttack,
                      static_cast<float>(foe.attack));
    card->defence.Show(static_cast<float>(foe.defenceBase), foe.defenceBonus + dice.monsterDefence,
                       static_cast<float>(foe.defence));
}
