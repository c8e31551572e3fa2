// Pages of help.
#pragma once

class StatusPanel;

class HelpPages {
public:
    explicit HelpPages(StatusPanel& panel) : panel(panel) {}

    void Open();
    void Turn(int pages); // 1 or -1
    void Close();

private:
    StatusPanel& panel;
};
