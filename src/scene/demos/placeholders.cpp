// Components without behaviour. A scene can use them until the real component is written. The scene
// SmallThings has some.
#include "engine/objects/class_table.h"

#include <utility>

class PlaceholderBehaviour : public Component {
public:
    int slot = -1;
};
COMPONENT(PlaceholderBehaviour).field("slot", &PlaceholderBehaviour::slot);

namespace {

template<int Number> class PlaceholderScript : public Component {};

template<int... Numbers> bool NameThem(std::integer_sequence<int, Numbers...>) {
    const auto name = [](int number) {
        return std::string("PlaceholderScript") + (number < 9 ? "0" : "") + std::to_string(number + 1);
    };
    (ClassTable::Of<PlaceholderScript<Numbers>>().Named(name(Numbers).c_str()), ...);
    return true;
}
[[maybe_unused]] const bool named = NameThem(std::make_integer_sequence<int, 22>());

} // namespace
