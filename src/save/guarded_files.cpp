#include "save/guarded_files.h"

#include "engine/base/files.h"
#include "engine/base/log.h"

namespace {

std::function<void(GuardedFiles::Kept, const std::string&)> listener;

std::string InPlainWords(const Failure& reason) {
    if (dynamic_cast<const DiskFull*>(&reason)) return "the disk is full";
    if (dynamic_cast<const FileAccessDenied*>(&reason)) return "its folder can't be written to";
    return "the disk reports an error";
}

} // namespace

namespace GuardedFiles {

bool Save(Kept what, const std::function<void()>& action) {
    std::string trouble;
    const bool saved =
        Try(what == Kept::Progress ? "the progress was not saved" : "the board was not saved", [&] {
            try {
                action();
            } catch (const Failure& reason) {
                trouble = InPlainWords(reason);
                throw;
            }
        });
    if (listener) listener(what, trouble);
    return saved;
}

void Listen(std::function<void(Kept, const std::string&)> newListener) {
    listener = std::move(newListener);
}

bool Try(const std::string& failure, const std::function<void()>& action) {
    try {
        action();
        return true;
    } catch (const Failure& reason) {
        Log::Error(failure + ": " + reason.what());
        return false;
    }
}

void Change(const SaveKitSettings& settings, const std::function<void(SaveKitEntries&)>& change) {
    try {
        SaveKitStorage::Change(settings, change);
    } catch (const SaveKitCorruptDataException&) {
        SaveKitStorage::SetAside(settings);
        SaveKitStorage::Change(settings, change);
    }
}

std::unique_ptr<SaveKitEntries> Read(const SaveKitSettings& settings) {
    std::optional<std::string> content = SaveKitStorage::Read(settings);
    if (!content) return nullptr;
    try {
        auto entries = std::make_unique<SaveKitEntries>(std::move(*content));
        if (entries->LostItsEnd()) Log::Warning("the end of " + settings.file.wholePath + " is missing");
        return entries;
    } catch (const SaveKitCorruptDataException&) {
        SaveKitStorage::SetAside(settings);
        return nullptr;
    }
}

std::function<void()> ReadOrKeep(const SavedField& field, const SaveKitEntry& entry) {
    try {
        return field.Read(entry);
    } catch (const Failure& reason) {
        Log::Warning(field.tag + " keeps its value: " + reason.what());
        return [] {};
    }
}

} // namespace GuardedFiles
