// The player's own boards: a list to open one, to delete one, or to save the board in work under a name.
#pragma once

#include "engine/base/containers.h"
#include "engine/base/maths.h"
#include "engine/objects/component.h"
#include "save/saved_texts.h"

#include <string>

class FileListPanel : public Component {
public:
    bool saves = false; // set by prefabs; else it opens

    void OpenedBy(const Ref<GameObject>& editor); // who is told when it closes
    void OnGui() override;

private:
    SavedFolder Folder() const;
    void ShowTab(int tab);
    void ListNames();
    void DrawTabs();
    void DrawNames(Rect place);
    void DrawForm();
    void Select(int place);
    void Delete();
    void Confirm();
    void Save();
    void Refuse(const std::string& why);
    void Close(const std::string& outcome = "");

    Ref<GameObject> owner;
    List<std::string> names;
    int selected = -1;
    std::string name, note; // typed
    std::string message;
    bool confirmed = false;
};
