/*
 * Checks the game's own pictures and the code that reads and draws them. The first tests load the
 * real assets and look at how sprites are packed on pages, whether figures are cut off, and
 * whether corner tiles fit together. The later ones give the reader faulty descriptions or build a
 * tiny game in a temporary folder, where the exact pixels are known. Loading replaces the
 * collections that Pictures holds for the whole process, so a test that loads other pictures has
 * to bring the game's back.
 */
#include "engine/pictures/pictures.h"

#include "engine/objects/data_node.h"
#include "engine/objects/scene_files.h"
#include "engine/pictures/pictures_part.h"
#include "project_folder.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <map>
#include <set>
#include <tuple>

#include <unistd.h>

namespace {

class GamePictures : public testing::Test {
protected:
    // Runs once for each suite built on this class and not before each test, since the tests only
    // read the pictures.
    static void SetUpTestSuite() {
        Pictures::Load(PROJECT_FOLDER "/assets");
        SceneFiles::Forget(); // otherwise prefabs would keep pictures loaded before
    }
};

TEST_F(GamePictures, AllCanBeDrawn) {
    for (const std::string& fault : Pictures::Check()) ADD_FAILURE() << fault;
}

// Smooth scaling also reads the pixel beside a sprite, or two pixels when the page is halved.
TEST_F(GamePictures, AreFarEnoughApartOnTheirPages) {
    // Sprites that share a page and an upper left corner are taken for the same picture, which may
    // have more than one name.
    std::set<std::tuple<int, float, float>> places;
    constexpr int Half = Pictures::PageSize / 2;
    std::map<int, std::vector<bool>> taken; // by page
    for (const std::string& name : Pictures::CollectionNames()) {
        for (const auto& [id, frame] : Pictures::Collection(name)->frames) {
            if (!places.emplace(frame.page, frame.u0, frame.v0).second)
                continue; // the same sprite with another name
            int left = static_cast<int>(frame.u0 * Pictures::PageSize),
                top = static_cast<int>(frame.v0 * Pictures::PageSize);
            int right = static_cast<int>(frame.u1 * Pictures::PageSize),
                bottom = static_cast<int>(frame.v1 * Pictures::PageSize);
            // Frames hold their corners as fractions of the page but their size in units, and both
            // must describe the same rectangle.
            ASSERT_EQ(right - left, frame.width * Pictures::PixelsPerUnit) << name << " " << id;
            // Even corners keep sprites on whole pixels when the page is halved. The space of two
            // pixels also keeps the loops below from going under 0.
            ASSERT_TRUE(left % 2 == 0 && top % 2 == 0 && left >= 2 && top >= 2) << name << " " << id;
            ASSERT_TRUE(right + 2 <= Pictures::PageSize && bottom + 2 <= Pictures::PageSize)
                << name << " " << id;
            // Holds one flag for each block of 2 by 2 pixels, which is one pixel of the halved
            // page. A page starts with no block taken.
            std::vector<bool>& page = taken.try_emplace(frame.page, Half * Half).first->second;
            // Each sprite also claims two pixels around itself, so neighbours end up at least four
            // apart. A sprite from x = 10 to 26 takes the blocks 4 to 13, and the next one can
            // start at 30.
            for (int y = top - 2; y < bottom + 2; y += 2) {
                for (int x = left - 2; x < right + 2; x += 2) {
                    auto place = static_cast<std::size_t>(y / 2 * Half + x / 2);
                    ASSERT_FALSE(page[place]) << name << " " << id << " overlaps another picture";
                    page[place] = true;
                }
            }
        }
    }
}

// Each further page is a texture that the graphics card has to load again and again.
TEST_F(GamePictures, AllOfABoardFitOnFourPages) {
    for (const std::string world : {"1", "2", "3", "4", "5"}) {
        std::set<int> pages;
        for (const std::string& name : Pictures::CollectionNames()) {
            // Figures that talk use the pictures of monsters and heroes.
            static const std::set<std::string> Others = {"menu", "editor", "online", "catalogue", "figures"};
            const std::string monsters =
                "monsters-" + (world == "5" ? "4" : world); // world 5 uses those of world 4
            // Leaves out collections that the board doesn't use, and the monsters of other worlds.
            if (Others.count(name) || (name.starts_with("monsters-") && name != monsters)) continue;
            const SpriteCollection& collection = *Pictures::Collection(name);
            for (const auto& [sprite, id] : collection.Ids()) {
                static const std::string Grounds[] = {"floor-", "wall-", "barrier-"};
                // Grounds of other worlds don't count: for world 1, the tile wall-2 is skipped
                // while wall-1 is kept. Tiles without one of these beginnings count for each
                // world.
                bool ofOtherWorld =
                    std::any_of(std::begin(Grounds), std::end(Grounds), [&](const std::string& ground) {
                        return name == "tiles" && sprite.starts_with(ground) &&
                               !sprite.starts_with(ground + world);
                    });
                // A set keeps each page once, however many sprites lie on it.
                if (!ofOtherWorld && !sprite.starts_with("locked-")) pages.insert(collection.Frame(id)->page);
            }
        }
        EXPECT_LE(pages.size(), 4u) << "world " << world;
    }
}

// Small gaps are hardly visible on the board, but menus and stories show figures larger.
TEST_F(GamePictures, FiguresAreNotCutAtTheirEdges) {
    // The fourth byte is the opacity, and fainter pixels such as soft edges are allowed to touch
    // the border.
    const auto isSeen = [](const std::uint8_t* pixel) { return pixel[3] > 60; };
    for (const std::string name : {"heroes", "portraits", "specials", "monsters-1"}) {
        for (const auto& [id, frame] : Pictures::Collection(name)->frames) {
            const std::string path = name + "/" + Pictures::Collection(name)->NameOf(id);
            // Takes the sprite as a picture of its own, so its border is the border of the image
            // and not that of a page.
            const PixelImage image = Pictures::Texture(path);
            const int right = image.width - 1, low = image.height - 1;
            int cut = 0;
            // Corner pixels are counted twice, by this loop and the next, which doesn't matter
            // because the sum has to be 0.
            for (int x = 0; x <= right; ++x) cut += isSeen(image.At(x, 0)) + isSeen(image.At(x, low));
            for (int y = 0; y <= low; ++y) cut += isSeen(image.At(0, y)) + isSeen(image.At(right, y));
            EXPECT_EQ(cut, 0) << path;
        }
    }
}

// Corner tiles that meet on a board must look the same at their common edge.
class CornerTilePictures : public GamePictures, public testing::WithParamInterface<const char*> {};

TEST_P(CornerTilePictures, JoinWithoutAGap) {
    // The quarters that a shape fills: upper left, upper right, lower left, lower right.
    static const std::pair<const char*, const char*> Shapes[] = {{"upper-left", "1000"},
                                                                 {"upper-right", "0100"},
                                                                 {"lower-left", "0010"},
                                                                 {"lower-right", "0001"},
                                                                 {"no-lower-right", "1110"},
                                                                 {"no-lower-left", "1101"},
                                                                 {"no-upper-right", "1011"},
                                                                 {"no-upper-left", "0111"},
                                                                 {"left", "1010"},
                                                                 {"upper", "1100"},
                                                                 {"right", "0101"},
                                                                 {"lower", "0011"},
                                                                 {"diagonal-rising", "0110"},
                                                                 {"diagonal-falling", "1001"},
                                                                 {"full", "1111"}};
    // The key is the string of quarters, so the comparisons below can read a tile's corners as
    // characters 0 to 3.
    std::map<std::string, PixelImage> tiles;
    for (const auto& [shape, quarters] : Shapes) {
        std::string name = std::string("tiles/") + GetParam() + "-" + shape;
        ASSERT_TRUE(Pictures::HasTexture(name)) << name;
        tiles[quarters] = Pictures::Texture(name);
    }

    auto difference = [](const std::uint8_t* a, const std::uint8_t* b) {
        int sum = std::abs(a[3] - b[3]);
        // The colour of a fully transparent pixel can't be seen, so colours count only where both
        // pixels show something. The largest sum is four times 255.
        if (a[3] > 0 && b[3] > 0) {
            for (int i = 0; i < 3; ++i) sum += std::abs(a[i] - b[i]);
        }
        return sum;
    };
    constexpr int Visible = 50; // of 1020: smaller differences can't be seen
    // Between rocks, three slanting lines cross the edge.
    const int mostPixels = std::string(GetParam()).starts_with("barrier") ? 6 : 0;
    // Pairs each tile with each other and with itself, since the same shape can also lie side by
    // side.
    for (const auto& [first, tile] : tiles) {
        for (const auto& [second, next] : tiles) {
            // The last column is used as the last row too, so tiles have to be square.
            int across = 0, down = 0, last = tile.width - 1;
            for (int i = 0; i < tile.width; ++i) {
                across += difference(tile.At(last, i), next.At(0, i)) > Visible;
                down += difference(tile.At(i, last), next.At(i, 0)) > Visible;
            }
            // Two tiles can be neighbours if the right quarters of the first equal the left
            // quarters of the second: upper (1100) ends with 1 and 0, and no-lower-left (1101)
            // begins with 1 and 0. Other pairs never meet on a board and may differ.
            if (first[1] == second[0] && first[3] == second[2]) {
                EXPECT_LE(across, mostPixels) << first << " left of " << second;
            }
            // The same from top to bottom: the lower quarters of the first have to equal the upper
            // quarters of the second.
            if (first[2] == second[0] && first[3] == second[1]) {
                EXPECT_LE(down, mostPixels) << first << " above " << second;
            }
        }
    }
}

INSTANTIATE_TEST_SUITE_P(Terrains, CornerTilePictures,
                         testing::Values("corner", "wall-1", "barrier-3b", "fire", "water"));

TEST(PicturePart, WrongDescriptionsAreReported) {
    struct Case {
        const char* shapes;
        const char* fault;
    };
    static const Case Cases[] = {
        {"<text>a</text>", "x.svg:2: <text> cannot be drawn"},
        {"<g>\n<path style=\"fill:red\"/></g>", "x.svg:3: 'style' cannot be drawn"},
        {"<path fill=\"red\"/>", "x.svg:2: 'red' is no colour; write #rrggbb, $name or none"},
        {"<path fill=\"url(#sky)\"/>", "x.svg:2: the gradient 'url(#sky)' must stand before its use"},
        {"<linearGradient id=\"a\" x1=\"3\"/>", "x.svg:2: places in a gradient are given in %"},
        {"<linearGradient id=\"a\" x1=\"\"/>", "x.svg:2: places in a gradient are given in %"},
        {"<g opacity=\"0.5\"><path opacity=\"0.5\"/></g>",
         "x.svg:2: opacity inside opacity: only the inner one would count"},
        {"<g><path/>", "x.svg:3: </svg> closes nothing"},
        {"<path d=\"M0 0/>", "x.svg:2: '\"' is missing"},
        {"<!-- forgotten", "x.svg:2: '-->' is missing"},
    };
    for (const Case& wrong : Cases) {
        try {
            PicturePart::ReadText(std::string("<svg viewBox=\"0 0 64 64\">\n") + wrong.shapes + "\n</svg>",
                                  "x.svg");
            // Is reached only if the reader threw nothing, that is, if it accepted the mistake.
            ADD_FAILURE() << "accepted: " << wrong.shapes;
        } catch (const AssetError& error) {
            EXPECT_STREQ(error.what(), wrong.fault);
        }
    }
}

// Writes the files of a game with four pictures into a new folder.
class FewPictures : public testing::Test {
protected:
    std::filesystem::path folder =
        std::filesystem::temp_directory_path() / ("pictures-" + std::to_string(::getpid()));

