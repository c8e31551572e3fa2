#include "board/cells/board_objects.h"

#include "board/board.h"
#include "data/levels/choice_records.h"
#include "data/state/cell.h"
#include "data/state/cell_place.h"
#include "data/state/in_play.h"
#include "data/state/kinds.h"
#include "data/tables/asset_names.h"
#include "data/tables/monster_catalogue.h"
#include "data/tables/thing_catalogue.h"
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

Ref<GameObject> MakeHero(Vector3 place) {
    const std::string figure = ToText(InPlay.hero.heroClass) + InPlay.hero.figure;
    return Instantiate(Resources::Load<Prefab>("hero/figure-" + figure), place);
}

Ref<GameObject> MakeMonster(const MonsterNature& monster, Vector3 place) {
    if (monster.kind == MonsterKinds::WallFace) place.z -= 0.101f; // in front of the wall's lower half
    Ref<GameObject> figure =
        Instantiate(Resources::Load<Prefab>(monster.isBoss ? "monsters/boss" : "monsters/monster"), place);
    const std::string picture = PictureOf(monster, HasHorns(InPlay));
    figure->GetComponent<KitSprite>()->SetSprite(Resources::Load<SpriteAsset>(picture));
    const Ref<GameObject> lids = figure->transform.FindChild("Lids");
    if (const auto closedEyes = Resources::Load<SpriteAsset>(PictureOf(monster, false) + "-lids"))
        lids->GetComponent<KitSprite>()->SetSprite(closedEyes);
    else
        DestroyNow(lids);
    return figure;
}

Ref<GameObject> MakeItem(const Thing& thing, Vector3 place) {
    const int kind = thing.kind;
    if (IsForBag(kind)) {
        Ref<GameObject> object = Instantiate(Resources::Load<Prefab>("items/thing"), place);
        ShowThing(ThingOnBoard(InPlay, kind, thing.number), object->GetComponent<KitSprite>());
        return object;
    }
    Ref<GameObject> object = Instantiate(Resources::Load<Prefab>("items/" + NameOfThing(kind)), place);
    if (IsTalker(kind)) {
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
    const Ref<GameObject> body = MakeMonster(monster, PlaceOfCell(cell));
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
    mover.heroFigure = MakeHero(PlaceOfCell(cell));
    mover.heroBase = Instantiate(Resources::Load<Prefab>("hero/hero-base"), PlaceOfCell(cell));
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
