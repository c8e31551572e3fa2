#include "hud/panel/dice_card.h"

#include "data/tables/board_tables.h"
#include "engine/base/text.h"
#include "engine/objects/class_table.h"
#include "ui/scene_parts.h"

COMPONENT(DiceCard)
    .field("numberLabel", &DiceCard::numberLabel)
    .field("owner", &DiceCard::owner)
    .field("firstFrame", &DiceCard::firstFrame)
    .field("firstFace", &DiceCard::firstFace)
    .field("secondFrame", &DiceCard::secondFrame)
    .field("secondFace", &DiceCard::secondFace);

void DiceCard::Show(int diceSet) {
    const DiceSet& dice = BoardTables::HeroDice[diceSet];
    const auto show = [](const Ref<KitSprite>& sprite, const char* name, int number) {
        sprite->SetSpriteId(sprite->GetSpriteIdByName(name + ToText(number)));
    };
    Write(numberLabel, NameOf(diceSet) + ". Take it with the dice above a board");
    show(owner, "owner-", dice.KindIndex());
    show(firstFrame, "frame-", dice.group);
    show(secondFrame, "frame-", dice.group);
    // The faces that make the set worth having.
    show(firstFace, "blow-", BoardTables::DieFacesA[dice.faceRowA][5].number);
    show(secondFace, "extra-", BoardTables::DieFacesB[dice.faceRowB][4].number);
}
