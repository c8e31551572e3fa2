#include "hud/panel/dice_card.h"

#include "data/state/in_play.h"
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
    .field("secondFace", &DiceCard::secondFace)
    .field("badFaces", &DiceCard::badFaces);

// False for a face that weakens the thrower's blow, but the opponent's much more.
static bool IsBad(const DieFace& face) {
    return (face.blow < 0 && face.answer == 0) || face.attackSteps < 0 || face.defenceSteps < 0;
}

void DiceCard::Show(int diceSet) {
    const DiceSet& dice = BoardTables::HeroDice[diceSet];
    const auto show = [](const Ref<KitSprite>& sprite, const std::string& name, int number) {
        sprite->SetSpriteId(sprite->GetSpriteIdByName(name + ToText(number)));
    };
    const bool isForHero = dice.heroClass == -1 || dice.heroClass == InPlay.hero.heroClass;
    Write(numberLabel,
          NameOf(diceSet) + (isForHero ? ". Choose it on any board with dice"
                                       : ", only for the " + std::string(HeroClassNames[dice.heroClass])));
    show(owner, "owner-", dice.KindIndex());
    show(firstFrame, "frame-", dice.group);
    show(secondFrame, "frame-", dice.group);
    // The faces that make the set worth having.
    show(firstFace, "blow-", BoardTables::DieFacesA[dice.faceRowA][5].number);
    show(secondFace, "extra-", BoardTables::DieFacesB[dice.faceRowB][4].number);

    int place = 0;
    const auto showBad = [&](const auto& faces, const char* name, int end) {
        for (const DieFace& face : faces) {
            if (place >= end || !IsBad(face)) continue;
            const Ref<GameObject>& frame = badFaces[place++];
            show(frame->GetComponent<KitSprite>(), "frame-", dice.group);
            show(frame->transform.FindChild("Face")->GetComponent<KitSprite>(), name, face.number);
        }
        for (; place < end; ++place) badFaces[place]->SetActive(false);
    };
    const int places = badFaces.Count();
    showBad(BoardTables::DieFacesA[dice.faceRowA], "blow-", places / 2);
    showBad(BoardTables::DieFacesB[dice.faceRowB], "extra-", places);
}
