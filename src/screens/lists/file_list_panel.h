// The player's own boards: a list to open one, to delete one, or to save the board in work under a name.
#pragma once

#include "engine/objects/component.h"
#include "screens/lists/save_form.h"

class FileListPanel : public Component {
public:
    bool saves = false; // set by prefabs; false: it opens boards

    void OpenedBy(const Ref<GameObject>& editor); // `editor` gets a message when the panel closes
    void OnGui() override;

private:
    void DrawList();
    void Open();
    void Save();
    void Close(const std::string& outcome = "");

    Ref<GameObject> owner;
    SaveForm form;      // if it saves
    SavedTextList list; // if it opens
    FormNotice notice;
};
