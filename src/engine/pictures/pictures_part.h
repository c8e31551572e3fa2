// An SVG part that pictures are put together from. The drawing library knows only some of SVG and is silent
// about the rest, so a part is checked when it is read: what would not be drawn is refused with file and
// line.
#pragma once

#include <functional>
#include <string>

class PicturePart {
public:
    float width = 0, height = 0;

    static PicturePart ReadFile(const std::string& path);
    static PicturePart ReadText(const std::string& svg, const std::string& nameForErrors);

    // The shapes as SVG, each $name replaced by the colour ("#rrggbb") that the function gives; an empty
    // answer means that nobody knows the name, which is an AssetError.
    std::string Shapes(const std::function<std::string(const std::string&)>& colourOf) const;

private:
    std::string file;
    std::string shapes; // all between <svg ...> and </svg>
    int firstLine = 1;
};
