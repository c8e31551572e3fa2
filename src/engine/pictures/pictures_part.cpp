#include "engine/pictures/pictures_part.h"

#include "engine/base/files.h"
#include "engine/base/text.h"
#include "engine/objects/data_node.h"

#include <algorithm>
#include <cctype>
#include <set>
#include <vector>

namespace {

const std::set<std::string> Elements = {
    "svg",      "g",       "path", "rect",           "circle",         "ellipse", "line",
    "polyline", "polygon", "defs", "linearGradient", "radialGradient", "stop"};
const std::set<std::string> Attributes = {"id",
                                          "fill",
                                          "stroke",
                                          "opacity",
                                          "fill-opacity",
                                          "stroke-opacity",
                                          "fill-rule",
                                          "stroke-width",
                                          "stroke-linecap",
                                          "stroke-linejoin",
                                          "stroke-miterlimit",
                                          "stroke-dasharray",
                                          "stroke-dashoffset",
                                          "transform",
                                          "d",
                                          "points",
                                          "x",
                                          "y",
                                          "width",
                                          "height",
                                          "rx",
                                          "ry",
                                          "cx",
                                          "cy",
                                          "r",
                                          "x1",
                                          "y1",
                                          "x2",
                                          "y2",
                                          "fx",
                                          "fy",
                                          "offset",
                                          "stop-color",
                                          "stop-opacity"};
const std::set<std::string> RootAttributes = {"xmlns", "viewBox", "width", "height"};

bool IsNameCharacter(char c) {
    return std::isalnum(static_cast<unsigned char>(c)) || c == '-';
}

// Checks all tags in order. Throws at the first one that the drawing library would skip or draw wrongly.
class Checker {
public:
    Checker(const std::string& text, const std::string& file) : text(text), file(file) {}

    std::size_t shapesBegin = 0, shapesEnd = 0;
    float width = 0, height = 0;

    void Run() {
        while (place < text.size()) {
            if (text.compare(place, 4, "<!--") == 0) {
                place = After("-->");
            } else if (text.compare(place, 2, "<?") == 0) {
                place = After("?>");
            } else if (text.compare(place, 2, "</") == 0) {
                Close();
            } else if (text[place] == '<') {
                Open();
            } else if (std::isspace(static_cast<unsigned char>(text[place]))) {
                ++place;
            } else {
                Fail("text cannot be drawn; use a letters layer");
            }
        }
        if (!open.empty()) Fail("<" + open.back().name + "> is not closed");
        if (shapesEnd == 0) Fail("there is no <svg>");
    }

private:
    struct Element {
        std::string name;
        bool seeThrough;
    };

    const std::string& text;
    const std::string& file;
    std::size_t place = 0;
    std::vector<Element> open;
    std::set<std::string> gradients;

    [[noreturn]] void Fail(const std::string& what) const {
        auto line = 1 + std::count(text.begin(),
                                   text.begin() + static_cast<long>(std::min(place, text.size())), '\n');
        throw AssetError(file + ":" + std::to_string(line) + ": " + what);
    }

    std::size_t After(const std::string& end) {
        std::size_t found = text.find(end, place);
        if (found == std::string::npos) Fail("'" + end + "' is missing");
        return found + end.size();
    }

    std::string Name() {
        std::size_t begin = place;
        while (place < text.size() && (IsNameCharacter(text[place]) || text[place] == ':')) ++place;
        return text.substr(begin, place - begin);
    }

    void SkipSpaces() {
        while (place < text.size() && std::isspace(static_cast<unsigned char>(text[place]))) ++place;
    }

    void Close() {
        std::size_t begin = place;
        place += 2;
        std::string name = Name();
        if (open.empty() || open.back().name != name) Fail("</" + name + "> closes nothing");
        if (open.size() == 1) shapesEnd = begin;
        open.pop_back();
        place = After(">");
    }

