#include "hud/panel/skill_panel.h"

#include "data/state/in_play.h"
#include "engine/drawing/label.h"
#include "engine/objects/class_table.h"
#include "engine/objects/prefab.h"
#include "engine/objects/scene.h"
#include "hud/bag/bag_panel.h"
#include "hud/panel/status_panel.h"
#include "hud/shop_offer.h"
#include "rules/hero/prices.h"
#include "rules/hero/skill_tree.h"
#include "ui/scene_parts.h"

MODULE(SkillPanel).field("emblemAnchor", &SkillPanel::emblemAnchor);

static void AddBagButton(const Ref<GameObject>& page) {
    if (BagPanel::Instance) BagPanel::Instance->AddButton(page, "OpenOverSkills");
}

static Ref<KitTextLabel> LabelOf(const Ref<GameObject>& page, const char* button, const char* name) {
    return page->transform.FindChild(button)->transform.FindChild(name)->GetComponent<KitTextLabel>();
}

static void AddWords(const Ref<GameObject>& page, const char* button, const std::string& more) {
    const Ref<KitTextLabel> words = LabelOf(page, button, "Words");
    Write(words, words->GetText() + "\n" + more);
}

// True if the hero gets something for his skill points now, besides the way to the next skill. The tent sells
// all the same: an offer only says that it does nothing.
static bool IsWorthBuying(const std::function<Sale(Game&)>& buy) {
    Game trial = InPlay;
    Earn(trial, Currency::SkillPoints, PriceOf(Ware::SecondSkill));
    buy(trial);
    trial.hero.skillPoints = InPlay.hero.skillPoints;
    trial.hero.skillTier = InPlay.hero.skillTier;
    return trial.hero != InPlay.hero;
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
    const int skill = 4 * InPlay.hero.heroClass + first;
    if (TakesSecondAway(InPlay, skill))
        AddWords(page, "SkillButton1", LabelOf(page, "SkillButton2", "Title")->GetText() + " is lost");
    for (const auto& [button, learned] : {std::pair("SkillButton1", skill), {"SkillButton2", skill + 1}}) {
        const auto learn = [learned](Game& game) { return LearnSkill(game, learned); };
        if (!CanLearn(InPlay, learned) || IsWorthBuying(learn)) continue;
        const bool opensNext = learned == skill && !HasLearned(InPlay, skill + 1);
        AddWords(page, button, opensNext ? "Known. Opens the next" : "You know this already");
    }
    if (!IsWorthBuying(BuyCure)) AddWords(page, "SkillCureButton", "You need none now");
}

void SkillPanel::ShowEmblem() {
    DestroyNow(emblem);
    if (InPlay.hero.skillTier > 0) {
        constexpr const char* skills[] = {"a-1-", "a-2-", "b-1-", "b-2-"};
        const std::string skill = skills[InPlay.hero.skillTier - 1] + InPlay.hero.ClassName();
        emblem = panel.Place(Resources::Load<Prefab>("hud/skill-tree-emblem-" + skill), emblemAnchor);
    }
}
