// Four quick slots for boards in work: one tap saves or opens. Replacing another board takes a second one.
#pragma once

#include "engine/base/containers.h"
#include "engine/objects/component.h"
#include "screens/lists/form_notice.h"

#include <string>

class BoardSlotPanel : public Component {
public:
    bool saves = false; // set by prefabs; false: it opens boards

    void OpenedBy(const Ref<GameObject>& editor); // `editor` gets a message when the panel closes
    void OnGui() override;

private:
    void DrawSlot(int slot);
    bool IsOwn(int slot) const; // the board in the editor was saved there last
    void Save(int slot);
    void Open(int slot);
    void Close(const std::string& outcome = "");

    Ref<GameObject> owner;
    Array<std::string, 4> titles, notes; // typed
    FormNotice notice;
};
