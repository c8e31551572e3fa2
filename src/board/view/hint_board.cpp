#include "board/view/hint_board.h"

#include "data/state/player_settings.h"
#include "engine/drawing/renderer.h"
#include "engine/objects/class_table.h"
#include "engine/objects/game_object.h"

MODULE(HintBoard).field("picture", &HintBoard::picture).field("pictures", &HintBoard::pictures);

void HintBoard::Show(int index) {
    if (!Settings.showsHints) return;
    picture->gameObject->SetActive(true);
    picture->SetTexture(pictures[index]);
}

void HintBoard::Hide() {
    if (picture) picture->gameObject->SetActive(false);
}
