#include "hud/panel/potion_row.h"

#include "audio/audio_kit.h"
#include "data/state/in_play.h"
#include "engine/base/text.h"
#include "engine/drawing/sprite.h"
#include "engine/objects/class_table.h"
#include "engine/objects/prefab.h"
#include "engine/objects/scene.h"
#include "hud/digit_sprites.h"
#include "hud/panel/status_panel.h"
#include "ui/scene_parts.h"

#include <algorithm>

MODULE(PotionRow)
    .field("anchor", &PotionRow::anchor)
    .field("countSprite", &PotionRow::countSprite)
    .field("fullMarker", &PotionRow::fullMarker);

namespace {

constexpr int mostDrawn = 3; // more potions are counted by a number

// How one kind of potion looks and sounds.
struct PotionLook {
    const char* sound;
    const char *pictures, *effect; // prefabs; pictures: for one, two, and three or more potions
};
constexpr PotionLook looks[] = {{"potion-health", "hud/heal-potions-", "effects/heal-potion-effect"},
                                {"potion-energy", "hud/energy-potions-", "effects/energy-potion-effect"}};

const PotionLook& LookOf(Potion potion) {
    return looks[static_cast<int>(potion)];
}

} // namespace

void PotionRow::Show(int drunk) {
    Rebuild();
    if (drunk == 0) return;
    const bool heals = potion == Potion::Health;
    AudioKit::Play(LookOf(potion).sound);
    panel.hooks->ShowEffectOnHero(LookOf(potion).effect);
    panel.hooks->ShowAmountOverHero(drunk, heals ? BoardHooks::Amount::Health : BoardHooks::Amount::Energy);
    if (heals)
        panel.popups.ShowHeroHeal(drunk);
    else
        panel.popups.ShowEnergyGain(drunk);
}

void PotionRow::Rebuild() {
    const int count = CountOf(InPlay, potion);
    DestroyNow(picture);
    picture = nullptr;
    if (count > 0) {
        const std::string prefab = LookOf(potion).pictures + ToText(std::min(count, mostDrawn));
        picture = panel.Place(Resources::Load<Prefab>(prefab), anchor);
    }
    DigitSprites::ShowCount(countSprite, count > mostDrawn ? count : 0);
    ::Show(fullMarker, count >= MostPotions);
}
