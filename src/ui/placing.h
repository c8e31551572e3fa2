// Puts objects made from prefabs where a scene has a place for them.
#pragma once

#include "engine/base/maths.h"
#include "engine/objects/prefab.h"

// Makes the object as a child of the anchor. Its buttons call `buttonTarget` unless they have their own
// target.
Ref<GameObject> PlaceAt(const Ref<GameObject>& anchor, const Ref<Prefab>& prefab,
                        const Ref<GameObject>& buttonTarget, Vector3 place = {});
