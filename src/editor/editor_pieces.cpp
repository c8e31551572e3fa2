#include "editor/editor_pieces.h"

#include "board/cells/board_objects.h"
#include "board/view/level_digits.h"
#include "data/state/cell.h"
#include "data/state/cell_place.h"
#include "data/state/in_play.h"
#include "data/tables/balance.h"
#include "engine/objects/class_table.h"
#include "engine/objects/prefab.h"
#include "engine/objects/scene.h"
#include "rules/monsters/monster_placement.h"

MODULE(EditorPieces).field("startNotice", &EditorPieces::startNotice);

namespace {

// Hides parts that only pieces in play need.
void Hide(const Ref<GameObject>& piece, std::initializer_list<const char*> parts) {
    for (const char* part : parts) piece->transform.FindChild(part)->SetActive(false);
}

Ref<GameObject> MakeStart(Vector3 place, int level) {
    Ref<GameObject> hero = MakeHero(place);
    Hide(hero, {"HeroIndicator", "HeroBars", "HeroHealthBar", "HeroEnergyBar", "HeroFlames"});
    LevelDigits::ShowOnFigure(hero, level);
    return hero;
}

} // namespace

void EditorPieces::Build() {
    bool hasStart = false;
    for (int column = 0; column < 36; ++column) {
        for (int row = 0; row < 32; ++row) {
            const bool onBoard = column < InPlay.level.width - 1 && row < InPlay.level.height - 1;
            if (onBoard) {
                Show({column, row});
                hasStart = hasStart || PieceAt({column, row}).IsHero();
            } else if (pieces[column][row]) {
                DestroyNow(pieces[column][row]);
            }
        }
    }
    startNotice->SetActive(!hasStart);
}

void EditorPieces::Show(GridPoint cell) {
    Ref<GameObject>& piece = pieces[cell];
    if (piece) DestroyNow(piece);
    piece = nullptr;

    const Piece record = PieceAt(cell);
    const Vector3 place = PlaceOfCell(cell);
    const int levelsBefore = LevelsBefore(InPlay.world);
    if (record.IsHero()) {
        piece = MakeStart(place, levelsBefore + 1);
        startNotice->SetActive(false);
    } else if (record.IsMonster()) {
        piece = MakeMonster({.kind = record.kind,
                             .person = record.loose,
                             .world = InPlay.world,
                             .grade = GradeOfLevel(record.level),
                             .isBoss = record.level >= InPlay.level.bossLevel},
                            place);
        LevelDigits::ShowOnBody(piece, record.level + levelsBefore);
        Hide(piece, {"Strength"});
    } else if (record.IsItem()) {
        piece = MakeItem(InPlay.cells.things[cell], place);
    }
    if (!piece) return;
    piece->SetTag("BoardPiece");
    AddBadge(piece, MonsterPlacement::IsLoose(record));
}

bool EditorPieces::AreThere() const {
    int count = 0;
    for (const auto& column : pieces) {
        for (const Ref<GameObject>& piece : column) count += piece != nullptr;
    }
    return count > 1;
}

void EditorPieces::AddBadge(const Ref<GameObject>& piece, bool mayMove) {
    Ref<GameObject> badge =
        Instantiate(Resources::Load<Prefab>(mayMove ? "editor/badge-on" : "editor/badge-off"));
    badge->transform.SetParent(piece);
    badge->transform.SetLocalPosition({-20, -20, -2});
}
