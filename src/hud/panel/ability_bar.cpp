#include "hud/panel/ability_bar.h"

#include "data/state/in_play.h"
#include "engine/base/text.h"
#include "engine/drawing/sprite.h"
#include "engine/motion/tween.h"
#include "engine/objects/class_table.h"
#include "engine/objects/prefab.h"
#include "engine/objects/scene.h"
#include "hud/panel/status_panel.h"
#include "rules/hero/energy_skills.h"
#include "ui/scene_parts.h"

MODULE(AbilityBar).field("anchors", &AbilityBar::anchors).field("armedMarkers", &AbilityBar::armedMarkers);

namespace {

constexpr int skillCount = 3;

// Books on the board show which skill they teach next.
constexpr const char* books[] = {"skill", "skill-2", "skill-3", "skill-more"};

} // namespace

void AbilityBar::ShowLearned() {
    const int skill = InPlay.hero.energySkills - 1;
    if (skill >= skillCount || pictures[skill]) {
        const bool helps = panel.hooks->rules.strikeGrowsWithAbilities;
        return panel.TellNews("hud/all-learned-notice", helps ? "Your Strike grows" : "You know all skills");
    }
    ShowPicture(skill);
    RefreshIcons();
    panel.After(0.8f, [] {
        for (const Ref<GameObject>& book : FindObjectsWithTag("AbilityPickup")) {
            Tweens::PunchScale(book, {0.2f, 0.2f, 0}, 0.5f);
        }
    });
    panel.After(1.3f, [this] { SetPickupLook(); });
}

void AbilityBar::SetPickupLook() {
    const int last = panel.hooks->rules.countsPastThree ? skillCount : skillCount - 1;
    const char* look = books[std::min(InPlay.hero.energySkills, last)];
    for (const Ref<GameObject>& book : FindObjectsWithTag("AbilityPickup")) {
        Ref<KitSprite> sprite = book->GetComponent<KitSprite>();
        sprite->SetSpriteId(sprite->GetSpriteIdByName(look));
    }
}

void AbilityBar::ShowPicture(int skill) {
    pictures[skill] =
        panel.Place(Resources::Load<Prefab>("hud/skill-picture-" + ToText(skill + 1)), anchors[skill]);
}

void AbilityBar::Rebuild() {
    for (int skill = 0; skill < std::min(InPlay.hero.energySkills, skillCount); ++skill) ShowPicture(skill);
    if (InPlay.hero.energySkills > 0) SetPickupLook();
    if (InPlay.hero.breakArmed) Arm(BreakSkill);
    if (InPlay.hero.strikeArmed) Arm(StrikeSkill);
}

void AbilityBar::RefreshIcons() {
    for (int skill = 0; skill < skillCount; ++skill) {
        const int cost = EnergyFor(InPlay, skill);
        // An armed skill is already paid for, and disarming it returns the energy.
        const bool armed = skill != CureSkill && IsArmed(InPlay, skill);
        const bool dim = !armed && InPlay.hero.energy < static_cast<float>(cost);
        if (pictures[skill]) pictures[skill]->GetComponent<KitSprite>()->SetColor({1, 1, 1, dim ? 0.5f : 1});
    }
}

void AbilityBar::Arm(int skill) {
    Show(armedMarkers[skill], true);
    RefreshIcons();
    ShowUse(skill);
}

void AbilityBar::Disarm(int skill) {
    Show(armedMarkers[skill], false);
    RefreshIcons();
    Destroy(effects[skill]);
}

void AbilityBar::ShowUse(int skill) {
    DestroyNow(effects[skill]);
    effects[skill] = panel.Place(Resources::Load<Prefab>("hud/skill-used-effect"), anchors[skill]);
}

void AbilityBar::ShowCure() {
    if (!pictures[CureSkill]) return; // bought by a hero who doesn't know the skill
    ShowUse(CureSkill);
    Destroy(effects[CureSkill], 1.6f);
}
