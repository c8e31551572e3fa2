#include "sample_board.h"

#include "engine/pictures.h"

#include <map>
#include <string>

namespace {

// # wall, X barrier, w water, f fire, ? covered; letters and digits stand for things on the floor.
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
constexpr int Columns = 16, RowCount = 10, Cell = 64 * Pictures::PixelsPerUnit;

const std::map<char, std::string> Things = {
    {'s', "items/skill"},        {'k', "items/key-1"},         {'D', "items/door-1"},
    {'h', "items/heal-potion"},  {'e', "items/energy-potion"}, {'t', "items/spike-trap"},
    {'p', "items/portal-1"},     {'c', "items/coin-pile"},     {'o', "items/offer-stand"},
    {'m', "items/message-sign"}, {'q', "items/curse-trap"},    {'H', "heroes/hero-0"},
    {'1', "monsters/kind-0-1"},  {'2', "monsters/kind-1-2"},   {'3', "monsters/kind-3-3"},
    {'4', "monsters/kind-5-1"},  {'5', "monsters/kind-9-1"},
};

const char* const Shapes[] = {
    "",      "upper-right",      "upper-left",    "upper",         "lower-right",
    "right", "diagonal-falling", "no-lower-left", "lower-left",    "diagonal-rising",
    "left",  "no-lower-right",   "lower",         "no-upper-left", "no-upper-right",
    "full"};

struct Board {
    PixelImage image{Columns * Cell, RowCount* Cell};
    std::map<std::string, PixelImage> sprites;

    // The board shades every second floor tile to half its colour.
    void Put(const std::string& name, float column, float row, int shade = 1) {
        auto [place, isNew] = sprites.try_emplace(name + (shade > 1 ? " shaded" : ""));
        if (isNew) {
            place->second = Pictures::Texture(name);
            std::vector<std::uint8_t>& pixels = place->second.pixels;
            for (std::size_t i = 0; i < pixels.size(); ++i) {
                if (i % 4 != 3) pixels[i] = static_cast<std::uint8_t>(pixels[i] / shade);
            }
        }
        const PixelImage& sprite = place->second;
        image.Blend(sprite, static_cast<int>((column + 0.5f) * Cell) - sprite.width / 2,
                    static_cast<int>((row + 0.5f) * Cell) - sprite.height / 2);
    }

    // The corner tile under which the cell is the upper left one.
    void PutCorner(const std::string& terrain, char sign, int column, int row, float shift) {
        auto is = [&](int c, int r) { return Rows[r][c] == sign ? 1 : 0; };
        int code =
            8 * is(column, row + 1) + 4 * is(column + 1, row + 1) + 2 * is(column, row) + is(column + 1, row);
        if (code == 0) return;
        Put("tiles/" + terrain + "-" + Shapes[code], static_cast<float>(column) + 0.5f + shift,
            static_cast<float>(row) + 0.5f + shift);
    }
};

} // namespace

PixelImage SampleBoard(int world, char variant) {
    Board board;
    std::string number = std::to_string(world);
    for (int row = 0; row < RowCount; ++row) {
        for (int column = 0; column < Columns; ++column) {
            auto x = static_cast<float>(column), y = static_cast<float>(row);
            board.Put("textures/ground", x, y);
            if (Rows[row][column] == 'X') continue;
            std::string floor =
                "tiles/floor-" + number + variant + std::to_string(1 + (column * 7 + row * 5) % 6);
            board.Put(floor, x, y, (row + column) % 2 ? 2 : 1);
        }
    }
    for (int row = 0; row + 1 < RowCount; ++row) {
        for (int column = 0; column + 1 < Columns; ++column)
            board.PutCorner("water", 'w', column, row, 4 / 64.0f);
    }
    for (int row = 0; row < RowCount; ++row) {
        for (int column = 0; column < Columns; ++column) {
            if (row + 1 < RowCount && column + 1 < Columns) {
                board.PutCorner("wall-" + number, '#', column, row, 0);
                board.PutCorner("barrier-" + number + variant, 'X', column, row, 0);
                board.PutCorner("fire", 'f', column, row, 2 / 64.0f);
            }
        }
        for (int column = 0; column < Columns; ++column) {
            auto thing = Things.find(Rows[row][column]);
            if (thing == Things.end()) continue;
            std::string name = thing->second;
            if (name.starts_with("monsters/")) name.insert(8, "-" + std::to_string(world < 5 ? world : 1));
            board.Put(name, static_cast<float>(column), static_cast<float>(row));
        }
    }
    for (int row = 0; row < RowCount; ++row) {
        for (int column = 0; column < Columns; ++column) {
            if (Rows[row][column] == '?') {
                board.Put("covers/cover", static_cast<float>(column), static_cast<float>(row));
            }
        }
    }
    return board.image;
}
