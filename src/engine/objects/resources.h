// Loads assets by path, once: the same path always returns the same object, also after a scene change. Null,
// without a message: there is no such asset.
#pragma once

#include "engine/objects/ref.h"

#include <string>

namespace Resources {

// T is Prefab, Texture2D, TextAsset or SpriteCollection.
template<class T> Ref<T> Load(const std::string& path);

// The folder of the assets: "assets" beside the program's sources, unless another one was set.
const std::string& Folder();
void SetFolder(const std::string& folder);

} // namespace Resources

// A file of assets/texts or assets/levels, path without extension.
class TextAsset : public Object {
public:
    explicit TextAsset(std::string text) : text(std::move(text)) {}
    const std::string text;
};

template<> Ref<TextAsset> Resources::Load<TextAsset>(const std::string& path);
