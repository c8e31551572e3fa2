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

MODULE(PotionRow)
    .field("anchor", &PotionRow::anchor)
    .field("secondAnchor", &PotionRow::secondAnchor)
    .field("countSprite", &PotionRow::countSprite)
    .field("fullMarker", &PotionRow::fullMarker);

namespace {

constexpr int mostPictured = 3;

// How one kind of potion looks and sounds.
struct PotionLook {
    const char *sound, *pictures;
    const char *picture, *secondPicture, *effect; // prefabs
};
constexpr PotionLook looks[] = {{"potion-health", "heal-potions-", "hud/heal-potions",
                                 "hud/heal-potions-second", "effects/heal-potion-effect"},
                                {"potion-energy", "energy-potions-", "hud/energy-potions",
                                 "hud/energy-potions-second", "effects/energy-potion-effect"}};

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
    const PotionLook& look = LookOf(potion);
    const int count = CountOf(InPlay, potion);
    for (Ref<GameObject>* object : {&picture, &secondPicture, &stack}) {
        DestroyNow(*object);
        *object = nullptr;
    }
    if (count > 0) {
        picture = panel.Place(Resources::Load<Prefab>(look.picture), anchor);
        Ref<KitSprite> potions = picture->GetComponent<KitSprite>();
        const std::string name = look.pictures + ToText(std::min(count, mostPictured));
        potions->SetSpriteId(potions->GetSpriteIdByName(name));
        secondPicture = panel.Place(Resources::Load<Prefab>(look.secondPicture), secondAnchor);
    }
    if (count > mostPictured) {
        stack = panel.Place(Resources::Load<Prefab>("hud/potion-count"), anchor);
        DigitSprites::ShowCount(stack->GetComponent<KitSprite>(), count);
    }
    DigitSprites::ShowCount(countSprite, count);
    ::Show(fullMarker, count >= MostPotions);
}
