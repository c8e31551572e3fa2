#include "data/tables/thing_catalogue.h"

#include <iterator>

using enum ThingRole;
using namespace HeroKinds;

// clang-format off
static constexpr ThingKind kinds[] = { // by number
    {.name = "skill",          .role = Taken, .stock = {3, 3, 3}, .mayMove = true},
    {.name = "heal-potion",    .role = Taken, .stock = {1, 2, 3}, .mayMove = true},
    {.name = "energy-potion",  .role = Taken, .stock = {1, 2, 3}, .mayMove = true},
    {.name = "attack-bonus",   .role = Taken, .stock = {1, 1, 1}, .mayMove = true},
    {.name = "defence-bonus",  .role = Taken, .stock = {1, 1, 1}, .mayMove = true},
    {.name = "coin-pile",      .role = Taken, .stock = {1, 1, 1}, .mayMove = true},
    {.name = "skill-shop",     .role = Stand, .stock = {1, 1, 1}, .mayMove = true},
    {.name = "offer-stand",    .role = Stand, .stock = {1, 1, 1}, .mayMove = true},
    {.name = "curse-trap",     .role = Trap, .stock = {1, 2, 3}, .mayMove = true, .seenBy = Guardian},
    {.name = "spike-trap",     .role = Trap, .stock = {1, 2, 3}, .mayMove = true, .seenBy = Mage},
    {.name = "poison-trap",    .role = Trap, .stock = {1, 2, 3}, .mayMove = true, .seenBy = Ranger},
    {.name = "door-1",         .role = Door, .stock = {1, 2, 2}, .colour = 0},
    {.name = "key-1",          .role = Key, .stock = {1, 2, 2}, .colour = 0},
    {.name = "door-2",         .role = Door, .stock = {1, 2, 2}, .colour = 1},
    {.name = "key-2",          .role = Key, .stock = {1, 2, 2}, .colour = 1},
    {.name = "door-3",         .role = Door, .stock = {1, 1, 2}, .colour = 2},
    {.name = "key-3",          .role = Key, .stock = {1, 1, 2}, .colour = 2},
    {.name = "portal-1",       .role = Portal, .stock = {1, 1, 1}, .colour = 0},
    {.name = "portal-2",       .role = Portal, .stock = {1, 1, 1}, .colour = 0},
    {.name = "portal-3",       .role = Portal, .stock = {1, 1, 1}, .colour = 1},
    {.name = "portal-4",       .role = Portal, .stock = {1, 1, 1}, .colour = 1},
    {.name = "portal-5",       .role = Portal, .stock = {1, 1, 1}, .colour = 2},
    {.name = "portal-6",       .role = Portal, .stock = {1, 1, 1}, .colour = 2},
    {.name = "message-sign",   .role = Sign, .stock = {1, 1, 1}},
    {.role = ForBag}, // wearable
    {.role = ForBag}, // flask
    {.role = ForBag}, // scroll
    {.name = "exit",           .role = Exit},
    {.name = "talker-a",       .role = Talker, .stock = {1, 1, 1}},
    {.name = "talker-b",       .role = Talker, .stock = {1, 1, 1}},
    {.name = "seller-c",       .role = Talker, .stock = {1, 1, 1}},
    {.name = "seller-d",       .role = Talker, .stock = {1, 1, 1}},
    {.name = "talker-e",       .role = Talker, .stock = {1, 1, 1}},
    {.name = "fire-source",    .role = Fire, .stock = {1, 1, 1}},
};
// clang-format on
static_assert(std::size(kinds) == ItemKinds::Count, "each of ItemKinds has its row");

const ThingKind& KindOfThing(int kind) {
    static constexpr ThingKind nothing;
    return kind < 0 || kind >= ItemKinds::Count ? nothing : kinds[kind];
}

bool IsUsedUp(int kind) {
    const ThingRole role = RoleOfThing(kind);
    return role == Taken || role == Trap || role == Fire || role == Door || role == Key;
}

bool HasPanel(int kind) {
    const ThingRole role = RoleOfThing(kind);
    return role == Stand || role == Sign || role == Exit || role == Talker;
}
