// Figures of the monsters. Those that move walk in step with the hero, a mark over each says what it is up
// to, and a bar how well it is.
#pragma once

#include "data/state/monster.h"
#include "engine/base/maths.h"
#include "engine/objects/ref.h"

#include <map>

class GameObject;

struct MonstersActed;

// By a monster's tier, and for the dice that the hero carries.
inline constexpr Color TierColours[4] = {
    {0.62f, 0.62f, 0.68f, 1}, {0.36f, 0.72f, 0.35f, 1}, {0.3f, 0.55f, 0.95f, 1}, {0.97f, 0.72f, 0.2f, 1}};

class MonsterFigures {
public:
    struct Figure {
        Ref<GameObject> body;
        Ref<GameObject> disguise; // what is seen in its place
        // Of those that move
        Ref<GameObject> alertMark;
        Ref<GameObject> healthBar; // hidden until it is fought
        int held = 0;              // over the covers, by so many actions
    };
    const Figure& Of(const Monster& monster) const { return figures.at(monster.number); }

    void Add(const Monster& monster, const Ref<GameObject>& body);
    void Refresh(const Monster& monster);
    void ShowHealth(const Monster& monster);
    void ShowTier(const Monster& monster);
    void ShowState(const Monster& monster);
    // Some look like a pile of coins or a piece of wall, until he attacks them or lays hands on them.
    void Unmask(const Monster& monster);
    void Engage(const Monster& monster); // in a fight everybody sees what it is up to
    void Show(const MonstersActed& acted);
    void Settle(); // everyone is where he belongs
    // Over the covers, so that he sees it there.
    void Hold(const Monster& monster);
    void LetGo(const List<int>& numbers);

private:
    void ShowFace(const Monster& monster);
    void ShowDepth(const Monster& monster);
    Vector3 PlaceOf(const Monster& monster) const;

    std::map<int, Figure> figures; // by the numbers of the monsters
};
