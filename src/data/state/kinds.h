// The numbers used in a cell's text: kinds of terrain, items and monsters. Also hero classes, and the causes
// that end a run.
#pragma once

namespace Terrains { // 0: none
enum { Barrier = 1, BurningGround, Water };
}

namespace ItemKinds {
enum {
    Ability,
    HealPotion,
    EnergyPotion,
    Strength,
    Armour,
    Coins,
    SkillShop,
    OfferStand,
    Curse,
    Spikes,
    Poison,
    FirstDoor, // a door and its key for each of the three colours
    LastKey = 16,
    FirstPortal, // three pairs
    LastPortal = 22,
    Message,
    Wearable, // the piece's number says which one; flasks and scrolls count from 1
    Flask,
    Scroll,
    Exit,
    Giver, // the talking figures; their records: choice_records.h
    Friend,
    Merchant,
    Trader,
    Summoner,
    FireSource,
    Count
};
}

namespace MonsterKinds {
enum { Blob, Rat, Leech, Beetle, Snake, Ghost, Hoard, WallFace, Giant, Shadow, Person, Count };
}

namespace HeroKinds { // names: HeroClassNames
enum { Warrior, Ranger, Guardian, Mage, Rogue };
}

namespace EndCauses { // what took the hero's last health; the best runs store these numbers
enum { None, Monster, Fire = 4, Poison, Spikes, Wall, Flask, Rock };
}
