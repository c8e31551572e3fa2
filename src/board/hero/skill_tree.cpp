#include "board/hero/skill_tree.h"

#include "audio/audio_kit.h"
#include "board/board.h"
#include "data/state/in_play.h"
#include "engine/input/input.h"
#include "engine/objects/class_table.h"
#include "hud/panel/status_panel.h"
#include "rules/hero/skill_tree.h"
#include "ui/panels.h"

MODULE(SkillTree)
    .message("ChooseTree", &SkillTree::ChooseTree)
    .message("Learn", &SkillTree::Learn)
    .message("BuyCure", &SkillTree::BuyCure);

// These skills sound like a blessing, the others like a transformation.
static bool BlessesHero(int skill) {
    return skill == Skills::MoreHealth || skill == Skills::WarriorsBlood || skill == Skills::RangersBlood;
}

void SkillTree::ChooseTree(int tree) {
    AudioKit::Play(tree == 1 ? "blessing" : "transform");
    ChooseSkillTree(InPlay, tree);
    Panels::Close();
    StatusPanel::Instance->skills.Open();
    // Players press a path twice, as they do at a new level. The second press must not buy anything here.
    Input::SomethingOpened(true);
}

void SkillTree::Learn(int skill) {
    StatusPanel& panel = *StatusPanel::Instance;
    const bool resisted = InPlay.hero.resistsPoison;
    const int before = InPlay.hero.skillTier;
    const bool isNew = !HasLearned(InPlay, skill);
    const bool isFirst = skill % 2 == 0; // refused only if the latest skill of the hero is of the same branch
    const char* whyNot =
        isFirst || before == skill % 4 + 1 ? "You already know that" : "Learn the skill above it first";
    if (!panel.hero.Accept(LearnSkill(InPlay, skill), Currency::SkillPoints, whyNot)) return;
    AudioKit::Play(BlessesHero(skill) ? "blessing" : "transform");
    if (InPlay.hero.resistsPoison && !resisted) ShowCure();
    panel.skills.ShowEmblem();
    const bool isOtherPath = before > 0 && (before - 1) / 2 != (InPlay.hero.skillTier - 1) / 2;
    if (isOtherPath && isNew) panel.TellNews("hud/other-path-notice"); // the emblem shows only the new path
    board.Refresh();
    Panels::Dismiss();
}

void SkillTree::BuyCure() {
    if (!StatusPanel::Instance->hero.Accept(::BuyCure(InPlay), Currency::SkillPoints)) return;
    AudioKit::Play("blessing");
    AudioKit::Play("action-ready");
    ShowCure();
    StatusPanel::Instance->abilities.ShowCure();
    board.Refresh();
    Panels::Dismiss();
}

void SkillTree::ShowCure() {
    board.mover.ShowEffect("effects/cure-effect");
}
