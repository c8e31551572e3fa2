// Draws contact sheets of pictures and a sample board, and lists missing pictures.
#include "engine/base/log.h"
#include "engine/base/text.h"
#include "engine/pictures/pictures.h"
#include "engine/pictures/pictures_sheet.h"
#include "sample_board.h"

#include <cstdio>
#include <exception>

namespace {

constexpr const char* Usage =
    R"(picture_sheet COLLECTION FILE.png [ZOOM]   all sprites of a collection, or "textures"
picture_sheet board1a FILE.png [ZOOM]      a sample board: world 1 to 5, variant a or b
picture_sheet all FOLDER [ZOOM]            every collection and every world's board
picture_sheet --list                       every sprite with its id and its page
picture_sheet --check                      what is not drawn yet, or wrong
Zoom 2 shows every drawn pixel, 1 the size on the board, 0.5 the farthest view.
)";

void List() {
    for (const std::string& name : Pictures::CollectionNames()) {
        const SpriteCollection& collection = *Pictures::Collection(name);
        for (const auto& [sprite, id] : collection.Ids()) {
            std::printf("%s/%s %d %d\n", name.c_str(), sprite.c_str(), id, collection.Frame(id)->page);
        }
    }
}

PixelImage Draw(const std::string& what, float zoom) {
    if (!what.starts_with("board")) return PictureSheet(what, zoom);
    PixelImage image = SampleBoard(what.size() > 5 ? what[5] - '0' : 1, what.size() > 6 ? what[6] : 'a');
    for (float size = 2; size > zoom; size /= 2) image = image.Halved();
    return image;
}

void DrawAll(const std::string& folder, float zoom) {
    std::vector<std::string> all = Pictures::CollectionNames();
    all.insert(all.end(), {"textures", "board1a", "board2a", "board3a", "board4a", "board5a"});
    for (const std::string& what : all) Draw(what, zoom).WritePng(folder + "/" + what + ".png");
}

} // namespace

int main(int count, char** arguments) {
    try {
        Pictures::Load(ASSETS_FOLDER);
        std::string what = count > 1 ? arguments[1] : "";
        if (what == "--check") {
            for (const std::string& fault : Pictures::Check()) std::printf("%s\n", fault.c_str());
        } else if (what == "--list") {
            List();
        } else if (count < 3) {
            std::printf("%s", Usage);
            return 2;
        } else {
            float zoom = count > 3 ? ParseFloat(arguments[3]) : 2;
            if (what == "all")
                DrawAll(arguments[2], zoom);
            else
                Draw(what, zoom).WritePng(arguments[2]);
        }
    } catch (const std::exception& error) {
        Log::Error(error.what());
        return 1;
    }
    return 0;
}
