#include "hud/panel/skill_panel.h"

#include "data/state/in_play.h"
#include "engine/drawing/label.h"
#include "engine/objects/class_table.h"
#include "engine/objects/prefab.h"
#include "engine/objects/scene.h"
#include "hud/bag/bag_panel.h"
#include "hud/panel/status_panel.h"
#include "hud/shop_offer.h"
#include "rules/hero/skill_tree.h"
#include "ui/scene_parts.h"

MODULE(SkillPanel).field("emblemAnchor", &SkillPanel::emblemAnchor);

static void AddBagButton(const Ref<GameObject>& page) {
    if (BagPanel::Instance) BagPanel::Instance->AddButton(page, "OpenOverSkills");
}

static void WarnOfLoss(const Ref<GameObject>& page) {
    const auto label = [&](const char* button, const char* name) {
        return page->transform.FindChild(button)->transform.FindChild(name)->GetComponent<KitTextLabel>();
    };
    const Ref<KitTextLabel> words = label("SkillButton1", "Words");
    Write(words, words->GetText() + "\n" + label("SkillButton2", "Title")->GetText() + " is lost");
}

void SkillPanel::Open() {
    if (InPlay.hero.skillTree == 0) {
        AddBagButton(
            panel.OpenPanel(Resources::Load<Prefab>("panels/skill-shop-front-" + InPlay.hero.ClassName())));
        return;
    }
    const auto stateOf = [](int place) {
        using enum ShopOffer::State;
        return CanLearn(InPlay, place) ? Open : InPlay.hero.skillsTaken[place] ? Taken : Locked;
    };
    const int first = 2 * (InPlay.hero.skillTree - 1);
    const Ref<GameObject> page = panel.OpenPanel(Resources::Load<Prefab>(
        (InPlay.hero.skillTree == 1 ? "panels/skill-shop-tree-a-" : "panels/skill-shop-tree-b-") +
        InPlay.hero.ClassName()));
    AddBagButton(page);
    ShopOffer::ShowAll(page, {stateOf(first), stateOf(first + 1)});
    if (TakesSecondAway(InPlay, 4 * InPlay.hero.heroClass + first)) WarnOfLoss(page);
}

void SkillPanel::ShowEmblem() {
    DestroyNow(emblem);
    if (InPlay.hero.skillTier > 0) {
        constexpr const char* skills[] = {"a-1-", "a-2-", "b-1-", "b-2-"};
        const std::string skill = skills[InPlay.hero.skillTier - 1] + InPlay.hero.ClassName();
        emblem = panel.Place(Resources::Load<Prefab>("hud/skill-tree-emblem-" + skill), emblemAnchor);
    }
}
