// Previews what lies on a cell, or what a button asks for.
#pragma once

#include <string>

class StatusPanel;

class CellInspector {
public:
    explicit CellInspector(StatusPanel& panel) : panel(panel) {}

    void Inspect(); // GameState.TargetColumn, TargetRow
    void ShowDetail(const std::string& key);
    void ShowItem(int number);

private:
    StatusPanel& panel;
};
