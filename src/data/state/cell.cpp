#include "data/state/cell.h"

#include "data/levels/separators.h"
#include "data/state/kinds.h"
#include "engine/base/text.h"

#include <charconv>

static constexpr std::string_view words[] = {"-", "tile", "player", "mon", "item"}; // by What

static bool IsKnown(const Piece& piece) {
    if (piece.IsMonster()) return piece.kind >= 0 && piece.kind < MonsterKinds::Count;
    if (piece.IsItem()) return piece.kind >= 0 && piece.kind < ItemKinds::Count;
    return true;
}

Piece ReadPiece(std::string_view text) {
    if (text.starts_with(words[Piece::Free])) return {}; // most cells of a level
    Piece piece;
    for (int field = 0; field < 8; ++field) {
        const std::size_t end = text.find(Separators::Kind);
        const std::string_view part = text.substr(0, end);
        if (field == 0) {
            for (int what = Piece::Terrain; what <= Piece::Item; ++what) {
                if (part == words[what]) piece.what = static_cast<Piece::What>(what);
            }
        } else {
            int* const places[] = {&piece.kind,  piece.IsItem() ? &piece.number : &piece.level,
                                   &piece.loose, &piece.world,
                                   &piece.grade, &piece.strength,
                                   &piece.boss};
            TryParseInt(part, *places[field - 1]);
        }
        if (end == std::string_view::npos) break;
        text.remove_prefix(end + 1);
    }
    return piece.IsFree() || !IsKnown(piece) ? Piece() : piece;
}

void AddText(std::string& text, const Piece& piece, int fields) {
    constexpr std::string_view free = "-_0_0_0_0_0_0_0"; // most cells of a level
    if (piece.IsFree()) {
        text += free.substr(0, 2 * static_cast<std::size_t>(fields) - 1);
        return;
    }
    const int values[] = {piece.kind,  piece.IsItem() ? piece.number : piece.level,
                          piece.loose, piece.world,
                          piece.grade, piece.strength,
                          piece.boss};
    text += words[piece.what];
    char number[12] = {Separators::Kind};
    for (int field = 1; field < fields; ++field) {
        const char* end = std::to_chars(number + 1, std::end(number), values[field - 1]).ptr;
        text += std::string_view(number, end);
    }
}

std::string TextOf(const Piece& piece, int fields) {
    std::string text;
    AddText(text, piece, fields);
    return text;
}
