#include "hud/panel/monster_status.h"

#include "data/state/in_play.h"
#include "data/state/kinds.h"
#include "data/tables/monster_catalogue.h"
#include "engine/base/text.h"
#include "engine/objects/prefab.h"
#include "hud/info_card.h"
#include "hud/monster_words.h"
#include "hud/panel/monster_card.h"
#include "hud/panel/status_panel.h"
#include "rules/fight/foe_strength.h"
#include "rules/turn/turn.h"
#include "ui/fitting_text.h"
#include "ui/gauge.h"
#include "ui/scene_parts.h"

using namespace MonsterKinds;

void MonsterStatus::Show(const Foe& foe) {
    const Ref<GameObject> shown = panel.inspector.Show(Resources::Load<Prefab>("widgets/monster-card"));
    card = shown->GetComponent<MonsterCard>();
    if (foe.isBoss || IsOfBossKind(InPlay, foe)) {
        const char* badge = foe.isBoss ? "widgets/boss-badge" : "widgets/boosted-badge";
        panel.Place(Resources::Load<Prefab>(badge), card->badgeAnchor);
    }
    const Ref<InfoCard> info = shown->GetComponent<InfoCard>();
    info->picture->SetSprite(Resources::Load<SpriteAsset>(PictureOf(foe, HasHorns(InPlay))));
    WriteWithin(122, info->title, NameOf(foe)); // the level stands beside it
    const bool isEasy = foe.kind == Rat && InPlay.hero.bonuses.knowsRats;
    Write(info->labels[0], isEasy ? "Easy for you: defence -20%" : WordsAbout(InPlay, foe));
    Write(card->levelLabel, "Level " + ToText(foe.level));
    ShowStrength(foe);
}

void MonsterStatus::Refresh() {
    RecomputeFoe(InPlay, InPlay.foe);
    if (!card) return;
    ShowStrength(InPlay.foe);
    ::Show(card->gameObject->GetComponent<InfoCard>()->warning, BlowCouldKillHero(InPlay, InPlay.foe.cell));
}

void MonsterStatus::ShowStrength(const Foe& foe) {
    Gauge::Show(card->healthBar, card->healthLabel, static_cast<float>(foe.health),
                static_cast<float>(foe.healthMax));
    const FightSteps& dice = InPlay.fight.steps;
    card->attack.Show(static_cast<float>(foe.attackBase), foe.attackBonus + dice.monsterAttack,
                      static_cast<float>(foe.attack));
    card->defence.Show(static_cast<float>(foe.defenceBase), foe.defenceBonus + dice.monsterDefence,
                       static_cast<float>(foe.defence));
}
