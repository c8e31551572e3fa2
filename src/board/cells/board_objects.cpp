#include "board/cells/board_objects.h"

#include "board/board.h"
#include "data/levels/choice_records.h"
#include "data/state/cell.h"
#include "data/state/cell_depth.h"
#include "data/state/game_state.h"
#include "engine/drawing/sprite.h"
#include "engine/motion/animation.h"
#include "engine/objects/scene.h"

namespace {

constexpr int heroFigure = 0, heroBase = 16; // of LevelData.HeroPrefabs
constexpr int abilityItem = 0, firstPortal = 17, lastPortal = 22;

Vector3 PlaceOf(int column, int row) {
    return {64.0f * column, 64.0f * row, CellDepth(column, row)};
}

int MonsterSlot(const CellRecord& monster) {
    const int kind = monster.Value[1];
    if (kind == 10) return 22 + monster.Value[3];
    return kind <= 5 ? 3 * kind + LevelData.LevelTier[monster.Value[2]] : kind + 13;
}

} // namespace

Ref<GameObject> MakeMonster(const CellRecord& monster, Vector3 place, bool boss) {
    if (monster.Value[1] == WallFace) place.z -= 0.101f; // in front of the wall's lower half
    return Instantiate((boss ? LevelData.BossPrefabs : LevelData.MonsterPrefabs)[MonsterSlot(monster)],
                       place);
}

Ref<GameObject> MakeItem(const CellRecord& item, Vector3 place) {
    const int kind = item.Value[1];
    Ref<GameObject> object = Instantiate(LevelData.ItemPrefabs[kind >= FirstTalker ? kind - 4 : kind], place);
    if (kind >= FirstTalker && kind <= LastTalker) {
        Ref<KitSprite> figure = object->GetComponent<KitSprite>();
        figure->SetSpriteId(figure->GetSpriteIdByName(ChoiceLook(kind, item.Value[2])));
    }
    return object;
}

void BoardObjects::Build() {
    portals = {};
    // The last start cell counts. The last column and row of the ring stay empty.
    const auto forEachCell = [](auto visit) {
        for (int column = 0; column < GameState.BoardWidth - 1; ++column) {
            for (int row = 0; row < GameState.BoardHeight - 1; ++row) {
                visit(column, row, ParseCell(column, row).Kind);
            }
        }
    };
    forEachCell([](int column, int row, const std::string& kind) {
        if (kind != CellKinds::Hero) return;
        GameState.HeroColumn = column;
        GameState.HeroRow = row;
    });
    forEachCell([this](int column, int row, const std::string& kind) {
        if (kind == CellKinds::Monster) PlaceMonster(column, row);
        if (kind == CellKinds::Item) PlaceItem(column, row);
    });
    PlaceHero();
}

void BoardObjects::PlaceMonster(int column, int row) {
    const CellRecord monster = ParseCell(column, row);
    const int kind = monster.Value[1], level = monster.Value[2];
    const bool boss = level >= GameState.BossLevel;
    Vector3 place = PlaceOf(column, row);
    if (boss) {
        place.y += 6;
        GameState.BossKind = kind;
    }
    Ref<GameObject> body = MakeMonster(monster, place, boss);
    board.cellObjects[column][row] = body;
    board.path.grid.Block({column, row});
    board.digits.ShowOnMonster(body, level, kind);
    board.AfterMonster(column, row);
}

void BoardObjects::PlaceItem(int column, int row) {
    const CellRecord item = ParseCell(column, row);
    const int kind = item.Value[1];
    Vector3 place = PlaceOf(column, row);
    place.z += 1;
    Ref<GameObject> object = MakeItem(item, place);
    board.cellObjects[column][row] = object;
    if (kind == abilityItem) object->SetTag("AbilityPickup");
    if (kind >= firstPortal && kind <= lastPortal) portals[kind - firstPortal] = {column, row, true};
    board.AfterItem(column, row);
}

void BoardObjects::PlaceHero() {
    const int column = GameState.HeroColumn, row = GameState.HeroRow;
    HeroMover& mover = board.mover;
    mover.heroFigure = Instantiate(LevelData.HeroPrefabs[heroFigure], PlaceOf(column, row));
    mover.heroBase = Instantiate(LevelData.HeroPrefabs[heroBase], PlaceOf(column, row));
    mover.heroFigure->transform.SetParent(mover.heroBase);
    mover.heroFigure->SetName("HeroFigure");
    board.look.fightMark = mover.heroFigure->transform.FindChild("HeroIndicator")->GetComponent<KitSprite>();
    board.ailments.burnEffect = mover.heroFigure->transform.FindChild("HeroFlames");
    board.digits.ShowOnHero();
    board.covers.OpenBlock(column, row);
}

void BoardObjects::TakeAway(int column, int row) {
    FadeAway(board.cellObjects[column][row]);
}

void BoardObjects::FadeAway(const Ref<GameObject>& object) {
    if (!object) return;
    const Vector3 place = object->transform.Position();
    object->transform.SetPosition({place.x, place.y, -5});
    object->AddComponent<Animation>()->Play("fade-out");
    Destroy(object, 1);
}
