#include "board/hint_board.h"

#include "data/game_state.h"
#include "engine/class_table.h"
#include "engine/game_object.h"
#include "engine/renderer.h"

MODULE(HintBoard).field("picture", &HintBoard::picture).field("pictures", &HintBoard::pictures);

void HintBoard::Show(int index) {
    if (!GameState.HintPicturesOn) return;
    picture->gameObject->SetActive(true);
    picture->SetTexture(pictures[index]);
}

void HintBoard::Hide() {
    if (picture) picture->gameObject->SetActive(false);
}
