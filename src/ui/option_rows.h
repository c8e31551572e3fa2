// The rows of an options panel, one for each of the player's options that the screen can show.
#pragma once

#include "data/state/player_settings.h"
#include "data/tables/player_options.h"
#include "engine/controls/widgets.h"

class OptionRows : public Component {
public:
    // Set by scenes.
    OptionAbout upTo = OptionAbout::Dice; // leaves out the options about later values
    SceneCall otherWalls;                 // asks the screen to show its board with the other walls

    void Awake() override;
};

template<> struct EnumWords<OptionAbout> {
    static constexpr std::pair<const char*, OptionAbout> words[] = {
        {"screen", OptionAbout::Screen}, {"hero", OptionAbout::Hero}, {"dice", OptionAbout::Dice}};
};

// One row: a switch, a slider, or a button that goes from choice to choice.
class OptionRow : public Component {
public:
    void Present(const PlayerOption& shown, const SceneCall& changed);
    void OnEnable() override; // shows the value as it is now

    // The player's answers.
    void Switch(bool on) { Setting<bool>() = on; }
    void Slide(float volume);
    void ChooseNext();
    void TakeSlider(); // the arrow keys move it from then on
    void Louder(int steps);

private:
    template<class T> T& Setting() const { return Settings.*std::get<T PlayerSettings::*>(option->value); }
    void ShowValue(bool on);
    void ShowValue(float volume);
    void ShowValue(int choice);
    std::size_t PlaceOf(int choice) const;

    const PlayerOption* option = nullptr;
    SceneCall otherWalls;
    Ref<GameObject> control; // what the player moves or presses
};
