// Puts objects made from prefabs where a scene has a place for them.
#pragma once

#include "engine/base/maths.h"
#include "engine/objects/prefab.h"

// Below the anchor. Its buttons send to this object unless they have a target of their own.
Ref<GameObject> PlaceAt(const Ref<GameObject>& anchor, const Ref<Prefab>& prefab,
                        const Ref<GameObject>& buttonTarget, Vector3 place = {});
