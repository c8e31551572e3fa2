#include "engine/pictures/pictures_sheet.h"

#include "engine/base/failures.h"
#include "engine/pictures/pictures.h"
#include "engine/pictures/pictures_letters.h"

#include <algorithm>
#include <vector>

namespace {

constexpr int Width = 1400;
constexpr int LabelHeight = 14;
constexpr int Gap = 6;

void Write(PixelImage& sheet, PictureLetters& letters, const std::string& text, int left, int top) {
    LetterMask mask = letters.Draw(text, 7, 0);
    PixelImage label(mask.width, mask.height);
    label.Fill(255, 255, 255);
    for (std::size_t i = 0; i < mask.cover.size(); ++i) label.pixels[i * 4 + 3] = mask.cover[i];
    sheet.Blend(label, left, top);
}

} // namespace

PixelImage PictureSheet(const std::string& collectionName, float zoom) {
    std::vector<std::pair<std::string, std::string>> wanted; // names of pictures, and their labels
    if (collectionName == "textures") {
        for (const std::string& name : Pictures::TextureNames()) wanted.emplace_back(name, name);
    } else {
        const SpriteCollection* collection = Pictures::Collection(collectionName);
        if (!collection) throw Failure("there is no collection '" + collectionName + "'");
        for (const auto& [id, frame] : collection->frames) {
            std::string name = collection->NameOf(id);
            wanted.emplace_back(collectionName + "/" + name, std::to_string(id) + " " + name);
        }
    }

    struct Entry {
        PixelImage image;
        std::string label;
        int x, y;
    };
    std::vector<Entry> entries;
    int x = Gap, y = Gap, rowHeight = 0;
    for (const auto& [name, label] : wanted) {
        PixelImage image = Pictures::Texture(name);
        for (float size = 2; size > zoom; size /= 2) image = image.Halved();
        int width = std::max(image.width, static_cast<int>(label.size()) * 6) + Gap;
        if (x + width > Width) {
            x = Gap;
            y += rowHeight + LabelHeight + Gap;
            rowHeight = 0;
        }
        rowHeight = std::max(rowHeight, image.height);
        entries.push_back({std::move(image), label, x, y});
        x += width;
    }

    PixelImage sheet(Width, y + rowHeight + LabelHeight + Gap);
    sheet.Fill(116, 128, 122);
    PictureLetters letters;
    for (const Entry& entry : entries) {
        sheet.Blend(entry.image, entry.x, entry.y);
        Write(sheet, letters, entry.label, entry.x, entry.y + entry.image.height);
    }
    return sheet;
}
