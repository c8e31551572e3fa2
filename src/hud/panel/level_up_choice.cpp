#include "hud/panel/level_up_choice.h"

#include "audio/audio_kit.h"
#include "data/state/in_play.h"
#include "engine/base/text.h"
#include "engine/objects/class_table.h"
#include "engine/objects/prefab.h"
#include "hud/panel/status_panel.h"
#include "rules/hero/growth.h"
#include "ui/chosen_mark.h"
#include "ui/key_cursor.h"
#include "ui/panels.h"
#include "ui/scene_parts.h"

MODULE(LevelUpChoice).message("Select", &LevelUpChoice::Select);

namespace {

constexpr int choices = 4;

// In quarters.
std::string Plus(float gain) {
    constexpr const char* parts[] = {"", "¼", "½", "¾"};
    const int quarters = RoundToInt(gain * 4);
    if (quarters <= 0) return "+0"; // worn gear can take all of it
    return "+" + (quarters < 4 ? "" : ToText(quarters / 4)) + parts[quarters % 4];
}

} // namespace

bool LevelUpChoice::IsDue() const {
    return !panel.hooks->rules.immediateLevelUp && InPlay.hero.health > 0 && IsLevelDue(InPlay);
}

void LevelUpChoice::Offer() {
    if (!IsDue() || Panels::AnyOpen()) return;
    AudioKit::Play("level-choice");
    selected = 0;
    page = Panels::Open({.pages = {Resources::Load<Prefab>("panels/level-up")},
                         .at = panel.overlayAnchor,
                         .place = {0, 0, -4},
                         .buttonTarget = panel.gameObject,
                         .stays = true});
    Show();
}

void LevelUpChoice::Show() {
    for (int choice = 1; choice <= choices; ++choice) {
        const Ref<GameObject> card = page->transform.FindChild("Choice" + ToText(choice));
        const LevelGains gains = GainsAtOnce(InPlay, static_cast<Growth>(choice));
        const float values[choices] = {gains.health, gains.energy, gains.attack, gains.defence};
        for (int i = 0; i < choices; ++i) {
            Write(card->transform.FindChild("Gain" + ToText(i + 1))->GetComponent<KitTextLabel>(),
                  Plus(values[i]));
        }
        MarkChosen(card, choice == selected);
    }
    Write(page->transform.FindChild("Words")->GetComponent<KitTextLabel>(),
          selected == 0 ? "All values grow. Which should grow most?" : "Press it again to choose it");
}

void LevelUpChoice::Select(int choice) {
    if (choice == selected) return Confirm();
    AudioKit::Play("click");
    selected = choice;
    Show();
    KeyCursor::FollowTo(page->transform.FindChild("Choice" + ToText(choice)));
}

void LevelUpChoice::Confirm() {
    AudioKit::Play("level-up");
    Panels::Close();
    GrowMostIn(InPlay, static_cast<Growth>(selected));
    panel.hooks->ShowEffectOnHero("effects/level-up-effect");
    panel.hooks->ShowPopupOverHero("popups/level-up");
    panel.hero.RefreshLevel();
    panel.hero.Refresh();
    Offer(); // there may be enough experience for two levels
}
