#include "board/kinds/puzzle_board.h"

#include "engine/objects/class_table.h"
#include "rules/turn/happenings.h"

COMPONENT(PuzzleBoard)
    .inherits<Board>()
    .message("LeaveToLevels", &PuzzleBoard::LeaveToLevels)
    .order(Order::Board);

void PuzzleBoard::ShowOwn(const Happening& happening) {
    if (const auto* begun = std::get_if<FightBegun>(&happening)) plainFight.Open(*begun);
    if (const auto* blows = std::get_if<PlainTurn>(&happening)) plainFight.Show(*blows);
}
