#include "screens/maps/level_minimap.h"

#include "data/state/cell.h"
#include "data/state/in_play.h"
#include "engine/drawing/renderer.h"
#include "engine/objects/class_table.h"
#include "engine/objects/game_object.h"

COMPONENT(LevelMinimap);

namespace {

constexpr int width = 64, height = 48; // of the picture
constexpr int columns = 16, rows = 12; // of the smallest board; larger ones show only their lower left part

Color ColorOf(GridPoint cell) {
    if (InPlay.cells.solid[cell]) return Color::Grey;
    const Piece there = PieceAt(cell);
    if (there.IsMonster()) return Color::Red;
    return there.IsItem() ? Color::Blue : Color::White;
}

} // namespace

void LevelMinimap::Start() {
    texture = std::make_unique<Texture2D>(width, height);
    for (int column = 0; column < columns; ++column) {
        for (int row = 0; row < rows; ++row) texture->SetPixel(column, row, ColorOf({column, row}));
    }
    texture->Apply();
    gameObject->GetComponent<Renderer>()->SetTexture(texture.get());
}
