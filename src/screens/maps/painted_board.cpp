#include "screens/maps/painted_board.h"

#include "board/cells/corner_tiles.h"
#include "data/tables/asset_names.h"
#include "engine/base/text.h"
#include "engine/drawing/renderer.h"
#include "engine/motion/animation.h"
#include "engine/objects/class_table.h"
#include "engine/objects/scene.h"

#include <algorithm>

RECORD(BoardSign)
    .field("sign", &BoardSign::sign)
    .field("sprite", &BoardSign::sprite)
    .field("turn", &BoardSign::turn);

COMPONENT(PaintedBoard)
    .field("rows", &PaintedBoard::rows)
    .field("signs", &PaintedBoard::signs)
    .field("world", &PaintedBoard::world)
    .field("variant", &PaintedBoard::variant)
    .field("tint", &PaintedBoard::tint)
    .field("cover", &PaintedBoard::cover);

namespace {

constexpr Color shade = {0.84f, 0.84f, 0.84f, 1};
// Larger than the depth of anything that a screen puts on the board.
constexpr float floorDepth = 50, groundDepth = 49, wallDepth = 48, thingDepth = 46, coverDepth = 44;

} // namespace

void PaintedBoard::Awake() {
    // Floors are partly transparent, with the bare ground below.
    Ref<GameObject> ground = CreateObject("BareGround");
    ground->SetLayer(gameObject->Layer());
    ground->transform.SetParent(gameObject);
    const auto columns = static_cast<float>(Columns()), lines = static_cast<float>(RowCount());
    ground->transform.SetLocalPosition({columns * cellSize / 2, lines * cellSize / 2, floorDepth + 1});
    ground->transform.SetLocalScale({columns * cellSize, lines * cellSize, 1});
    auto earth = ground->AddComponent<Renderer>();
    earth->SetTexture(Resources::Load<Texture2D>("textures/ground"));
    earth->SetRepeat({columns, lines});
    earth->SetColor(tint);

    for (int row = 0; row < RowCount(); ++row) {
        for (int column = 0; column < Columns(); ++column) PutFloor({column, row});
    }
    PutCorners('w', "water", 4, groundDepth);
    PutCorners('^', "fire", 2, groundDepth);
    PutCorners('#', "wall-" + ToText(world), 0, wallDepth);
    PutCorners('X', "barrier-" + ToText(world) + variant, 0, wallDepth);
    for (const BoardSign& thing : signs) {
        for (Cell cell : CellsWith(thing.sign[0])) {
            // Lower rows are in front.
            const float depth = thingDepth + static_cast<float>(cell.row) / 100;
            Put(thing.sprite, Place(cell) + Vector3{0, 0, depth})
                ->transform.SetLocalRotation(Quaternion::Euler(0, 0, thing.turn));
        }
    }
    for (Cell cell : CellsWith('?')) Cover(cell);
}

char PaintedBoard::SignAt(int column, int row) const {
    if (row < 0 || row >= RowCount()) return ' ';
    const std::string& line = rows[RowCount() - 1 - row];
    return column < 0 || column >= static_cast<int>(line.size()) ? ' '
                                                                 : line[static_cast<std::size_t>(column)];
}

Vector3 PaintedBoard::Place(Cell cell) const {
    return {(static_cast<float>(cell.column) + 0.5f) * cellSize,
            (static_cast<float>(cell.row) + 0.5f) * cellSize, 0};
}

List<PaintedBoard::Cell> PaintedBoard::CellsWith(char sign) const {
    List<Cell> cells;
    for (int row = 0; row < RowCount(); ++row) {
        for (int column = 0; column < Columns(); ++column) {
            if (SignAt(column, row) == sign) cells.Add({column, row});
        }
    }
    return cells;
}

Ref<GameObject> PaintedBoard::Put(const Ref<SpriteAsset>& sprite, Vector3 place) {
    Ref<GameObject> object = CreateObject("Cell");
    object->SetLayer(gameObject->Layer());
    object->transform.SetParent(gameObject);
    object->transform.SetLocalPosition(place);
    object->transform.SetLocalScale({1, 1, 1});
    auto picture = object->AddComponent<KitSprite>();
    picture->SetSprite(sprite);
    picture->SetColor(tint);
    return object;
}

void PaintedBoard::PutFloor(Cell cell) {
    const char sign = SignAt(cell.column, cell.row);
    if (sign == 'X' || sign == ' ') return;
    const int look = 1 + (cell.column * 7 + cell.row * 5) % 6;
    auto sprite = Resources::Load<SpriteAsset>("tiles/floor-" + ToText(world) + variant + ToText(look));
    Ref<GameObject> floor = Put(sprite, Place(cell) + Vector3{0, 0, floorDepth});
    if ((cell.column + cell.row) % 2 == 1) floor->GetComponent<KitSprite>()->SetColor(tint * shade);
}

// A corner tile covers the point where four cells meet. Outside the board the ground continues.
void PaintedBoard::PutCorners(char sign, const std::string& ground, float shift, float depth) {
    const auto is = [&](int column, int row) {
        return SignAt(std::clamp(column, 0, Columns() - 1), std::clamp(row, 0, RowCount() - 1)) == sign;
    };
    for (int row = -1; row < RowCount(); ++row) {
        for (int column = -1; column < Columns(); ++column) {
            const int shape = CornerVariant(is(column, row), is(column + 1, row), is(column, row + 1),
                                            is(column + 1, row + 1));
            if (shape < 0) continue;
            Put(Resources::Load<SpriteAsset>("tiles/" + ground + tileShapes[shape]),
                Place({column, row}) + Vector3{cellSize / 2 + shift, cellSize / 2 - shift, depth});
        }
    }
}

void PaintedBoard::Cover(Cell cell) {
    Ref<GameObject>& object = covers[{cell.column, cell.row}];
    object = Put(Resources::Load<SpriteAsset>("covers/cover-" + ToText(world)),
                 Place(cell) + Vector3{0, 0, coverDepth});
    object->GetComponent<KitSprite>()->SetColor(cover);
}

void PaintedBoard::Uncover(Cell cell, float delay) {
    After(delay, [this, cover = covers[{cell.column, cell.row}]] {
        if (cover) cover->AddComponent<Animation>()->Play("open-" + ToText(world));
    });
}
