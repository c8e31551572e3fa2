#include "screens/menu_monster.h"

#include "audio/audio_kit.h"
#include "data/game_state.h"
#include "engine/class_table.h"
#include "engine/random.h"
#include "engine/renderer.h"
#include "engine/text.h"

MODULE(MenuMonster)
    .field("picture", &MenuMonster::picture)
    .message("PlayPictureSound", &MenuMonster::PlayPictureSound);

void MenuMonster::PickPicture() {
    const int world = Random::Range(1, 5);
    kind = Random::Range(0, 6);
    const int tier = Random::Range(1, 4);
    picture->SetTexture(Resources::Load<Texture2D>("textures/monster-" + ToText(world) + "-" + ToText(kind) +
                                                   "-" + ToText(tier) +
                                                   (GameState.HardModeOn ? "-hard" : "")));
}

void MenuMonster::PlayPictureSound() {
    if (auto voice = AudioKit::Play("monster-cry-" + ToText(kind))) {
        voice->source->pitch = AudioKit::SemitonesToPitch(static_cast<float>(Random::Range(-10, 11)));
    }
}
