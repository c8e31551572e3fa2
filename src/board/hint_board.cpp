#include "board/hint_board.h"

#include "engine/game_object.h"
#include "engine/renderer.h"

void HintBoard::Show(int index) {
    picture->gameObject->SetActive(true);
    picture->SetTexture(pictures[index]);
}

void HintBoard::Hide() {
    if (picture) picture->gameObject->SetActive(false);
}
