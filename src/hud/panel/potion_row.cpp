#include "hud/panel/potion_row.h"

#include "audio/audio_kit.h"
#include "data/prefabs/asset_catalog.h"
#include "data/prefabs/prefab_slots.h"
#include "data/state/game_state.h"
#include "data/state/level_data.h"
#include "engine/base/text.h"
#include "engine/drawing/sprite.h"
#include "engine/objects/class_table.h"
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

constexpr int mostPotions = 20, mostPictured = 3;

// What one kind of potion is made of.
struct Recipe {
    int GameStateData::*count;
    float GameStateData::*value;
    float GameStateData::*maximum;
    Array<int, 10> LevelDataRecord::*amounts; // by world
    const char *sound, *pictures;
    int picture, secondPicture; // of HudSlots
    int effect;                 // of EffectSlots
};
constexpr Recipe recipes[] = {
    {&GameStateData::HealPotionCount, &GameStateData::Health, &GameStateData::HealthMax,
     &LevelDataRecord::HealPotionAmount, "potion-health", "heal-potions-", HudSlots::HealPotions,
     HudSlots::HealPotionsSecond, EffectSlots::HealPotionEffect},
    {&GameStateData::EnergyPotionCount, &GameStateData::Energy, &GameStateData::EnergyMax,
     &LevelDataRecord::EnergyPotionAmount, "potion-energy", "energy-potions-", HudSlots::EnergyPotions,
     HudSlots::EnergyPotionsSecond, EffectSlots::EnergyPotionEffect},
};

const Recipe& RecipeOf(PotionRow::Kind kind) {
    return recipes[static_cast<int>(kind)];
}

} // namespace

void PotionRow::Add() {
    int& count = GameState.*RecipeOf(kind).count;
    if (count < mostPotions) {
        ++count;
        Rebuild();
    } else if (panel.hooks->rules.DrinksAtLimit) {
        panel.hooks->ShowAmountOverHero(Drink(), kind == Kind::Heal ? BoardHooks::Amount::Health
                                                                    : BoardHooks::Amount::Energy);
    }
}

int PotionRow::Use() {
    --(GameState.*RecipeOf(kind).count);
    Rebuild();
    return Drink();
}

// In the heat of a fight most of it is spilt.
int PotionRow::Drink() {
    const Recipe& recipe = RecipeOf(kind);
    AudioKit::Play(recipe.sound);
    panel.hooks->ShowEffectOnHero(recipe.effect);
    int amount = (LevelData.*recipe.amounts)[GameState.CurrentWorld - 1];
    if (GameState.Fight.On) amount = PercentUp(static_cast<float>(amount), 20);
    float& value = GameState.*recipe.value;
    value = std::min(value + static_cast<float>(amount), GameState.*recipe.maximum);
    if (kind == Kind::Heal)
        panel.popups.ShowHeroHeal(amount);
    else
        panel.popups.ShowEnergyGain(amount);
    panel.hero.Refresh();
    return amount;
}

void PotionRow::Rebuild() {
    const Recipe& recipe = RecipeOf(kind);
    const int count = GameState.*recipe.count;
    for (Ref<GameObject>* object : {&picture, &secondPicture, &stack}) {
        DestroyNow(*object);
        *object = nullptr;
    }
    if (count > 0) {
        picture = panel.Place(AssetCatalog.HudPrefabs[recipe.picture], anchor);
        Ref<KitSprite> potions = picture->GetComponent<KitSprite>();
        const std::string name = recipe.pictures + ToText(std::min(count, mostPictured));
        potions->SetSpriteId(potions->GetSpriteIdByName(name));
        secondPicture = panel.Place(AssetCatalog.HudPrefabs[recipe.secondPicture], secondAnchor);
    }
    if (count > mostPictured) {
        stack = panel.Place(AssetCatalog.HudPrefabs[HudSlots::PotionCount], anchor);
        DigitSprites::ShowCount(stack->GetComponent<KitSprite>(), count);
    }
    DigitSprites::ShowCount(countSprite, count);
    Show(fullMarker, count >= mostPotions);
}
