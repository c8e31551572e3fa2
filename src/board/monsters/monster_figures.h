// Shows the monsters. Those that move do so during the hero's step, and have a mark for their state (idle,
// alert, watching or hunting) and a health bar.
#pragma once

#include "data/state/monster.h"
#include "engine/base/maths.h"
#include "engine/objects/ref.h"

#include <map>

class GameObject;

struct MonstersActed;

// Colours for the tiers of monsters, and of the hero's dice.
inline constexpr Color TierColours[4] = {
    {1, 1, 1, 1}, {0.24f, 0.56f, 0.96f, 1}, {0.91f, 0.75f, 0.22f, 1}, {0.52f, 0.29f, 1, 1}};

class MonsterFigures {
public:
    static constexpr int StrengthMark = 4; // among the sprites of a figure

    struct Figure {
        Ref<GameObject> body;
        Ref<GameObject> disguise; // what is seen in its place
        // Only for monsters that move:
        Ref<GameObject> alertMark;
        Ref<GameObject> healthBar; // hidden until it is fought
        int held = 0;              // number of actions that show it above the covers now
    };
    const Figure& Of(const Monster& monster) const { return figures.at(monster.number); }

    void Add(const Monster& monster, const Ref<GameObject>& body);
    void Refresh(const Monster& monster);
    // Shows the true figure of a monster that was disguised as coins or as a wall.
    void Unmask(const Monster& monster);
    void Engage(const Monster& monster); // unmasks it, and hides the mark of its state
    void Show(const MonstersActed& acted);
    void Settle(); // puts every figure on its cell at once
    // Shows the monster above the covers until LetGo().
    void Hold(const Monster& monster);
    void LetGo(const List<int>& numbers);

private:
    void ShowState(const Monster& monster);
    void ShowTier(const Monster& monster);
    void ShowHealth(const Monster& monster);
    void ShowFace(const Monster& monster);
    void ShowDepth(const Monster& monster);
    Vector3 PlaceOf(const Monster& monster) const;

    std::map<int, Figure> figures; // by Monster::number
};
