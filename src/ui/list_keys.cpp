#include "ui/list_keys.h"

#include "engine/input/input.h"

#include <algorithm>

int StepByArrows(int chosen, int rows) {
    if (Input::IsTyping() || rows == 0) return chosen;
    for (const TypedKey& key : Input::TypedKeys()) {
        if (key.key == "Down") chosen = std::min(chosen + 1, rows - 1);
        if (key.key == "Up") chosen = std::max(chosen - 1, 0);
    }
    return chosen;
}
