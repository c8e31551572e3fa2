// A text met on the board; taps wait.
#pragma once

class StatusPanel;

class MessagePanel {
public:
    explicit MessagePanel(StatusPanel& panel) : panel(panel) {}

    void Show(int number);
    void Hide();

private:
    StatusPanel& panel;
};
