#include "save/guarded_files.h"

#include "engine/base/files.h"
#include "engine/base/log.h"
#include "engine/program/app.h"
#include "save/kit/save_kit.h"

#include <map>

namespace {

using GuardedFiles::Kept;

std::function<void(Kept, const std::string&)> listener;

struct Waiting {
    Kept what;
    List<std::string> entries;
    std::function<void()> savedLater;
};
std::map<std::string, Waiting> waiting; // by file

[[maybe_unused]] const bool beginsAnew = App::AtStart([] { waiting.clear(); });

std::string InPlainWords(const Failure& reason) {
    if (dynamic_cast<const DiskFull*>(&reason)) return "the disk is full";
    if (dynamic_cast<const FileAccessDenied*>(&reason)) return "its folder can't be written to";
    return "the disk reports an error";
}

void Put(const std::string& file, const List<std::string>& entries) {
    const SaveKitSettings settings(file);
    const auto put = [&](SaveKitEntries& old) {
        for (const std::string& entry : entries) old.Put(entry);
    };
    try {
        SaveKitStorage::Change(settings, put);
    } catch (const SaveKitCorruptDataException&) {
        SaveKitStorage::SetAside(settings);
        SaveKitStorage::Change(settings, put);
    }
}

} // namespace

namespace GuardedFiles {

bool Try(const std::string& failure, const std::function<void()>& action) {
    try {
        action();
        return true;
    } catch (const Failure& reason) {
        Log::Error(failure + ": " + reason.what());
        return false;
    }
}

void Listen(std::function<void(Kept, const std::string&)> newListener) {
    listener = std::move(newListener);
}

bool Save(Kept what, const std::string& file, List<std::string> entries, std::function<void()> savedLater) {
    std::string trouble;
    const bool saved = Try(file + " was not saved", [&] {
        try {
            Put(file, entries);
        } catch (const Failure& reason) {
            trouble = InPlainWords(reason);
            throw;
        }
    });
    if (saved)
        waiting.erase(file);
    else
        waiting.insert_or_assign(file, Waiting{what, std::move(entries), std::move(savedLater)});
    if (!saved && listener) listener(what, trouble);
    return saved;
}

bool SaveWaiting() {
    for (const auto& [file, kept] : std::map(waiting)) {
        if (Save(kept.what, file, kept.entries, kept.savedLater) && kept.savedLater) kept.savedLater();
    }
    return waiting.empty();
}

void StopWaiting(const std::string& file) {
    waiting.erase(file);
}

bool Exists(const std::string& file) {
    return waiting.contains(file) || SaveKitApi::Exists(file);
}

std::unique_ptr<SaveKitEntries> Read(const std::string& file) {
    const SaveKitSettings settings(file);
    std::optional<std::string> content;
    if (const auto kept = waiting.find(file); kept != waiting.end()) {
        content.emplace();
        for (const std::string& entry : kept->second.entries) *content += entry;
    } else {
        content = SaveKitStorage::Read(settings);
    }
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

std::unique_ptr<SaveKitEntries> Rescue(const std::string& file) {
    if (waiting.contains(file)) return Read(file);
    const SaveKitSettings settings(file);
    const std::string content = SaveKitStorage::Read(settings).value_or("");
    auto rescued = std::make_unique<SaveKitEntries>("");
    for (std::string& entry : FindWholeEntries(content)) rescued->Put(std::move(entry));
    const std::string whole = rescued->Content();
    if (whole.empty()) return Read(file);
    if (whole == content) return rescued;
    Try("the damaged file stays as it is", [&] {
        SaveKitStorage::CopyAside(settings, content);
        SaveKitStorage::Write(settings, whole);
    });
    return rescued;
}

void PutAside(const std::string& file) {
    Try(file + " stays where it is", [&] {
        if (SaveKitApi::Exists(file)) SaveKitStorage::SetAside(SaveKitSettings(file));
    });
}

void Delete(const std::string& file) {
    StopWaiting(file);
    SaveKitApi::Delete(file);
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
