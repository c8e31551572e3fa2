/*
 * Reads pictures from asset entries and draws them. Picture::Read() makes the layers; Draw() takes
 * them in order, places each with a matrix, blends it onto a canvas of floats, and makes bytes of
 * that at the end. A layer that shows another picture leads back into DrawLayers(). Names of
 * colours are resolved only while drawing, so one part can have other colours in each picture.
 * Threads share the parts under partsLock, but palette and pictures are read without a lock and
 * must not change meanwhile.
 */
#include "engine/pictures/pictures_painter.h"

#include "engine/base/text.h"

#include <SDL_image.h>

#include <algorithm>
#include <cmath>
#include <set>

// Colours are multiplied by their alpha, so that layers add up exactly.
struct PicturePainter::Canvas {
    int width, height;
    // Red, green, blue and alpha of each pixel, row by row. All start at 0, which is transparent.
    std::vector<float> pixels;

    Canvas(int width, int height) : width(width), height(height), pixels(std::size_t(width) * height * 4) {}

    // `colour` must not be multiplied by its alpha.
    void Blend(int x, int y, const float (&colour)[3], float alpha, PictureLayer::Where where) {
        float* pixel = &pixels[(std::size_t(y) * width + x) * 4];
        float before = pixel[3];
        // With 0.5 already there and a new alpha of 0.4, Above gives 0.4 + 0.3 = 0.7 and Behind
        // 0.2 + 0.5 = 0.7. Inside gives 0.2 + 0.3 = 0.5: it never changes the alpha of the canvas.
        float kept = where == PictureLayer::Where::Behind ? 1 : 1 - alpha;
        float drawn = where == PictureLayer::Where::Inside   ? alpha * before
                      : where == PictureLayer::Where::Behind ? alpha * (1 - before)
                                                             : alpha;
        for (int i = 0; i < 3; ++i) pixel[i] = colour[i] * drawn + pixel[i] * kept;
        pixel[3] = drawn + before * kept;
    }

    PixelImage Finished() const;
};

struct PicturePainter::Matrix {
    float a = 1, b = 0, c = 0, d = 1, e = 0, f = 0; // as in SVG

    // The right matrix is applied first, so matrix * Of(...) leads from the object to its picture
    // and then to the canvas.
    Matrix operator*(const Matrix& m) const {
        return {a * m.a + c * m.b, b * m.a + d * m.b,     a * m.c + c * m.d,
                b * m.c + d * m.d, a * m.e + c * m.f + e, b * m.e + d * m.f + f};
    }
    // The root of the change in area: scales of 2 and 8 count as 4. A mirrored matrix has a
    // negative determinant, hence the absolute value.
    float Scale() const { return std::sqrt(std::abs(a * d - b * c)); }
    static Matrix Moved(float x, float y) { return {1, 0, 0, 1, x, y}; }

    // Fits an object of this size into the picture, centred, and then moves it as the layer says.
    static Matrix Of(const PictureLayer& layer, const Picture& picture, float width, float height) {
        // The smaller ratio, so that both sides fit: 64 x 64 in 32 x 48 gives 0.5, not 0.75.
        float fit = std::min(picture.width / width, picture.height / height);
        float angle = layer.turn * 3.14159265f / 180;
        float cosine = std::cos(angle), sine = std::sin(angle);
        // To be read from the right: the middle of the object goes to 0, then it is scaled, turned
        // and moved to its place. In another order it would turn and mirror around its corner.
        return Moved(picture.width / 2 + layer.x, picture.height / 2 + layer.y) *
               Matrix{cosine, sine, -sine, cosine, 0, 0} *
               Matrix{layer.scaleX * fit, 0, 0, layer.scaleY * fit, 0, 0} * Moved(-width / 2, -height / 2);
    }
};

