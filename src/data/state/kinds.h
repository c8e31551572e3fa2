// What the numbers in a cell's text mean: kinds of things and monsters, and the values of
// InPlay.cells.terrain. The talking figures are in choice_records.h. And who a hero can be, and what
// ends a run.
#pragma once

namespace Terrains { // 0 is none of them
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
    FirstDoor, // doors and keys follow one another, a pair for each of the three colours
    LastKey = 16,
    FirstPortal, // two and two belong together
    LastPortal = 22,
    Message,
    Wearable, // with a number: of the catalogue, and of flasks and scrolls from 1
    Flask,
    Scroll,
    Exit,
    FireSource = 33,
    Count
};
}

namespace MonsterKinds {
enum { Blob, Rat, Leech, Beetle, Snake, Ghost, Hoard, WallFace, Giant, Shadow, Person, Count };
}

namespace HeroKinds { // as the player reads them: HeroClassNames
enum { Warrior, Ranger, Guardian, Mage, Rogue };
}

namespace EndCauses { // what ended a run
enum { None, Monster, Fire = 4, Poison, Spikes };
}
