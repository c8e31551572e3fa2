/*
 * Gives each object a slot and raises the slot's generation at death, so older Refs stop matching
 * when it is reused.
 */
#include "engine/objects/ref.h"

Object::Object() {
    if (freeSlots.empty()) {
        slot = static_cast<std::uint32_t>(generations.size());
        generations.push_back(1);
    } else {
        slot = freeSlots.back();
        freeSlots.pop_back();
    }
    generation = generations[slot];
}

Object::~Object() {
    if (!IsDead()) Die();
    freeSlots.push_back(slot);
}

void Object::Die() {
    ++generations[slot];
}
