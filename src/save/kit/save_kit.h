// Saves and loads single values by identifier: SaveKitApi::SaveValue(5, "hero.txt?tag=coins"). After
// saving, the value is in the file. If that fails, an error is thrown and the old file is unchanged.
#pragma once

#include "save/kit/save_kit_storage.h"

namespace SaveKitApi {

// Replaces the entry with the same tag; other entries stay. An entry without a tag replaces the whole file.
void SaveEntry(const SaveKitSettings& settings, std::string entry);

template<class Shape> void Save(const auto& value, const std::string& identifier) {
    SaveKitSettings settings(identifier);
    SaveEntry(settings, BuildEntry<Shape>(settings.tag, value, settings.CipherPassword()));
}

// Throws SaveKitNotFoundException if there is no such entry.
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

// For the whole content of a file of any format.
void SaveBytes(std::string_view bytes, const std::string& identifier);
std::string LoadBytes(const std::string& identifier);

// With a tag: is there such an entry? Without: is there such a file or folder?
bool Exists(const std::string& identifier);
// With a tag: deletes only the entry. Without: deletes the file, or the folder with everything in it.
void Delete(const std::string& identifier);
// Renames a file or folder. Throws FileAccessDenied, and changes nothing, if the new name is taken.
void Rename(const std::string& from, const std::string& to);

List<std::string> ListFiles(const std::string& folder);
List<std::string> ListFolders(const std::string& folder);

} // namespace SaveKitApi