namespace {

void ReadPair(const DataNode& node, float& first, float& second) {
    if (node.kind != DataNode::Kind::List || node.items.size() != 2)
        node.Fail("two numbers are expected: [1, 2]");
    first = node.items[0].AsFloat();
    second = node.items[1].AsFloat();
}

// Overwrites names that are already there, so the order of calls decides: common colours first,
// then those of the entry, then those of the layer.
void ReadColours(const DataNode& node, PictureColours& colours) {
    if (node.kind != DataNode::Kind::Map) node.Fail("colours are written {name: colour}");
    for (const auto& [name, colour] : node.entries) colours[name] = colour.AsText();
}

// A key that ReadLayer() learns must be added here too, or RefuseOthers() rejects it.
const std::set<std::string> LayerKeys = {"part",   "sprite", "letters", "colours", "at",
                                         "scale",  "turn",   "mirror",  "tint",    "opacity",
                                         "inside", "behind", "height",  "outline"};

PictureLayer ReadLayer(const DataNode& node, PictureColours colours) {
    PictureLayer layer;
    layer.colours = std::move(colours);
    // Only the place is kept for error messages, not the entries of the node.
    layer.described.file = node.file;
    layer.described.line = node.line;

    int sources = 0;
    auto source = [&](const char* key, PictureLayer::Kind kind) {
        const DataNode* value = node.Find(key);
        if (!value) return;
        layer.kind = kind;
        layer.source = value->AsText();
        ++sources;
    };
    source("part", PictureLayer::Kind::Part);
    source("sprite", PictureLayer::Kind::Picture);
    source("letters", PictureLayer::Kind::Letters);
    if (sources != 1) node.Fail("a layer has one of: part, sprite, letters");

    auto number = [&](const char* key, float& target) {
        if (const DataNode* value = node.Find(key)) target = value->AsFloat();
    };
    number("turn", layer.turn);
    number("opacity", layer.opacity);
    number("height", layer.height);
    number("outline", layer.outline);
    if (const DataNode* given = node.Find("colours")) ReadColours(*given, layer.colours);
    if (const DataNode* tint = node.Find("tint")) layer.tint = tint->AsText();
    if (const DataNode* at = node.Find("at")) ReadPair(*at, layer.x, layer.y);
    if (const DataNode* scale = node.Find("scale")) {
        if (scale->kind == DataNode::Kind::List)
            ReadPair(*scale, layer.scaleX, layer.scaleY);
        else
            layer.scaleX = layer.scaleY = scale->AsFloat();
    }
    auto isSet = [&](const char* key) {
        const DataNode* value = node.Find(key);
        return value && value->AsBool();
    };
    // Must come after "scale", which would overwrite the changed sign.
    if (isSet("mirror")) layer.scaleX = -layer.scaleX;
    if (isSet("inside")) layer.where = PictureLayer::Where::Inside;
    // If both are set, "behind" wins.
    if (isSet("behind")) layer.where = PictureLayer::Where::Behind;
    return layer;
}

// Without this check a misspelled key would have no effect and nobody would notice.
void RefuseOthers(const DataNode& node, const std::set<std::string>& known,
                  const std::set<std::string>& alsoKnown) {
    for (const auto& [key, value] : node.entries) {
        if (!known.count(key) && !alsoKnown.count(key)) value.Fail("'" + key + "' is unknown here");
    }
}

// Tells colours from names: whatever does not pass here is looked up as a name.
bool IsHex(const std::string& colour) {
    return colour.size() == 7 && colour[0] == '#';
}

void Channels(const std::string& hex, float (&channels)[3]) {
    long value = std::strtol(hex.c_str() + 1, nullptr, 16);
    // The shifts are 16, 8 and 0, so "#ff8000" gives 1, 128 / 255 and 0.
    for (int i = 0; i < 3; ++i) channels[i] = static_cast<float>((value >> (16 - 8 * i)) & 255) / 255;
}

std::string Mixed(const std::string& hex, const std::string& with, float share) {
    float a[3], b[3];
    Channels(hex, a);
    Channels(with, b);
    char text[8];
    int rgb[3];
    // A share of 0 leaves the first colour as it is, 1 gives the second.
    for (int i = 0; i < 3; ++i)
        rgb[i] = static_cast<int>(std::lround((a[i] + (b[i] - a[i]) * share) * 255)) & 255;
    std::snprintf(text, sizeof text, "#%02x%02x%02x", rgb[0], rgb[1], rgb[2]);
    return text;
}

// Dark versions of a colour are mixed with cool dark blue, light ones with warm white.
std::string Shaded(const std::string& hex, const std::string& ending) {
    // White with "-dark" becomes "#bfbcc7": its red is 255 + (42 - 255) * 0.3 = 191.
    return ending == "-dark" ? Mixed(hex, "#2a1f45", 0.3f) : Mixed(hex, "#fff8e0", 0.4f);
}

// True: the layers of the inner picture can be drawn directly, which takes half the time.
bool IsSumOfLayers(const PictureLayer& layer, const Picture& picture) {
    // Opacity and tint belong to the inner picture as a whole: at half opacity, its overlapping
    // layers would show through each other if drawn one by one. Inner layers that are Inside or
    // Behind depend on what is on the canvas, and must not see the layers of the outer picture
    // there.
    constexpr auto Above = PictureLayer::Where::Above;
    return layer.where == Above && layer.opacity == 1 && layer.tint.empty() &&
           std::all_of(picture.layers.begin(), picture.layers.end(),
                       [](const PictureLayer& inner) { return inner.where == Above; });
}

} // namespace

