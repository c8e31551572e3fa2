/*
 * Measures letters at one large size and draws them into shared pages at the size asked for.
 * FontOf chooses the font, opening the fonts first if needed, so the functions that index `fonts`
 * rely on it having run. Measures, font choices and drawn letters are remembered. Pointers from
 * Draw lead into drawnLetters and pages, and stay valid until MakeRoom throws both away.
 */
#include "engine/pictures/letters.h"

#include "engine/base/failures.h"
#include "engine/base/text.h"
#include "engine/drawing/screen_image.h"
#include "engine/pictures/font_files.h"

#include <SDL_ttf.h>

#include <algorithm>
#include <cmath>
#include <map>
#include <memory>
#include <unordered_map>
#include <vector>

namespace {

// The library measures in whole pixels, so this size gives shares in steps of a thousandth.
constexpr int MeasureSize = 1000; // pixels
// MostPages is no hard limit: a frame may exceed it, and MakeRoom then clears the pages.
constexpr int PageSize = 1024, MostPages = 8;

// The same file is opened twice, so changing the size for drawing doesn't disturb the measures.
struct Font {
    TTF_Font* measuring = nullptr; // always has the size MeasureSize
    TTF_Font* drawing = nullptr;
    int drawingSize = 0;
};

struct Page {
    PixelImage pixels{PageSize, PageSize};
    // The function holds the address of this page, so a page must not move. That is why `pages`
    // stores pointers.
    ScreenImage image{[this] { return pixels; }, PageSize, PageSize, 0};
    Page() {
        // Transparent pixels are white as well, so smooth scaling doesn't darken the edges of
        // letters.
        pixels.Fill(255, 255, 255);
        for (std::size_t alpha = 3; alpha < pixels.pixels.size(); alpha += 4) pixels.pixels[alpha] = 0;
    }
    // The next free corner, and the height of the tallest letter in the current row.
    int x = 0, y = 0, rowHeight = 0;
};

// Letters without a picture are stored too, so a space isn't tried again at each Draw.
struct DrawnLetter {
    bool isSeen = false;
    Letters::Picture picture;
};

struct Key {
    int font;
    char32_t code;
    // `size` is in 72nds of a pixel, as Draw computes it.
    int size, quarter;
    auto operator<=>(const Key&) const = default;
};

struct Fonts : std::vector<Font> {
    ~Fonts() {
        if (empty()) return;
        // The fonts must be closed before TTF_Quit ends the library.
        for (const Font& font : *this) {
            TTF_CloseFont(font.measuring);
            TTF_CloseFont(font.drawing);
        }
        TTF_Quit();
    }
} fonts;
std::unordered_map<std::uint64_t, int> fontOf;
std::unordered_map<std::uint64_t, float> advances, kernings;
std::map<Key, DrawnLetter> drawnLetters;
std::vector<std::unique_ptr<Page>> pages;

// A letter needs 21 bits.
std::uint64_t Together(int first, char32_t letter, char32_t next = 0) {
    // `next` takes bits 0 to 20, `letter` bits 21 to 41, and `first` the bits above. For font 1
    // and the letter 'A' (65) that is 2^42 + 65 * 2^21.
    return static_cast<std::uint64_t>(first) << 42 | static_cast<std::uint64_t>(letter) << 21 | next;
}

void OpenFonts() {
    if (!fonts.empty()) return;
    if (TTF_Init() != 0) throw Failure(std::string("no letters: ") + TTF_GetError());
    // The text fonts go first, because FontOf takes index 0 for normal and 1 for bold letters.
    std::vector<std::string> files = {FontFiles::Medium(), FontFiles::Bold()};
    files.insert(files.end(), FontFiles::Others().begin(), FontFiles::Others().end());
    for (const std::string& file : files) {
        Font font;
        font.measuring = TTF_OpenFont(file.c_str(), MeasureSize);
        font.drawing = TTF_OpenFont(file.c_str(), MeasureSize);
        if (!font.measuring || !font.drawing) continue;
        // Hinting would round the measures to the pixels of the large size. Light hinting for
        // drawing shifts outlines only vertically, so quarters of a pixel still count
        // horizontally.
        TTF_SetFontHinting(font.measuring, TTF_HINTING_NONE);
        TTF_SetFontHinting(font.drawing, TTF_HINTING_LIGHT);
        fonts.push_back(font);
    }
    if (fonts.empty()) throw Failure("no font is installed");
}

// The text font with this weight, or the first font that has the letter.
int FontOf(Letters::Kind letter) {
    OpenFonts();
    auto [place, isNew] = fontOf.try_emplace(Together(letter.bold, letter.code), 0);
    if (!isNew) return place->second;
    int wanted = letter.bold && fonts.size() > 1 ? 1 : 0;
    // Stored before the search, so a letter that no font has is remembered too and isn't searched
    // again.
    place->second = wanted;
    if (TTF_GlyphIsProvided32(fonts[static_cast<std::size_t>(wanted)].measuring, letter.code)) return wanted;
    for (std::size_t i = 0; i < fonts.size(); ++i) {
        if (TTF_GlyphIsProvided32(fonts[i].measuring, letter.code))
            return place->second = static_cast<int>(i);
    }
    return wanted;
}

int WidthOf(TTF_Font* font, const std::string& text) {
    int width = 0;
    TTF_SizeUTF8(font, text.c_str(), &width, nullptr);
    return width;
}

// Finds free space of this size, with a transparent pixel around it.
Page& FindPlace(int width, int height) {
    // Looks at the last page alone. With x at 1000, a letter 30 wide needs 1031 of 1024 pixels and
    // starts a new row. A new page is returned unchecked, so the caller must refuse letters that
    // are too large, and must move x and rowHeight on itself.
    if (!pages.empty()) {
        Page& page = *pages.back();
        if (page.x + width + 1 > PageSize) {
            page.x = 0;
            page.y += page.rowHeight;
            page.rowHeight = 0;
        }
        if (page.y + height + 1 <= PageSize) return page;
    }
    pages.push_back(std::make_unique<Page>());
    return *pages.back();
}

// Letters are drawn four times as wide. Each pixel is the average of four.
PixelImage Narrowed(const SDL_Surface& wide, int pen, int quarter, int& left) {
    // `pen` is the column of the letter's origin. With pen 2, quarter 1 and 10 columns, the pixels
    // go from -1 to 2, so the result is 4 wide. Plain division would round -1/4 to 0, hence floor.
    int first = static_cast<int>(std::floor(static_cast<float>(quarter - pen) / Letters::Quarters));
    int last = (wide.w - 1 - pen + quarter) / Letters::Quarters;
    PixelImage narrow(last - first + 1, wide.h);
    for (int y = 0; y < wide.h; ++y) {
        // Rows can be longer than their visible pixels, so the start of a row follows from the
        // pitch in bytes.
        const auto* row = reinterpret_cast<const std::uint32_t*>(static_cast<const char*>(wide.pixels) +
                                                                 std::ptrdiff_t(y) * wide.pitch);
        std::vector<int> sums(static_cast<std::size_t>(narrow.width));
        for (int x = 0; x < wide.w; ++x) {
            // Subtracting `first` makes the index start at 0. The top byte of a pixel is its
            // alpha.
            sums[static_cast<std::size_t>((x - pen + quarter - first * Letters::Quarters) /
                                          Letters::Quarters)] += static_cast<int>(row[x] >> 24);
        }
        for (int x = 0; x < narrow.width; ++x) {
            std::uint8_t* pixel = narrow.At(x, y);
            pixel[0] = pixel[1] = pixel[2] = 255;
            // Divides by four even at the ends, where fewer columns fall into a pixel, so a partly
            // covered pixel gets fainter.
            pixel[3] = static_cast<std::uint8_t>(sums[static_cast<std::size_t>(x)] / Letters::Quarters);
        }
    }
    left = first;
    return narrow;
}

DrawnLetter DrawLetter(const Key& key) {
    Font& font = fonts[static_cast<std::size_t>(key.font)];
    // Setting the size is skipped if the last letter had the same one. For 20 pixels, key.size is
    // 1440: the letter gets 1440 / 72 = 20 pixels high, and four times that resolution across.
    if (font.drawingSize != key.size) {
        // With a font size of 1, a letter is resolution / 72 pixels high.
        TTF_SetFontSizeDPI(font.drawing, 1, static_cast<unsigned>(key.size * Letters::Quarters),
                           static_cast<unsigned>(key.size));
        font.drawingSize = key.size;
    }
    int leftEnd = 0, rightEnd = 0;
    TTF_GlyphMetrics32(font.drawing, key.code, &leftEnd, &rightEnd, nullptr, nullptr, nullptr);
    DrawnLetter letter;
    if (rightEnd <= leftEnd) return letter;
    SDL_Surface* surface = TTF_RenderGlyph32_Blended(font.drawing, key.code, {255, 255, 255, 255});
    if (!surface) return letter;
    int left = 0;
    // If the letter reaches left of its origin, the surface starts at that left end, and the
    // origin lies -leftEnd columns inside. Otherwise it is column 0.
    PixelImage pixels = Narrowed(*surface, std::max(0, -leftEnd), key.quarter, left);
    SDL_FreeSurface(surface);
    // Such a letter would not fit even on a new page with its free pixel, so it counts as not
    // seen.
    if (pixels.width >= PageSize || pixels.height >= PageSize) return letter;

    Page& page = FindPlace(pixels.width, pixels.height);
    for (int y = 0; y < pixels.height; ++y) {
        std::copy(pixels.At(0, y), pixels.At(0, y) + pixels.width * 4, page.pixels.At(page.x, page.y + y));
    }
    page.image.ChangedPart(page.x, page.y, pixels);
    auto share = [](int place) { return static_cast<float>(place) / PageSize; };
    letter.isSeen = true;
    // The part is given in shares of the page. `top` is negative because y grows downwards and the
    // ascent lies above the baseline.
    letter.picture = {
        &page.image,
        {share(page.x), share(page.y), share(page.x + pixels.width), share(page.y + pixels.height)},
        left,
        -TTF_FontAscent(font.drawing),
        pixels.width,
        pixels.height};
    page.x += pixels.width + 1;
    page.rowHeight = std::max(page.rowHeight, pixels.height + 1);
    return letter;
}

} // namespace

