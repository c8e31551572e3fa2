// Draws one picture from its layers: SVG parts, letters, and other pictures.
#pragma once

#include "engine/objects/data_node.h"
#include "engine/pictures/pictures_letters.h"
#include "engine/pictures/pictures_part.h"
#include "engine/pictures/pixel_image.h"

#include <map>
#include <memory>
#include <mutex>
#include <string>
#include <vector>

using PictureColours = std::map<std::string, std::string>; // a name, and "#rrggbb" or another name

struct PictureLayer {
    enum class Kind { Part, Picture, Letters };

    Kind kind = Kind::Part;
    std::string source; // file of the part, name of the other picture, or the text
    PictureColours colours;
    float x = 0, y = 0; // from the middle of the picture; y grows downwards
    float scaleX = 1, scaleY = 1;
    float turn = 0; // degrees, clockwise
    float opacity = 1;
    std::string tint;                           // multiplies all colours
    enum class Where { Above, Inside, Behind }; // Inside: only where something is already drawn
    Where where = Where::Above;
    float height = 16;  // for letters: height of a digit
    float outline = 0;  // for letters: width of the outline
    DataNode described; // for error messages
};

struct Picture {
    std::string name; // "items/key-1"
    float width = 0, height = 0;
    std::vector<PictureLayer> layers; // none: not drawn yet

    // Reads size, colours and layers of an entry of an asset file. Throws AssetError.
    static Picture Read(const DataNode& entry, float defaultWidth, float defaultHeight,
                        const DataNode* commonColours = nullptr);
};

class PicturePainter {
public:
    std::string partsFolder;
    PictureColours palette;
    std::map<std::string, const Picture*> pictures; // pictures that a layer can use

    // Both can be called by several threads at once. Draw() throws AssetError.
    PixelImage Draw(const Picture& picture, float pixelsPerUnit);
    PixelImage DrawCard(const Picture& picture,
                        float pixelsPerUnit); // a card for a picture that can't be drawn

private:
    struct Canvas;
    struct Matrix;

    std::mutex partsLock;
    std::map<std::string, PicturePart> parts; // each is read only once
    PictureLetters letters;

    const PicturePart& Part(const PictureLayer& layer);
    std::string ColourOf(const std::string& name, const PictureColours& colours, int depth = 0) const;
    std::string ColourOrFail(const std::string& name, const PictureLayer& layer) const;
    void DrawLayers(const Picture& picture, const Matrix& matrix, Canvas& canvas, int depth);
    PixelImage DrawPart(const PictureLayer& layer, const Matrix& place, const Picture& picture,
                        const Canvas& canvas);
    void DrawLetters(const PictureLayer& layer, const Matrix& matrix, const Picture& picture, Canvas& canvas);
};