Picture Picture::Read(const DataNode& entry, float defaultWidth, float defaultHeight,
                      const DataNode* commonColours) {
    // Keys of layers are allowed here as well, because an entry without "layers" can be a single
    // layer itself.
    RefuseOthers(entry, LayerKeys, {"id", "first", "name", "pages", "size", "anchor", "layers"});
    Picture picture;
    picture.width = defaultWidth;
    picture.height = defaultHeight;
    if (const DataNode* size = entry.Find("size")) ReadPair(*size, picture.width, picture.height);
    PictureColours colours;
    if (commonColours) ReadColours(*commonColours, colours);
    if (const DataNode* given = entry.Find("colours")) ReadColours(*given, colours);
    if (const DataNode* layers = entry.Find("layers")) {
        for (const DataNode& range : layers->items) {
            // One item can expand to several layers, and the keys of each are checked.
            for (const DataNode& layer : range.Expanded()) {
                RefuseOthers(layer, LayerKeys, {});
                picture.layers.push_back(ReadLayer(layer, colours));
            }
        }
    } else if (entry.Find("part") || entry.Find("sprite") || entry.Find("letters")) {
        picture.layers.push_back(ReadLayer(entry, colours));
    }
    return picture;
}

PixelImage PicturePainter::Draw(const Picture& picture, float pixelsPerUnit) {
    Canvas canvas(static_cast<int>(std::lround(picture.width * pixelsPerUnit)),
                  static_cast<int>(std::lround(picture.height * pixelsPerUnit)));
    // The first matrix only turns units into pixels: 32 units with 2 pixels each fill a canvas of
    // 64.
    DrawLayers(picture, {pixelsPerUnit, 0, 0, pixelsPerUnit, 0, 0}, canvas, 0);
    PixelImage image = canvas.Finished();
    // Finished() gives transparent pixels no colour of their own, and smooth scaling would mix
    // that into the edges.
    image.SpreadColours();
    return image;
}

