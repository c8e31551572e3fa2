#include "ui/placing.h"

#include "engine/objects/scene.h"
#include "ui/kit_button.h"

Ref<GameObject> PlaceAt(const Ref<GameObject>& anchor, const Ref<Prefab>& prefab,
                        const Ref<GameObject>& buttonTarget, Vector3 place) {
    Ref<GameObject> object = Instantiate(prefab, anchor->transform.ToWorld(place));
    object->transform.SetParent(anchor);
    for (const Ref<KitButton>& button : object->GetComponentsInChildren<KitButton>(true)) {
        for (SceneCall* call : {&button->press, &button->point}) {
            if (!call->target) call->target = buttonTarget;
        }
    }
    return object;
}
