#include "hud/panel/die_faces.h"

#include "data/tables/board_tables.h"
#include "engine/base/text.h"
#include "engine/drawing/sprite.h"
#include "engine/objects/class_table.h"
#include "ui/scene_parts.h"

RECORD(LargeFace).field("tile", &LargeFace::tile).field("dice", &LargeFace::dice);

namespace {

constexpr int sides = 6;

const DieFace& FaceOf(const DiceSet& set, int face) {
    return face < sides ? BoardTables::DieFacesA[set.faceRowA][face]
                        : BoardTables::DieFacesB[set.faceRowB][face - sides];
}

void ShowSprite(const Ref<KitSprite>& sprite, const std::string& name) {
    sprite->SetSpriteId(sprite->GetSpriteIdByName(name));
}

} // namespace

void ShowFace(const Ref<GameObject>& tile, const DiceSet& set, int face) {
    ShowSprite(tile->GetComponent<KitSprite>(), "frame-" + ToText(set.group));
    ShowSprite(tile->transform.FindChild("Face")->GetComponent<KitSprite>(),
               (face < sides ? "blow-" : "extra-") + ToText(FaceOf(set, face).number));
}

std::string WordsAboutFace(const DiceSet& set, int face) {
    const DieFace& shown = FaceOf(set, face);
    return shown.name + std::string(": ") + shown.words;
}

void LargeFace::Press(const DiceSet& set, int face) {
    if (shownSet == &set && shownFace == face) return Hide();
    shownSet = &set;
    shownFace = face;
    tile->SetActive(true);
    ShowFace(tile, set, face);
    for (const Ref<GameObject>& die : dice) die->SetActive(false);
}

void LargeFace::Hide() {
    shownSet = nullptr;
    tile->SetActive(false);
    for (const Ref<GameObject>& die : dice) die->SetActive(true);
}