namespace Letters {

bool CanDraw(char32_t code) {
    // FontOf also names a font if none has the letter, so the chosen one must be asked again.
    const int font = FontOf({code, false});
    return TTF_GlyphIsProvided32(fonts[static_cast<std::size_t>(font)].measuring, code) != 0;
}

float Advance(Kind letter) {
    int font = FontOf(letter);
    auto [place, isNew] = advances.try_emplace(Together(font, letter.code), 0);
    // Measured once: an advance of 560 pixels becomes 0.56 of the font's size.
    if (isNew) {
        int advance = 0;
        TTF_GlyphMetrics32(fonts[static_cast<std::size_t>(font)].measuring, letter.code, nullptr, nullptr,
                           nullptr, nullptr, &advance);
        place->second = static_cast<float>(advance) / MeasureSize;
    }
    return place->second;
}

float Kerning(Kind left, Kind right) {
    int font = FontOf(left);
    // Letters of different fonts have no common table of distances.
    if (font != FontOf(right)) return 0;
    auto [place, isNew] = kernings.try_emplace(Together(font, left.code, right.code), 0);
    if (isNew) {
        // The library has no function for the distance of a pair of letters, so it follows from the width of
        // both together.
        TTF_Font* measuring = fonts[static_cast<std::size_t>(font)].measuring;
        // Without the right letter's own width, the distance between both origins remains. With a
        // pair of 1150, a right letter of 600 and an advance of 0.58, the correction is 0.55 -
        // 0.58 = -0.03.
        float pair = static_cast<float>(WidthOf(measuring, Utf8({left.code, right.code})) -
                                        WidthOf(measuring, Utf8({right.code}))) /
                     MeasureSize;
        place->second = pair - Advance(left);
    }
    return place->second;
}

const Picture* Draw(Kind letter, float pixels, int quarter) {
    Key key = {FontOf(letter), letter.code, static_cast<int>(std::lround(pixels * 72)), quarter};
    auto found = drawnLetters.find(key);
    // Elements of a map don't move, so the returned pointer survives later letters.
    if (found == drawnLetters.end()) found = drawnLetters.emplace(key, DrawLetter(key)).first;
    return found->second.isSeen ? &found->second.picture : nullptr;
}

void MakeRoom() {
    // Acts from the ninth page on. Both go together, because the stored letters point to the
    // images of the pages.
    if (pages.size() <= MostPages) return;
    drawnLetters.clear();
    pages.clear();
}

} // namespace Letters
