#include "board/kinds/puzzle_board.h"

#include "audio/audio_kit.h"
#include "board/level_launcher.h"
#include "data/state/board_to_open.h"
#include "data/state/in_play.h"
#include "engine/objects/class_table.h"
#include "rules/monsters/monster_list.h"
#include "rules/turn/turn_events.h"

COMPONENT(PuzzleBoard)
    .inherits<Board>()
    .message("LeaveToLevels", &PuzzleBoard::LeaveToLevels)
    .order(Order::Board);

void PuzzleBoard::Start() {
    Board::Start();
    const SavedMonsters& saved = ToOpen.monsters;
    const bool knowsWounds =
        saved.states.Count() == 4 * InPlay.monsters.Count(); // false: the file lacks them
    if (IsFresh()) return;
    if (knowsWounds) MonsterList::Restore(InPlay, saved);
    for (const Monster& monster : InPlay.monsters) figures.Refresh(monster);
    ComeBackToFight();
}

void PuzzleBoard::ShowOwn(const TurnEvent& turnEvent) {
    if (const auto* begun = std::get_if<FightBegun>(&turnEvent)) return plainFight.Open(*begun);
    if (const auto* blows = std::get_if<PlainTurn>(&turnEvent)) return plainFight.Show(*blows);
    if (const auto* blow = std::get_if<SkillBlow>(&turnEvent)) return skills.Show(*blow);
    Board::ShowOwn(turnEvent);
}

void PuzzleBoard::OpenNextLevel() {
    LevelLauncher::LaunchNext();
}

void PuzzleBoard::LeaveToLevels() {
    AudioKit::Play("click");
    exit.GoTo("PuzzleMap");
}