    void Open() {
        ++place;
        std::string name = Name();
        if (!Elements.count(name)) Fail("<" + name + "> cannot be drawn");
        if (open.empty() != (name == "svg") || shapesEnd != 0) Fail("<svg> must stand around all shapes");
        Element element = {name, !open.empty() && open.back().seeThrough};
        while (true) {
            SkipSpaces();
            if (text.compare(place, 2, "/>") == 0) {
                place += 2;
                if (name == "svg") Fail("<svg> is empty");
                return;
            }
            if (place < text.size() && text[place] == '>') break;
            std::string attribute = Name();
            if (attribute.empty() || text.compare(place, 2, "=\"") != 0)
                Fail("an attribute is written name=\"value\"");
            place += 2;
            std::size_t end = After("\"") - 1;
            Attribute(element, attribute, text.substr(place, end - place));
            place = end + 1;
        }
        ++place;
        if (name == "svg") shapesBegin = place;
        open.push_back(element);
    }

    void Attribute(Element& element, const std::string& name, const std::string& value) {
        if (element.name == "svg") {
            if (!RootAttributes.count(name)) Fail("'" + name + "' belongs on a <g>");
            if (name == "viewBox") Measure(value);
            return;
        }
        if (!Attributes.count(name)) Fail("'" + name + "' cannot be drawn");
        if (name == "fill" || name == "stroke" || name == "stop-color") Colour(value);
        bool gradient = element.name == "linearGradient" || element.name == "radialGradient";
        if (gradient && name == "id") gradients.insert(value);
        if (gradient && name != "id" && !value.ends_with('%')) Fail("places in a gradient are given in %");
        if (name == "opacity") {
            if (element.seeThrough) Fail("opacity inside opacity: only the inner one would count");
            element.seeThrough = true;
        }
    }

    void Measure(const std::string& viewBox) {
        std::vector<std::string> parts = Split(viewBox, ' ');
        if (parts.size() != 4 || parts[0] != "0" || parts[1] != "0" || !TryParseFloat(parts[2], width) ||
            !TryParseFloat(parts[3], height) || width <= 0 || height <= 0) {
            Fail("viewBox must be \"0 0 width height\"");
        }
    }

    void Colour(const std::string& value) const {
        if (value == "none") return;
        if (value.size() > 1 && value[0] == '$' &&
            std::all_of(value.begin() + 1, value.end(), IsNameCharacter))
            return;
        if (value.size() == 7 && value[0] == '#' &&
            std::all_of(value.begin() + 1, value.end(), [](unsigned char c) { return std::isxdigit(c); })) {
            return;
        }
        if (value.rfind("url(#", 0) == 0 && value.back() == ')') {
            if (gradients.count(value.substr(5, value.size() - 6))) return;
            Fail("the gradient '" + value + "' must stand before its use");
        }
        Fail("'" + value + "' is no colour; write #rrggbb, $name or none");
    }
};

} // namespace

PicturePart PicturePart::ReadFile(const std::string& path) {
    return ReadText(Files::Read(path), path);
}

PicturePart PicturePart::ReadText(const std::string& svg, const std::string& nameForErrors) {
    Checker checker(svg, nameForErrors);
    checker.Run();
    if (checker.width <= 0) throw AssetError(nameForErrors + ":1: <svg> needs a viewBox");
    PicturePart part;
    part.file = nameForErrors;
    part.width = checker.width;
    part.height = checker.height;
    part.shapes = svg.substr(checker.shapesBegin, checker.shapesEnd - checker.shapesBegin);
    part.firstLine =
        1 + static_cast<int>(std::count(svg.begin(), svg.begin() + long(checker.shapesBegin), '\n'));
    return part;
}

std::string PicturePart::Shapes(const std::function<std::string(const std::string&)>& colourOf) const {
    std::string filled;
    std::size_t from = 0;
    for (std::size_t dollar; (dollar = shapes.find('$', from)) != std::string::npos;) {
        std::size_t end = dollar + 1;
        while (end < shapes.size() && IsNameCharacter(shapes[end])) ++end;
        std::string name = shapes.substr(dollar + 1, end - dollar - 1);
        std::string colour = colourOf(name);
        if (colour.empty()) {
            auto line = firstLine + std::count(shapes.begin(), shapes.begin() + long(dollar), '\n');
            throw AssetError(file + ":" + std::to_string(line) + ": nobody gives the colour '$" + name + "'");
        }
        filled.append(shapes, from, dollar - from).append(colour);
        from = end;
    }
    return filled.append(shapes, from);
}