void PicturePainter::DrawLayers(const Picture& picture, const Matrix& matrix, Canvas& canvas, int depth) {
    constexpr int MostDeep = 8;
    for (const PictureLayer& layer : picture.layers) {
        if (layer.kind == PictureLayer::Kind::Letters) {
            DrawLetters(layer, matrix, picture, canvas);
            continue;
        }
        PixelImage drawn;
        if (layer.kind == PictureLayer::Kind::Picture) {
            auto other = pictures.find(layer.source);
            if (other == pictures.end()) layer.described.Fail("there is no sprite '" + layer.source + "'");
            // The picture asked for has depth 0, so up to eight levels of inner pictures are
            // possible. Without a limit, a picture that contains itself would never end.
            if (depth == MostDeep) layer.described.Fail("'" + layer.source + "' contains itself");
            // A copy, because its colours are changed below, while the picture in the map is
            // shared with other threads.
            Picture part = *other->second;
            for (PictureLayer& below : part.layers) {
                // Colours of the outer layer win over those of the inner ones, so a picture can be
                // used again in other colours.
                for (const auto& [name, colour] : layer.colours) below.colours[name] = colour;
            }
            Matrix place = matrix * Matrix::Of(layer, picture, part.width, part.height);
            if (IsSumOfLayers(layer, part)) {
                DrawLayers(part, place, canvas, depth + 1);
                continue;
            }
            // As large as the outer canvas and drawn with the same matrix, so that pixels match
            // one to one below.
            Canvas inner(canvas.width, canvas.height);
            DrawLayers(part, place, inner, depth + 1);
            drawn = inner.Finished();
        } else {
            drawn = DrawPart(layer, matrix, picture, canvas);
        }

        // Ones leave the colours as they are.
        float tint[3] = {1, 1, 1};
        if (!layer.tint.empty()) Channels(ColourOrFail(layer.tint, layer), tint);
        for (int y = 0; y < canvas.height; ++y) {
            for (int x = 0; x < canvas.width; ++x) {
                const std::uint8_t* pixel = drawn.At(x, y);
                if (pixel[3] == 0) continue;
                float colour[3];
                // The tint is applied before Blend(), which multiplies by alpha itself.
                for (int i = 0; i < 3; ++i) colour[i] = static_cast<float>(pixel[i]) * tint[i] / 255;
                canvas.Blend(x, y, colour, static_cast<float>(pixel[3]) * layer.opacity / 255, layer.where);
            }
        }
    }
}

PixelImage PicturePainter::DrawPart(const PictureLayer& layer, const Matrix& matrix, const Picture& picture,
                                    const Canvas& canvas) {
    const PicturePart& part = Part(layer);
    Matrix m = matrix * Matrix::Of(layer, picture, part.width, part.height);
    std::string size =
        "width=\"" + std::to_string(canvas.width) + "\" height=\"" + std::to_string(canvas.height) + "\"";
    // The matrix is written into the SVG, so shapes are drawn at their final size and place and
    // stay sharp. The image is as large as the whole canvas, even for a small part.
    std::string svg = "<svg xmlns=\"http://www.w3.org/2000/svg\" " + size + "><g transform=\"matrix(";
    for (float number : {m.a, m.b, m.c, m.d, m.e, m.f}) svg += ToText(number) + " ";
    svg += ")\">";
    svg += part.Shapes([&](const std::string& name) { return ColourOf(name, layer.colours); });
    svg += "</g></svg>";

    // SDL does not copy the text, so svg must live until the source is closed.
    SDL_RWops* source = SDL_RWFromConstMem(svg.data(), static_cast<int>(svg.size()));
    // With 0 and 0 the size comes from the SVG itself.
    SDL_Surface* surface = IMG_LoadSizedSVG_RW(source, 0, 0);
    SDL_RWclose(source);
    // DrawLayers() reads the image with positions of the canvas, so another size must not get
    // through. The surface is freed first because Fail() throws; freeing null does nothing.
    if (!surface || surface->w != canvas.width || surface->h != canvas.height) {
        SDL_FreeSurface(surface);
        layer.described.Fail("'" + layer.source + "' cannot be drawn");
    }
    PixelImage image(*surface);
    SDL_FreeSurface(surface);
    return image;
}

