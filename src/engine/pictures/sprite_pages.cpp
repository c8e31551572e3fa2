#include "engine/pictures/sprite_pages.h"

#include "engine/objects/resources.h"
#include "engine/pictures/pictures.h"

#include <exception>
#include <memory>
#include <string>
#include <vector>

namespace {
std::string loadedFolder;
std::exception_ptr mistake; // of the last reading; thrown again instead of reading the files again
std::vector<std::unique_ptr<ScreenImage>> images;
} // namespace

namespace SpritePages {

void LoadPictures() {
    if (loadedFolder != Resources::Folder()) {
        images.clear();
        loadedFolder = Resources::Folder();
        mistake = nullptr;
        try {
            Pictures::Load(loadedFolder);
        } catch (...) {
            mistake = std::current_exception();
        }
    }
    if (mistake) std::rethrow_exception(mistake);
}

ScreenImage& Image(int page) {
    while (static_cast<int>(images.size()) <= page) {
        int next = static_cast<int>(images.size());
        // Can be halved once. After a second time, neighbouring sprites would run into each other.
        images.push_back(std::make_unique<ScreenImage>([next] { return Pictures::DrawPage(next); },
                                                       Pictures::PageSize, Pictures::PageSize, 1));
    }
    return *images[static_cast<std::size_t>(page)];
}

} // namespace SpritePages
