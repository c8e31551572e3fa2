// picture_sheet COLLECTION FILE.png [ZOOM]   all sprites of a collection; zoom 2 (default), 1 or 0.5
// picture_sheet board[1-5][a|b] FILE.png [ZOOM]  a sample board of a world
// picture_sheet --check                      lists pictures that are missing or wrong
#include "engine/log.h"
#include "engine/pictures.h"
#include "engine/pictures_sheet.h"
#include "engine/text.h"
#include "sample_board.h"

#include <cstdio>
#include <exception>

int main(int count, char** arguments) {
    try {
        Pictures::Load(ASSETS_FOLDER);
        std::string what = count > 1 ? arguments[1] : "";
        if (what == "--check") {
            for (const std::string& fault : Pictures::Check()) std::printf("%s\n", fault.c_str());
            return 0;
        }
        if (count < 3) {
            std::printf("picture_sheet COLLECTION FILE.png [ZOOM]\npicture_sheet board1a FILE.png "
                        "[ZOOM]\npicture_sheet --check\n");
            return 2;
        }
        float zoom = count > 3 ? ParseFloat(arguments[3]) : 2;
        PixelImage image;
        if (what.starts_with("board")) {
            image = SampleBoard(what.size() > 5 ? what[5] - '0' : 1, what.size() > 6 ? what[6] : 'a');
            for (float size = 2; size > zoom; size /= 2) image = image.Halved();
        } else {
            image = PictureSheet(what, zoom);
        }
        image.WritePng(arguments[2]);
    } catch (const std::exception& error) {
        Log::Error(error.what());
        return 1;
    }
    return 0;
}
