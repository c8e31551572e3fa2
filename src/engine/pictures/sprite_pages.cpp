#include "engine/pictures/sprite_pages.h"

#include "engine/objects/resources.h"
#include "engine/pictures/pictures.h"

#include <memory>
#include <string>
#include <vector>

namespace {
std::string loadedFolder;
std::vector<std::unique_ptr<ScreenImage>> images;
} // namespace

namespace SpritePages {

void LoadPictures() {
    if (loadedFolder == Resources::Folder()) return;
    images.clear();
    Pictures::Load(Resources::Folder());
    loadedFolder = Resources::Folder();
}

ScreenImage& Image(int page) {
    while (static_cast<int>(images.size()) <= page) {
        int next = static_cast<int>(images.size());
        // Halved once: another time and neighbours would run into each other.
        images.push_back(std::make_unique<ScreenImage>([next] { return Pictures::DrawPage(next); },
                                                       Pictures::PageSize, Pictures::PageSize, 1));
    }
    return *images[static_cast<std::size_t>(page)];
}

} // namespace SpritePages
