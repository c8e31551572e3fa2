// Helps tests that press at random.
#pragma once

#include "engine/base/random.h"
#include "engine/base/text.h"
#include "engine/drawing/camera.h"
#include "engine/objects/world.h"
#include "play.h"
#include "ui/kit_button.h"

#include <gtest/gtest.h>
#include <malloc.h>
#if defined(__SANITIZE_ADDRESS__)
extern "C" std::size_t __sanitizer_get_current_allocated_bytes();
#endif

inline std::string TapAt(Vector2 place) {
    return "tap " + ToText(place.x) + " " + ToText(640 - place.y);
}

// A tap on one of the visible buttons. Empty: there is none.
inline std::string TapOnAnyButton(RandomSource& random) {
    List<Vector2> places;
    FindComponentWhere([&](Component& component) {
        if (!dynamic_cast<KitButton*>(&component)) return false;
        const Vector2 place =
            Camera::For(component.gameObject)->WorldToScreen(component.gameObject->transform.Position());
        if (dynamic_cast<KitButton&>(component).pointer.IsInSight(place)) places.Add(place);
        return false;
    });
    return places.empty() ? "" : TapAt(places[random.Below(places.Count())]);
}

// Checks that opening board after board does not use more and more memory. Call both functions when a board
// has just opened.
class Pile {
public:
    void Weigh() {
        objects = World::ObjectCount();
        bytes = BytesInUse();
    }
    bool IsWeighed() const { return bytes > 0; }
    void ExpectNoMore() const {
        EXPECT_LT(World::ObjectCount(), objects + 50);
        // Sounds and pictures are loaded at their first use and stay in memory.
        if (Amount(0, 1) == 1) {
            EXPECT_LT(BytesInUse(), bytes + 3'000'000);
        }
    }

private:
    static std::size_t BytesInUse() {
#if defined(__SANITIZE_ADDRESS__)
        return __sanitizer_get_current_allocated_bytes();
#else
        return mallinfo2().uordblks;
#endif
    }

    int objects = 0;
    std::size_t bytes = 0;
};
