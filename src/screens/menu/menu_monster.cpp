#include "screens/menu/menu_monster.h"

#include "audio/audio_kit.h"
#include "data/state/player_progress.h"
#include "engine/base/random.h"
#include "engine/base/text.h"
#include "engine/drawing/renderer.h"
#include "engine/objects/class_table.h"

MODULE(MenuMonster)
    .field("picture", &MenuMonster::picture)
    .message("PlayPictureSound", &MenuMonster::PlayPictureSound);

void MenuMonster::PickPicture() {
    const int world = Random::Range(1, 5);
    kind = Random::Range(0, 6);
    const int grade = Random::Range(1, 4);
    picture->SetTexture(Resources::Load<Texture2D>("textures/monster-" + ToText(world) + "-" + ToText(kind) +
                                                   "-" + ToText(grade) +
                                                   (Progress.chosen.hard ? "-hard" : "")));
}

void MenuMonster::PlayPictureSound() {
    if (auto voice = AudioKit::Play("monster-cry-" + ToText(kind))) {
        voice->source->pitch = AudioKit::SemitonesToPitch(static_cast<float>(Random::Range(-10, 11)));
    }
}
