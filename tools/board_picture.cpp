#include "board_picture.h"

#include "engine/pictures/pictures.h"

#include <map>

namespace {

using Rows = std::vector<std::vector<PictureCell>>;
constexpr int Cell = 64 * Pictures::PixelsPerUnit;

const char* const Shapes[] = {
    "",      "upper-right",      "upper-left",    "upper",         "lower-right",
    "right", "diagonal-falling", "no-lower-left", "lower-left",    "diagonal-rising",
    "left",  "no-lower-right",   "lower",         "no-upper-left", "no-upper-right",
    "full"};

struct Board {
    const Rows& rows;
    PixelImage image{Cell * static_cast<int>(rows[0].size()), Cell* static_cast<int>(rows.size())};
    std::map<std::string, PixelImage> sprites = {};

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

    // The tile at the lower right corner of this cell.
    void PutCorner(const std::string& terrain, char sign, int column, int row, float shift) {
        auto is = [&](int c, int r) { return rows[r][c].ground == sign ? 1 : 0; };
        int code =
            8 * is(column, row + 1) + 4 * is(column + 1, row + 1) + 2 * is(column, row) + is(column + 1, row);
        if (code == 0) return;
        Put("tiles/" + terrain + "-" + Shapes[code], static_cast<float>(column) + 0.5f + shift,
            static_cast<float>(row) + 0.5f + shift);
    }
};

} // namespace

PixelImage BoardPicture(const Rows& rows, int world, char variant) {
    Board board{rows};
    const int rowCount = static_cast<int>(rows.size()), columns = static_cast<int>(rows[0].size());
    const std::string number = std::to_string(world);
    for (int row = 0; row < rowCount; ++row) {
        for (int column = 0; column < columns; ++column) {
            const auto x = static_cast<float>(column), y = static_cast<float>(row);
            board.Put("textures/ground", x, y);
            if (rows[row][column].ground == 'X') continue;
            const std::string floor =
                "tiles/floor-" + number + variant + std::to_string(1 + (column * 7 + row * 5) % 6);
            board.Put(floor, x, y, (row + column) % 2 ? 2 : 1);
        }
    }
    for (int row = 0; row + 1 < rowCount; ++row) {
        for (int column = 0; column + 1 < columns; ++column)
            board.PutCorner("water", 'w', column, row, 4 / 64.0f);
    }
    for (int row = 0; row < rowCount; ++row) {
        for (int column = 0; column < columns; ++column) {
            if (row + 1 < rowCount && column + 1 < columns) {
                board.PutCorner("wall-" + number, '#', column, row, 0);
                board.PutCorner("barrier-" + number + variant, 'X', column, row, 0);
                board.PutCorner("fire", 'f', column, row, 2 / 64.0f);
            }
        }
        for (int column = 0; column < columns; ++column) {
            std::string name = rows[row][column].thing;
            if (name.empty()) continue;
            if (name.starts_with("monsters/")) name.insert(8, "-" + std::to_string(std::min(world, 4)));
            board.Put(name, static_cast<float>(column), static_cast<float>(row));
        }
    }
    for (int row = 0; row < rowCount; ++row) {
        for (int column = 0; column < columns; ++column) {
            if (rows[row][column].covered)
                board.Put("covers/cover-" + number, static_cast<float>(column), static_cast<float>(row));
        }
    }
    return board.image;
}
