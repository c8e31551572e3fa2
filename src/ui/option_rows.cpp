#include "ui/option_rows.h"

#include "audio/audio_kit.h"
#include "data/state/player_settings.h"
#include "engine/drawing/sprite.h"
#include "engine/objects/class_table.h"
#include "engine/objects/scene.h"
#include "save/progress_store.h"
#include "ui/scene_parts.h"

#include <algorithm>

COMPONENT(OptionRows).field("upTo", &OptionRows::upTo).field("otherWalls", &OptionRows::otherWalls);
COMPONENT(OptionRow)
    .message("Switch", &OptionRow::Switch)
    .message("Slide", &OptionRow::Slide)
    .message("ChooseNext", &OptionRow::ChooseNext)
    .message("TakeSlider", &OptionRow::TakeSlider)
    .message("Louder", &OptionRow::Louder);

void OptionRows::Awake() {
    constexpr const char* prefabs[] = {"widgets/option-switch", "widgets/option-slider",
                                       "widgets/option-choice"}; // by the kind of value
    for (const PlayerOption& option : PlayerOptions()) {
        if (option.about > upTo) continue;
        Ref<GameObject> row = Instantiate(Resources::Load<Prefab>(prefabs[option.value.index()]));
        row->transform.SetParent(gameObject);
        row->transform.SetLocalPosition({});
        row->GetComponent<OptionRow>()->Present(option, otherWalls);
    }
}

void OptionRow::Present(const PlayerOption& shown, const SceneCall& changed) {
    option = &shown;
    otherWalls = changed;
    gameObject->SetName(std::string(option->name) + "Row");
    const Ref<GameObject> words = gameObject->transform.FindChild("Text");
    words->SetName(std::string(option->name) + "Words");
    Write(words->GetComponent<KitTextLabel>(), option->text);
    control = gameObject->transform.FindChild("Control");
    control->SetName(option->name);
    OnEnable();
}

void OptionRow::OnEnable() {
    if (option) std::visit([this](auto member) { ShowValue(Settings.*member); }, option->value);
}

void OptionRow::ShowValue(bool on) {
    control->GetComponent<KitUiItem>()->SetOn(on);
}

void OptionRow::ShowValue(float volume) {
    control->GetComponent<KitSlider>()->SetValue(volume);
}

void OptionRow::ShowValue(int choice) {
    const PlayerOption::Choice& chosen = option->choices[PlaceOf(choice)];
    Write(gameObject->transform.FindChild("Chosen")->GetComponent<KitTextLabel>(), chosen.text);
    control->GetComponent<KitSprite>()->SetSpriteAndCollection("menu", chosen.picture);
}

// Stored settings may be out of range.
std::size_t OptionRow::PlaceOf(int choice) const {
    return std::min(static_cast<std::size_t>(std::max(choice, 0)), option->choices.size() - 1);
}

void OptionRow::Slide(float volume) {
    if (volume == Setting<float>()) return; // the slider shows it
    Setting<float>() = volume;
    AudioKit::TakePlayersVolumes();
    if (&Setting<float>() == &Settings.soundVolume) AudioKit::Play("click"); // to hear how loud that is
}

void OptionRow::ChooseNext() {
    AudioKit::Play("select");
    if (std::holds_alternative<bool PlayerSettings::*>(option->value)) {
        Switch(!Setting<bool>());
    } else {
        Setting<int>() = static_cast<int>((PlaceOf(Setting<int>()) + 1) % option->choices.size());
        if (&Setting<int>() == &Settings.tileScheme) otherWalls.Send();
    }
    OnEnable();
    ProgressStore::SaveProgress();
}

void OptionRow::TakeSlider() {
    control->GetComponent<KitSlider>()->Focus();
}

void OptionRow::Louder(int steps) {
    control->GetComponent<KitSlider>()->SetValue(Setting<float>() + 0.1f * static_cast<float>(steps));
}