    void SetUp() override {
        std::filesystem::create_directories(folder / "pictures/parts");
        // Names can stand for other names: glass is the same as sky. The entry sky-dark gives the
        // darker shade a colour of its own.
        Write("palette.yaml",
              "sky: \"#4080c0\"\nsky-dark: \"#102030\"\nglass: sky\nletters: sky\noutline: sky\n");
        // The part leaves its colour open as $paint, and each sprite that uses it has to supply
        // one.
        Write("parts/square.svg",
              "<svg viewBox=\"0 0 8 8\"><path fill=\"$paint\" d=\"M0 0 H8 V8 H0 Z\"/></svg>");
    }
    void TearDown() override {
        std::filesystem::remove_all(folder);
        // Later tests expect the game's pictures, so they replace those of the removed folder, and
        // prefabs that may hold the old ones are forgotten.
        Pictures::Load(PROJECT_FOLDER "/assets");
        SceneFiles::Forget();
    }

    void Write(const std::string& name, const std::string& text) {
        std::ofstream(folder / "pictures" / name) << text;
    }
    // The text is put under the key sprites, so its lines need their indent and dash. The file
    // name makes the collection's name, things.
    void Load(const std::string& sprites) {
        Write("things.yaml", "pages: all\nsize: [8, 8]\nsprites:\n" + sprites);
        Pictures::Load(folder);
    }
    static std::string ColourOf(const PixelImage& image, int x, int y) {
        const std::uint8_t* pixel = image.At(x, y);
        // The longest text, six digits, a space and three digits, takes 11 bytes with its end.
        char text[16];
        std::snprintf(text, sizeof text, "%02x%02x%02x %d", pixel[0], pixel[1], pixel[2], pixel[3]);
        return text;
    }
};

TEST_F(FewPictures, ColoursCanHaveNames) {
    Load("  - {id: 4, name: plain, part: square.svg, colours: {paint: \"#ff0000\"}}\n"
         "  - {name: shadow, part: square.svg, colours: {paint: glass-dark}}\n"
         "  - {name: tinted, sprite: things/plain, tint: \"#800000\", opacity: 0.5}\n");
    EXPECT_EQ(ColourOf(Pictures::Texture("things/plain"), 8, 8), "ff0000 255");
    // The palette has no glass-dark, but glass is sky, so the shade is taken from sky-dark.
    EXPECT_EQ(ColourOf(Pictures::Texture("things/shadow"), 8, 8), "102030 255");
    // The tint multiplies the red of plain, ff times 80 out of ff, and half of 255 is rounded up
    // to 128.
    EXPECT_EQ(ColourOf(Pictures::Texture("things/tinted"), 8, 8), "800000 128");
    // Sprites without an id count on from the one before: plain has 4, shadow 5 and tinted 6.
    EXPECT_EQ(Pictures::Collection("things")->Id("tinted"), 6);
}

TEST_F(FewPictures, AMissingPictureIsReportedAndReplacedByACard) {
    Load("  - {name: later}\n"
         "  - {name: colourless, part: square.svg}\n"
         "  - {name: fine, part: square.svg, colours: {paint: sky}}\n");
    std::vector<std::string> faults = Pictures::Check();
    // The first sprite names nothing to draw and the second gives no paint; the third is right and
    // must add no fault.
    ASSERT_EQ(faults.size(), 2u);
    EXPECT_EQ(faults[0], "things/later: not drawn yet");
    EXPECT_TRUE(faults[1].ends_with("square.svg:1: nobody gives the colour '$paint'")) << faults[1];
    // The card that stands in for a missing picture is opaque, so the gap is plain to see in the
    // game.
    EXPECT_EQ(Pictures::Texture("things/later").At(8, 8)[3], 255);
}

TEST_F(FewPictures, TheirEdgesAreRepeatedOnThePage) {
    Load("  - {name: square, part: square.svg, colours: {paint: sky}}\n");
    // The sprite gives no id and is the first of its collection, so it has id 0.
    PixelImage page = Pictures::DrawPage(Pictures::Collection("things")->Frame(0)->page);
    EXPECT_EQ(ColourOf(page, 0, 0), "4080c0 255");
    // The square is 16 pixels wide, and its edge is repeated for two pixels on each side, which
    // fills 0 to 19. Pixel 20 is the first empty one.
    EXPECT_EQ(ColourOf(page, 19, 19), "4080c0 255");
    EXPECT_EQ(page.At(20, 10)[3], 0);
}

} // namespace
