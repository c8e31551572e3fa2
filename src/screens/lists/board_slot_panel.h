// Four places for boards in work, quicker than files: one tap saves or opens.
#pragma once

#include "engine/base/containers.h"
#include "engine/objects/component.h"
#include "screens/lists/form_notice.h"

#include <string>

class BoardSlotPanel : public Component {
public:
    bool saves = false; // set by prefabs; else it opens

    void OpenedBy(const Ref<GameObject>& editor); // who is told when it closes
    void OnGui() override;

private:
    void DrawSlot(int slot);
    void Save(int slot);
    void Open(int slot);
    void Close(const std::string& outcome = "");

    Ref<GameObject> owner;
    Array<std::string, 4> titles, notes; // as the player changes them
    FormNotice notice;
};
