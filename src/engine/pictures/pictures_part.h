// An SVG part of pictures. The drawing library supports only a part of SVG and ignores the rest without a
// message. So each part is checked when it is read, and mistakes are reported with file and line.
#pragma once

#include <functional>
#include <string>

class PicturePart {
public:
    float width = 0, height = 0;

    static PicturePart ReadFile(const std::string& path);
    static PicturePart ReadText(const std::string& svg, const std::string& nameForErrors);

    // The shapes as SVG, with each $name replaced by the colour ("#rrggbb") that the function returns. If it
    // returns an empty text, the name is unknown, and this throws AssetError.
    std::string Shapes(const std::function<std::string(const std::string&)>& colourOf) const;

private:
    std::string file;
    std::string shapes; // everything between <svg ...> and </svg>
    int firstLine = 1;
};