void PicturePainter::DrawLetters(const PictureLayer& layer, const Matrix& matrix, const Picture& picture,
                                 Canvas& canvas) {
    Matrix place = matrix * Matrix::Moved(picture.width / 2 + layer.x, picture.height / 2 + layer.y);
    // Letters are made in pixels: a height of 16 units at scale 2 gives digits of 32 pixels.
    float height = layer.height * layer.scaleY * place.Scale();
    int outline = static_cast<int>(std::lround(layer.outline * place.Scale()));
    auto draw = [&](const char* colourName, int reach) {
        float colour[3];
        Channels(ColourOrFail(colourName, layer), colour);
        LetterMask mask = letters.Draw(layer.source, height, reach);
        // Puts the middle of the digits on the wanted place: with a middle of 10 and a place of
        // 50, the mask starts at pixel 40.
        int left = static_cast<int>(std::lround(place.e - mask.middleX));
        int top = static_cast<int>(std::lround(place.f - mask.middleY));
        // Cuts off what lies outside the canvas: with top = -5 the first five rows of the mask are
        // skipped.
        for (int y = std::max(0, -top); y < std::min(mask.height, canvas.height - top); ++y) {
            for (int x = std::max(0, -left); x < std::min(mask.width, canvas.width - left); ++x) {
                float cover = static_cast<float>(mask.cover[std::size_t(y) * mask.width + x]) / 255;
                canvas.Blend(left + x, top + y, colour, cover * layer.opacity, layer.where);
            }
        }
    };
    // The outline comes first, so that the letters are drawn over it.
    if (outline > 0) draw("outline", outline);
    draw("letters", 0);
}

PixelImage PicturePainter::DrawCard(const Picture& picture, float pixelsPerUnit) {
    static const PicturePart card = PicturePart::ReadText(
        "<svg viewBox=\"0 0 64 64\"><rect x=\"3\" y=\"3\" width=\"58\" height=\"58\" rx=\"8\" fill=\"$card\" "
        "stroke=\"$letters\" stroke-width=\"2\"/></svg>",
        "card");
    {
        std::scoped_lock guard(partsLock);
        // Part() then finds "card" in the map and does not look for a file.
        parts.try_emplace("card", card);
    }
    static const char* const Tints[] = {"#b3574f", "#a5773c", "#5f8a4a", "#3f8a84", "#4b70ad", "#7f5fa6"};
    // "items/key-1" becomes "key-1" and then the words "key" and "1". Without a slash, find()
    // gives npos, and npos + 1 is 0, so the whole name is kept.
    std::string name = picture.name.substr(picture.name.find('/') + 1);
    std::vector<std::string> words = Split(name, '-');
    // At least 1, because the width is divided by it.
    std::size_t longest = 1, sum = 0;
    for (const std::string& word : words) longest = std::max(longest, word.size());
    // The same name gets the same tint each time: the bytes of "key-1" add up to 423, and 423 % 6
    // = 3.
    for (char c : name) sum += static_cast<unsigned char>(c);

    Picture standIn = {picture.name, picture.width, picture.height, {}};
    PictureLayer layer;
    layer.colours = {{"card", Tints[sum % std::size(Tints)]}, {"letters", "#ffffff"}};
    layer.source = "card";
    // Matrix::Of() would leave the card square. For a picture of 64 x 32 it fits the card into 32
    // x 32, and scaleX = 2 stretches it to the full width.
    layer.scaleX = picture.width / std::min(picture.width, picture.height);
    layer.scaleY = picture.height / std::min(picture.width, picture.height);
    standIn.layers.push_back(layer);
    layer.kind = PictureLayer::Kind::Letters;
    layer.scaleX = layer.scaleY = 1;
    // The longest word must fit the width and all lines the height. For "key-1" on 32 x 32 that is
    // the smaller of 32 / 3 * 1.1 = 11.7 and 32 / 2 * 0.55 = 8.8.
    layer.height = std::min(picture.width / static_cast<float>(longest) * 1.1f,
                            picture.height / static_cast<float>(words.size()) * 0.55f);
    layer.height = std::min(layer.height, 12.0f);
    for (std::size_t i = 0; i < words.size(); ++i) {
        // SDL2_ttf refuses empty text. The word still counts as a line.
        if (words[i].empty()) continue;
        layer.source = words[i];
        // Lines are spread evenly around the middle: two lines of height 8.8 are at -6.16 and
        // 6.16.
        layer.y = (static_cast<float>(i) - static_cast<float>(words.size() - 1) / 2) * layer.height * 1.4f;
        standIn.layers.push_back(layer);
    }
    try {
        return Draw(standIn, pixelsPerUnit);
    } catch (const Failure&) { // no font
        // Keeps only the first layer, the card, which needs no letters.
        standIn.layers.resize(1);
        return Draw(standIn, pixelsPerUnit);
    }
}

