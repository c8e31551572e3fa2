// The player's own boards: a list to open one, to delete one, or to save the board in work under a name.
#pragma once

#include "engine/base/containers.h"
#include "engine/base/maths.h"
#include "engine/objects/component.h"
#include "screens/lists/saved_text_list.h"

#include <string>

class FileListPanel : public Component {
public:
    bool saves = false; // set by prefabs; else it opens

    void OpenedBy(const Ref<GameObject>& editor); // who is told when it closes
    void OnGui() override;

private:
    void DrawNames(Rect place);
    void DrawForm();
    void Confirm();
    void Save();
    void Close(const std::string& outcome = "");

    Ref<GameObject> owner;
    SavedTextList list;
    FormNotice notice;
    std::string name, note; // typed
    bool confirmed = false;
};
