#include "sample_board.h"

#include "board_picture.h"

#include <map>

namespace {

// # wall, X barrier, w water, f fire, ? covered. Letters and digits are objects on the floor.
const char* const Rows[] = {
    "XXXXXXXXXXXXXXXX", //
    "X.s.#..k##?????X", //
    "X.###..D##?????X", //
    "X..1#.w...#????X", //
    "X2...www.h.????X", //
    "XXX.#ww.e.t.???X", //
    "X.X.##..##.ff?.X", //
    "X.pc.#H.#..fff.X", //
    "X.o.m#3..q.5.4.X", //
    "XXXXXXXXXXXXXXXX", //
};
const std::map<char, std::string> Things = {
    {'s', "items/skill"},        {'k', "items/key-1"},         {'D', "items/door-1"},
    {'h', "items/heal-potion"},  {'e', "items/energy-potion"}, {'t', "items/spike-trap"},
    {'p', "items/portal-1"},     {'c', "items/coin-pile"},     {'o', "items/offer-stand"},
    {'m', "items/message-sign"}, {'q', "items/curse-trap"},    {'H', "heroes/hero-0"},
    {'1', "monsters/kind-0-1"},  {'2', "monsters/kind-1-2"},   {'3', "monsters/kind-3-3"},
    {'4', "monsters/kind-5-1"},  {'5', "monsters/kind-9-1"},
};

} // namespace

PixelImage SampleBoard(int world, char variant) {
    std::vector<std::vector<PictureCell>> cells;
    for (const std::string row : Rows) {
        cells.emplace_back();
        for (const char sign : row) {
            const auto thing = Things.find(sign);
            const bool ground = std::string("#Xwf").find(sign) != std::string::npos;
            cells.back().push_back(
                {ground ? sign : '.', thing != Things.end() ? thing->second : "", sign == '?'});
        }
    }
    return BoardPicture(cells, world, variant);
}
