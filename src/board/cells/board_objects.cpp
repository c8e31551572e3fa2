#include "board/cells/board_objects.h"

#include "board/board.h"
#include "data/levels/choice_records.h"
#include "data/prefabs/prefab_slots.h"
#include "data/state/cell.h"
#include "data/state/cell_place.h"
#include "data/state/game_state.h"
#include "data/state/kinds.h"
#include "data/tables/balance.h"
#include "engine/base/text.h"
#include "engine/drawing/sprite.h"
#include "engine/motion/animation.h"
#include "engine/objects/prefab.h"
#include "engine/objects/scene.h"
#include "hud/bag/item_words.h"
#include "rules/bag/finds.h"
#include "rules/cells/hidden_things.h"
#include "rules/monsters/monster_list.h"
#include "ui/scene_parts.h"

namespace {

int MonsterSlot(const Piece& monster) {
    const int kind = monster.kind;
    if (kind == 10) return 22 + monster.loose;
    return kind <= 5 ? 3 * kind + GradeOfLevel(monster.level) : kind + 13;
}

} // namespace

Ref<GameObject> MakeMonster(const Piece& monster, Vector3 place, bool boss) {
    if (monster.kind == MonsterKinds::WallFace) place.z -= 0.101f; // in front of the wall's lower half
    // Where monsters are rolled, each may come from another world.
    if (InPlay.Rules().monsterFormula && monster.world != 0 && monster.kind < MonsterKinds::Person) {
        const std::string world = ToText(monster.world);
        return Instantiate(Resources::Load<Prefab>("monsters/" + world + "/world-" + world + "-monster-" +
                                                   ToText(monster.kind + 1) + "-" + ToText(monster.grade) +
                                                   (boss ? "-boss" : "") + (InPlay.hard ? "-hard" : "")),
                           place);
    }
    return Instantiate((boss ? LevelData.BossPrefabs : LevelData.MonsterPrefabs)[MonsterSlot(monster)],
                       place);
}

Ref<GameObject> MakeItem(const Thing& thing, Vector3 place) {
    const int kind = thing.kind;
    if (kind == ItemKinds::Exit) return Instantiate(Resources::Load<Prefab>("items/exit"), place);
    if (IsThing(kind)) {
        Ref<GameObject> object = Instantiate(Resources::Load<Prefab>("items/thing"), place);
        ShowThing(ThingOnBoard(InPlay, kind, thing.number), object->GetComponent<KitSprite>());
        return object;
    }
    Ref<GameObject> object = Instantiate(LevelData.ItemPrefabs[kind >= FirstTalker ? kind - 4 : kind], place);
    if (kind >= FirstTalker && kind <= LastTalker) {
        Ref<KitSprite> figure = object->GetComponent<KitSprite>();
        figure->SetSpriteId(figure->GetSpriteIdByName(ChoiceLook(InPlay, kind, thing.number)));
    }
    return object;
}

void BoardObjects::Build() {
    MonsterList::Begin(InPlay);
    for (const Monster& monster : InPlay.monsters) PlaceMonster(monster.cell);
    for (int column = 0; column < InPlay.level.width; ++column) {
        for (int row = 0; row < InPlay.level.height; ++row) {
            if (!InPlay.cells.things[column][row].IsNothing()) PlaceItem({column, row});
        }
    }
    PlaceHero();
}

void BoardObjects::PlaceMonster(GridPoint cell) {
    const Monster& monster = *InPlay.MonsterAt(cell);
    if (monster.isBoss) InPlay.level.bossKind = monster.kind;
    const Ref<GameObject> body = MakeMonster(monster.drawn, PlaceOfCell(cell), monster.isBoss);
    board.digits.ShowOnMonster(body, monster.drawn.level);
    board.figures.Add(monster, body);
}

void BoardObjects::PlaceItem(GridPoint cell) {
    const Thing& thing = InPlay.cells.things[cell];
    Vector3 place = PlaceOfCell(cell);
    place.z += 1;
    Ref<GameObject> object = MakeItem(thing, place);
    board.cellObjects[cell] = object;
    if (IsHidden(InPlay, thing)) object->SetActive(false);
    if (thing.kind == ItemKinds::Ability) object->SetTag("AbilityPickup");
}

void BoardObjects::PlaceHero() {
    const GridPoint cell = InPlay.hero.cell;
    HeroMover& mover = board.mover;
    mover.heroFigure = Instantiate(LevelData.HeroPrefabs[HeroSlots::HeroFigure], PlaceOfCell(cell));
    mover.heroBase = Instantiate(LevelData.HeroPrefabs[HeroSlots::HeroBase], PlaceOfCell(cell));
    mover.heroFigure->transform.SetParent(mover.heroBase);
    mover.heroFigure->SetName("HeroFigure");
    board.look.fightMark = mover.heroFigure->transform.FindChild("HeroIndicator")->GetComponent<KitSprite>();
    board.ailments.burnEffect = mover.heroFigure->transform.FindChild("HeroFlames");
    board.digits.ShowOnHero();
    board.covers.OpenBlock(cell);
}

void BoardObjects::TakeAway(GridPoint cell) {
    const Ref<GameObject>& object = board.cellObjects[cell];
    if (!object) return;
    object->SetActive(true);
    const Vector3 place = object->transform.Position();
    object->transform.SetPosition({place.x, place.y, -5});
    object->AddComponent<Animation>()->Play("fade-out");
    Destroy(object, 1);
}
