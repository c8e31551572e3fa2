// The player's own boards: a list to open one, to delete one, or to save the board in work under a name.
#pragma once

#include "engine/base/containers.h"
#include "engine/base/maths.h"
#include "engine/objects/component.h"
#include "screens/lists/saved_text_list.h"

#include <string>

class FileListPanel : public Component {
public:
    bool saves = false; // set by prefabs; false: it opens boards

    void OpenedBy(const Ref<GameObject>& editor); // `editor` gets a message when the panel closes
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
