#include "hud/panel/skill_panel.h"

#include "data/state/in_play.h"
#include "engine/objects/class_table.h"
#include "engine/objects/prefab.h"
#include "engine/objects/scene.h"
#include "hud/bag/bag_panel.h"
#include "hud/panel/status_panel.h"
#include "hud/shop_offer.h"

MODULE(SkillPanel).field("emblemAnchor", &SkillPanel::emblemAnchor);

static void AddBagButton(const Ref<GameObject>& page) {
    if (BagPanel::Instance) BagPanel::Instance->AddButton(page, "OpenOverSkills");
}

void SkillPanel::Open() {
    if (InPlay.hero.skillTree == 0) {
        AddBagButton(
            panel.OpenPanel(Resources::Load<Prefab>("panels/skill-shop-front-" + InPlay.hero.ClassName())));
        return;
    }
    // Each tree has two skills; the second follows the first.
    const int first = 2 * (InPlay.hero.skillTree - 1);
    const bool knowsFirst = InPlay.hero.skillsTaken[first], knowsBoth = InPlay.hero.skillsTaken[first + 1];
    using enum ShopOffer::State;
    const Ref<GameObject> page = panel.OpenPanel(Resources::Load<Prefab>(
        (InPlay.hero.skillTree == 1 ? "panels/skill-shop-tree-a-" : "panels/skill-shop-tree-b-") +
        InPlay.hero.ClassName()));
    AddBagButton(page);
    ShopOffer::ShowAll(page, {knowsFirst ? Taken : Open, knowsBoth ? Taken : knowsFirst ? Open : Locked});
}

void SkillPanel::ShowEmblem() {
    DestroyNow(emblem);
    if (InPlay.hero.skillTier > 0) {
        constexpr const char* skills[] = {"a-1-", "a-2-", "b-1-", "b-2-"};
        const std::string skill = skills[InPlay.hero.skillTier - 1] + InPlay.hero.ClassName();
        emblem = panel.Place(Resources::Load<Prefab>("hud/skill-tree-emblem-" + skill), emblemAnchor);
    }
}