const PicturePart& PicturePainter::Part(const PictureLayer& layer) {
    // Held while reading too, so that two threads don't read the same file. The reference stays
    // valid after unlocking, because a std::map does not move its elements and none is removed.
    std::scoped_lock guard(partsLock);
    auto found = parts.find(layer.source);
    if (found == parts.end()) {
        try {
            found =
                parts.emplace(layer.source, PicturePart::ReadFile(partsFolder + "/" + layer.source)).first;
        } catch (const Failure& error) {
            // Reports the error again with the place of the layer that uses the part.
            layer.described.Fail(error.what());
        }
    }
    return found->second;
}

// A picture can name a colour of the palette, {glass: sky}. Then "glass-dark" is the dark version of sky.
std::string PicturePainter::ColourOf(const std::string& name, const PictureColours& colours,
                                     int depth) const {
    constexpr int MostDeep = 6;
    if (IsHex(name)) return name;
    // Ends circles of names in the palette. An empty text means that the colour is unknown.
    if (depth > MostDeep) return "";
    auto follow = [&](const std::string& wanted, const std::string& ending) -> std::string {
        for (const PictureColours* known : {&colours, &palette}) {
            auto found = known->find(wanted);
            // An ending can only be added to a name, so "#rrggbb" is passed over here and shaded
            // further below.
            if (found != known->end() && !(ending.size() && IsHex(found->second))) {
                // From here only the palette counts. So {red: red} in a picture means the red of
                // the palette and not itself.
                return ColourOf(found->second + ending, {}, depth + 1);
            }
        }
        return "";
    };
    // A name that is given exactly comes first, so the palette can have its own "sky-dark" instead
    // of a mixed one.
    std::string colour = follow(name, "");
    for (const std::string ending : {"-dark", "-light"}) {
        if (!colour.empty() || !name.ends_with(ending)) continue;
        std::string plain = name.substr(0, name.size() - ending.size());
        // With {glass: sky}, "glass-dark" leads to "sky-dark". If the palette has only "sky" as
        // "#rrggbb", the inner call finds that colour and mixes it.
        colour = follow(plain, ending);
        if (colour.empty()) plain = ColourOf(plain, colours, depth + 1);
        if (colour.empty() && !plain.empty()) colour = Shaded(plain, ending);
    }
    return colour;
}

std::string PicturePainter::ColourOrFail(const std::string& name, const PictureLayer& layer) const {
    std::string colour = ColourOf(name, layer.colours);
    if (colour.empty()) layer.described.Fail("nobody gives the colour '" + name + "'");
    return colour;
}

PixelImage PicturePainter::Canvas::Finished() const {
    PixelImage image(width, height);
    auto byte = [](float share) {
        // Adding 0.5 rounds to the nearest number, and the limits catch sums slightly above 1.
        return static_cast<std::uint8_t>(std::clamp(share, 0.0f, 1.0f) * 255 + 0.5f);
    };
    for (std::size_t i = 0; i < pixels.size(); i += 4) {
        float alpha = pixels[i + 3];
        image.pixels[i + 3] = byte(alpha);
        // Also avoids dividing by an alpha of 0.
        if (image.pixels[i + 3] == 0) continue;
        // Takes the alpha out of the colour again: 0.25 at alpha 0.5 is 0.5, which becomes 128.
        for (std::size_t c = 0; c < 3; ++c) image.pixels[i + c] = byte(pixels[i + c] / alpha);
    }
    return image;
}
