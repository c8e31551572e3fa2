#include "save/guarded_files.h"

#include "engine/base/files.h"
#include "engine/base/log.h"
#include "engine/program/app.h"
#include "save/kit/save_kit.h"

#include <chrono>
#include <future>
#include <map>
#include <set>
#include <thread>
#include <utility>

namespace {

using GuardedFiles::Kept;

std::function<void(Kept, const std::string&)> listener;

struct Waiting {
    Kept what;
    List<std::string> entries;
    std::function<void()> savedLater;
};
std::map<std::string, Waiting> waiting; // by file

// The one file that is being written in the background. Call FinishBackground before you use any file.
struct Background {
    std::string file;
    Waiting kept;
    std::future<std::string> trouble;
};
std::optional<Background> background;
std::map<std::string, List<std::string>> writtenLast; // entries last written in the background, by file

std::set<std::string> unread; // files that exist but could not be read

// Tries several times: a bad disk sector or a network folder may work the next time.
std::optional<std::string> ReadPatiently(const std::string& file) {
    constexpr int tries = 4;
    for (int left = tries - 1;; --left) {
        try {
            std::optional<std::string> content = SaveKitStorage::Read(SaveKitSettings(file));
            unread.erase(file);
            return content;
        } catch (const FileError& error) {
            if (left > 0 && !dynamic_cast<const FileAccessDenied*>(&error)) {
                std::this_thread::sleep_for(std::chrono::milliseconds(50));
                continue;
            }
            unread.insert(file);
            throw;
        }
    }
}

std::string InPlainWords(const Failure& reason) {
    if (dynamic_cast<const DiskFull*>(&reason)) return "the disk is full";
    if (dynamic_cast<const FileAccessDenied*>(&reason)) return "its folder can't be written to";
    return "the disk reports an error";
}

void Put(const SaveKitSettings& settings, const List<std::string>& entries) {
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

// Returns what went wrong, in words for the player. Runs in the background, so it must not use any state
// that the game changes.
std::string Write(const SaveKitSettings& settings, const List<std::string>& entries) {
    try {
        Put(settings, entries);
        return "";
    } catch (const Failure& reason) {
        Log::Error(settings.file.relativePath + " was not saved: " + reason.what());
        return InPlainWords(reason);
    }
}

bool Conclude(const std::string& file, Waiting kept, const std::string& trouble) {
    const Kept what = kept.what;
    if (trouble.empty()) {
        waiting.erase(file);
        return true;
    }
    writtenLast.erase(file);
    waiting.insert_or_assign(file, std::move(kept));
    GuardedFiles::Report(what, trouble);
    return false;
}

void FinishBackground() {
    if (!background) return;
    Background done = *std::exchange(background, std::nullopt);
    const std::function<void()> savedLater = done.kept.savedLater;
    if (Conclude(done.file, std::move(done.kept), done.trouble.get()) && savedLater) savedLater();
}

[[maybe_unused]] const bool looksWhetherDone = App::EachFrame([] {
    if (background && background->trouble.wait_for(std::chrono::seconds(0)) == std::future_status::ready)
        FinishBackground();
});

[[maybe_unused]] const bool beginsAnew = App::AtStart([] {
    background.reset();
    waiting.clear();
    writtenLast.clear();
    unread.clear();
});

// Tries again, as the player may have made room on the disk.
[[maybe_unused]] const bool triesWhileMinimised = App::WhileMinimised([] { GuardedFiles::SaveWaiting(); });
[[maybe_unused]] const bool triesAtExit = App::AtExit([] { GuardedFiles::SaveWaiting(); });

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

void Report(Kept what, const std::string& trouble) {
    if (listener) listener(what, trouble);
}

bool Save(Kept what, const std::string& file, List<std::string> entries, std::function<void()> savedLater) {
    FinishBackground();
    writtenLast.erase(file);
    if (unread.erase(file) > 0) PutAside(file);
    const std::string trouble = Write(SaveKitSettings(file), entries);
    return Conclude(file, {what, std::move(entries), std::move(savedLater)}, trouble);
}

void SaveInBackground(Kept what, const std::string& file, List<std::string> entries,
                      std::function<void()> savedLater) {
    FinishBackground();
    if (const auto last = writtenLast.find(file); last != writtenLast.end() && last->second == entries)
        return;
    if (unread.erase(file) > 0) PutAside(file);
    writtenLast[file] = entries;
    Waiting kept = {what, std::move(entries), std::move(savedLater)};
    // Don't write now: entries that wait for room on the disk are tried again automatically.
    if (const auto older = waiting.find(file); older != waiting.end()) {
        older->second = std::move(kept);
        return;
    }
    const auto write = [settings = SaveKitSettings(file), entries = kept.entries] {
        return Write(settings, entries);
    };
    background = {file, std::move(kept), std::async(std::launch::async, write)};
}

bool IsWritingInBackground() {
    return background.has_value();
}

bool SaveWaiting() {
    FinishBackground();
    for (const auto& [file, kept] : std::map(waiting)) {
        if (Save(kept.what, file, kept.entries, kept.savedLater) && kept.savedLater) kept.savedLater();
    }
    return waiting.empty();
}

void StopWaiting(const std::string& file) {
    FinishBackground();
    writtenLast.erase(file);
    waiting.erase(file);
}

bool Exists(const std::string& file) {
    FinishBackground();
    return waiting.contains(file) || SaveKitApi::Exists(file);
}

std::unique_ptr<SaveKitEntries> Read(const std::string& file) {
    FinishBackground();
    const SaveKitSettings settings(file);
    std::optional<std::string> content;
    if (const auto kept = waiting.find(file); kept != waiting.end()) {
        content.emplace();
        for (const std::string& entry : kept->second.entries) *content += entry;
    } else {
        content = ReadPatiently(file);
    }
    if (!content) return nullptr;
    try {
        auto entries = std::make_unique<SaveKitEntries>(std::move(*content));
        if (entries->IsTruncated()) Log::Warning("the end of " + settings.file.wholePath + " is missing");
        return entries;
    } catch (const SaveKitCorruptDataException&) {
        SaveKitStorage::SetAside(settings);
        return nullptr;
    }
}

std::unique_ptr<SaveKitEntries> Rescue(const std::string& file) {
    FinishBackground();
    if (waiting.contains(file)) return Read(file);
    const SaveKitSettings settings(file);
    const std::string content = ReadPatiently(file).value_or("");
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
    StopWaiting(file);
    Try(file + " stays where it is", [&] {
        if (SaveKitApi::Exists(file)) SaveKitStorage::SetAside(SaveKitSettings(file));
    });
}

void Delete(const std::string& file) {
    StopWaiting(file);
    if (unread.erase(file) > 0) return PutAside(file);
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
