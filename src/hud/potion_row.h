// A stock of up to 20 potions.
#pragma once

class StatusPanel;

class PotionRow {
public:
    explicit PotionRow(StatusPanel& panel) : panel(panel) {}

    void Add(); // a full row drinks it at once, where the rules say so
    int Use();  // drinks one and returns the amount
    void Rebuild();

private:
    StatusPanel& panel;
};
