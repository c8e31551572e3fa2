// Saves and loads single values by identifier: SaveKitApi::SaveValue(5, "hero.txt?tag=coins"). What is saved
// stands in the file at once, or the old file is untouched and an error is thrown.
#pragma once

#include "save/kit/save_kit_storage.h"

namespace SaveKitApi {

// Puts an entry in the place of the one with the same tag; the others stay. Without a tag it stands alone.
void SaveEntry(const SaveKitSettings& settings, std::string entry);

template<class Shape> void Save(const auto& value, const std::string& identifier) {
    SaveKitSettings settings(identifier);
    SaveEntry(settings, BuildEntry<Shape>(settings.tag, value, settings.CipherPassword()));
}

// Throws SaveKitNotFoundException when there is no such entry.
template<class Shape> typename Shape::Type LoadAs(const std::string& identifier) {
    SaveKitSettings settings(identifier);
    std::string content = SaveKitStorage::Read(settings).value_or("");
    SaveKitScanner scanner(content);
    if (!scanner.Seek(settings.tag)) throw SaveKitNotFoundException("nothing is saved as " + identifier);
    return ReadEntry<Shape>(scanner.entry, settings.password);
}

template<class T> void SaveValue(const T& value, const std::string& identifier) {
    Save<SavedValue<T>>(value, identifier);
}
template<class T> void SaveArray(const List<T>& items, const std::string& identifier) {
    Save<SavedArray<T>>(items, identifier);
}
template<class T> void SaveArray(const List<List<T>>& columns, const std::string& identifier) {
    Save<SavedGrid<T>>(columns, identifier);
}
template<class T> void SaveList(const List<T>& items, const std::string& identifier) {
    Save<SavedList<T>>(items, identifier);
}

template<class T> T Load(const std::string& identifier) {
    return LoadAs<SavedValue<T>>(identifier);
}
template<class T> List<T> LoadArray(const std::string& identifier) {
    return LoadAs<SavedArray<T>>(identifier);
}
template<class T> List<List<T>> Load2DArray(const std::string& identifier) {
    return LoadAs<SavedGrid<T>>(identifier);
}
template<class T> List<T> LoadList(const std::string& identifier) {
    return LoadAs<SavedList<T>>(identifier);
}

// The whole content of a file, whatever it is.
void SaveBytes(std::string_view bytes, const std::string& identifier);
std::string LoadBytes(const std::string& identifier);

// With a tag: whether the entry is there. Without: whether the file or folder is.
bool Exists(const std::string& identifier);
// With a tag only the entry goes, without it the file or the folder with everything in it.
void Delete(const std::string& identifier);
// Of a file or folder. Throws FileAccessDenied, and changes nothing, when the new name is taken.
void Rename(const std::string& from, const std::string& to);

List<std::string> ListFiles(const std::string& folder);
List<std::string> ListFolders(const std::string& folder);

} // namespace SaveKitApi
