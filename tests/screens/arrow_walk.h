// Finds out which buttons the arrow keys reach.
#pragma once

#include "screens/taps.h"
#include "ui/key_cursor.h"
#include "ui/panels.h"

#include <map>

// Moves between buttons by arrow keys alone, and tries each arrow once at each button.
class ArrowWalk {
public:
    explicit ArrowWalk(Play& play) : play(play) { Press("Down"); }

    // False: all arrows have been tried.
    bool GoOn() {
        const std::string from = At(), arrow = NextArrow();
        if (from.empty() || arrow.empty()) return false;
        Press(arrow);
        ways[from][arrow] = At();
        return true;
    }
    bool HasReached(const GameObject& button) const { return ways.contains(PlaceOf(button)); }

private:
    void Press(const std::string& arrow) { play.Do("key " + arrow + "\nwait 3"); }

    static std::string
    PlaceOf(const GameObject& button) { // includes the place, because several buttons can have the same name
        const Vector3 place = button.transform.LocalPosition();
        return button.Name() + " " + ToText(RoundToInt(place.x)) + " " + ToText(RoundToInt(place.y));
    }
    static std::string At() {
        return KeyCursor::Button() ? PlaceOf(*KeyCursor::Button()->gameObject) : std::string();
    }

    // The first arrow on the shortest way to a button with an untried arrow.
    std::string NextArrow() {
        List<std::pair<std::string, std::string>> seen = {{At(), ""}};
        for (int i = 0; i < seen.Count(); ++i) {
            const auto [place, first] = seen[i];
            for (const char* arrow : {"Left", "Right", "Up", "Down"}) {
                const std::string by = first.empty() ? arrow : first;
                if (!ways[place].contains(arrow)) return by;
                const std::string to = ways[place][arrow];
                const auto isTo = [&](const auto& each) { return each.first == to; };
                if (std::ranges::none_of(seen, isTo)) seen.Add({to, by});
            }
        }
        return "";
    }

    Play& play;
    std::map<std::string, std::map<std::string, std::string>>
        ways; // ways[from][arrow]: the button that it leads to
};

inline bool Reach(Play& play, const std::string& name) {
    ArrowWalk walk(play);
    for (int step = 0; step < 400; ++step) {
        if (KeyCursor::Button() && KeyCursor::Button()->gameObject->Name() == name) return true;
        if (!walk.GoOn()) return false;
    }
    return false;
}

// All buttons that can be pressed but not reached by arrows.
inline List<std::string> OutOfReach(Play& play) {
    ArrowWalk walk(play);
    while (walk.GoOn()) {
    }
    List<std::string> missed;
    for (const std::string& each : ButtonsInSight()) {
        const Ref<GameObject> button = play.Object(each);
        if (!walk.HasReached(*button) && Panels::HearsKeys(button)) missed.Add(each);
    }
    return missed;
}
