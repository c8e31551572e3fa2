#include "data/tables/thing_catalogue.h"

#include "data/state/kinds.h"

#include <algorithm>
#include <iterator>

using enum ThingRole;

// clang-format off
static constexpr ThingKind kinds[] = { // by number
    {"skill",          Taken,  {3, 3, 3}, true},
    {"heal-potion",    Taken,  {1, 2, 3}, true},
    {"energy-potion",  Taken,  {1, 2, 3}, true},
    {"attack-bonus",   Taken,  {1, 1, 1}, true},
    {"defence-bonus",  Taken,  {1, 1, 1}, true},
    {"coin-pile",      Taken,  {1, 1, 1}, true},
    {"skill-shop",     Stand,  {1, 1, 1}, true},
    {"offer-stand",    Stand,  {1, 1, 1}, true},
    {"curse-trap",     Trap,   {1, 2, 3}, true},
    {"spike-trap",     Trap,   {1, 2, 3}, true},
    {"poison-trap",    Trap,   {1, 2, 3}, true},
    {"door-1",         Door,   {1, 2, 2}},
    {"key-1",          Key,    {1, 2, 2}},
    {"door-2",         Door,   {1, 2, 2}},
    {"key-2",          Key,    {1, 2, 2}},
    {"door-3",         Door,   {1, 1, 2}},
    {"key-3",          Key,    {1, 1, 2}},
    {"portal-1",       Portal, {1, 1, 1}},
    {"portal-2",       Portal, {1, 1, 1}},
    {"portal-3",       Portal, {1, 1, 1}},
    {"portal-4",       Portal, {1, 1, 1}},
    {"portal-5",       Portal, {1, 1, 1}},
    {"portal-6",       Portal, {1, 1, 1}},
    {"message-sign",   Sign,   {1, 1, 1}},
    {"",               ForBag, {}},
    {"",               ForBag, {}},
    {"",               ForBag, {}},
    {"exit",           Exit,   {}},
    {"talker-a",       Talker, {1, 1, 1}},
    {"talker-b",       Talker, {1, 1, 1}},
    {"seller-c",       Talker, {1, 1, 1}},
    {"seller-d",       Talker, {1, 1, 1}},
    {"talker-e",       Talker, {1, 1, 1}},
    {"fire-source",    Fire,   {1, 1, 1}},
};
// clang-format on
static_assert(std::size(kinds) == ItemKinds::Count);

const ThingKind& KindOfThing(int kind) {
    static constexpr ThingKind nothing = {"", None, {}};
    return kind < 0 ? nothing : kinds[std::min(kind, ItemKinds::Count - 1)];
}
