// Pages of help, one at a time.
#pragma once

#include "engine/objects/ref.h"

class GameObject;
class StatusPanel;

class HelpPages {
public:
    explicit HelpPages(StatusPanel& panel) : panel(panel) {}

    void Open();
    void Turn(int pages); // 1 or -1
    void Close();

private:
    void Show(int number); // from 1

    StatusPanel& panel;
    Ref<GameObject> page;
    int shown = 1;
};
