// Writes and reads a level of 36 x 32 cells as text, compared with joining and splitting the same pieces.
#include "bench_table.h"

#include "data/levels/level_grids.h"
#include "data/levels/level_text.h"
#include "data/state/cell.h"
#include "data/state/game_state.h"

#include <string_view>
#include <vector>

namespace {

std::vector<std::string_view> Pieces(std::string_view text) {
    std::vector<std::string_view> pieces;
    std::size_t from = 0;
    for (std::size_t i = 0; i < text.size(); ++i) {
        if (text[i] != '|' && text[i] != '~' && text[i] != '^' && text[i] != '`') continue;
        pieces.push_back(text.substr(from, i + 1 - from));
        from = i + 1;
    }
    pieces.push_back(text.substr(from));
    return pieces;
}

void MeasureLevelText(BenchTable& table) {
    GameState = {};
    InPlay.level.sizeCode = 3;
    InPlay.level.width = 36;
    InPlay.level.height = 32;
    ClearBoard(InPlay);
    for (int i = 1; i < 30; ++i) InPlay.Put({i, i}, Piece::OfMonster(i % 10, i, 1));

    const std::string level = LevelTextOf(InPlay);
    const std::vector<std::string_view> pieces = Pieces(level);
    std::string text;
    std::vector<std::string> copies(pieces.size());
    table.Compare(
        "level text written", [&] { text = LevelTextOf(InPlay); }, "its pieces joined",
        [&] {
            text = "";
            for (std::string_view piece : pieces) text += piece;
        });
    table.Compare(
        "level text read", [&] { OpenLevel(InPlay, level); }, "its pieces cut out",
        [&] {
            const std::vector<std::string_view> cut = Pieces(level);
            for (std::size_t i = 0; i < cut.size(); ++i) copies[i] = cut[i];
        });
    GameState = {};
}

bool added = BenchTable::Add(MeasureLevelText);

} // namespace
