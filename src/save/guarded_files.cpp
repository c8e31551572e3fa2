#include "save/guarded_files.h"

#include "engine/base/files.h"
#include "engine/base/fingerprint.h"
#include "engine/base/log.h"
#include "engine/program/app.h"
#include "save/kit/save_kit.h"

#include <chrono>
#include <future>
#include <map>
#include <thread>
#include <utility>

namespace {

using GuardedFiles::CopyOf, GuardedFiles::Kept;

std::function<void(Kept, const std::string&)> listener;
std::function<void(CopyOf, const std::string&)> listenerToCopies;

void TellOfCopy(CopyOf what, const std::string& path) {
    if (listenerToCopies && !path.empty()) listenerToCopies(what, path);
}

// The progress has some of these, so every build must calculate the same.
std::uint64_t FingerprintOf(std::string_view content) {
    return Fingerprint(content.size(), content.data(), content.size());
}
const std::uint64_t nothing = FingerprintOf(""); // there is no file, or nobody knows what it holds

// The contents that the game itself has read from a file or written to it. Older ones count, too: a disk may
// have been away for a while, or the player has put back a backup.
struct Known {
    List<std::uint64_t> contents = {}; // fingerprints, the newest at the end; empty: there is no file
    bool isRead = true;                // false: something in it could not be read

    explicit Known(std::string_view content = "") {
        if (!content.empty()) contents.Add(FingerprintOf(content));
    }
    bool Has(std::string_view content) const {
        return content.empty() || contents.Contains(FingerprintOf(content));
    }
    std::uint64_t Last() const { return contents.empty() ? nothing : contents.back(); }
};
std::map<std::string, Known> known; // by file

struct Waiting {
    Kept what;
    List<std::string> entries;
    std::function<bool()> goOn;
};
std::map<std::string, Waiting> waiting; // by file

struct Written {
    std::uint64_t content = 0;
    bool isOther = false; // nothing was written: there is a content that the game doesn't know
    std::string copy;     // path of what was there before, if that had to be kept
    CopyOf copied = CopyOf::Unusable;
    std::string trouble; // in words for the player; empty: none
};

// The one file that is being written in the background. Call FinishBackground before you use any file.
struct Background {
    std::string file;
    Waiting kept;
    std::future<Written> written;
};
std::optional<Background> background;
std::map<std::string, List<std::string>> writtenLast; // entries last written in the background, by file

// Tries several times: a bad disk sector or a network folder may work the next time.
std::string ReadPatiently(const SaveKitSettings& settings) {
    for (int left = 3;; --left) {
        try {
            return SaveKitStorage::Read(settings).value_or("");
        } catch (const FileError& error) {
            if (left == 0 || dynamic_cast<const FileAccessDenied*>(&error)) throw;
            std::this_thread::sleep_for(std::chrono::milliseconds(50));
        }
    }
}

// Reads a file that the game is going to use. If it can't be read, its content counts as unknown.
std::string TakeUp(const std::string& file) {
    const Known before = std::exchange(known[file], Known());
    std::string content = ReadPatiently(SaveKitSettings(file));
    Known& now = known[file] = Known(content);
    now.isRead = before.isRead || now.Last() != before.Last();
    return content;
}

// Null: the content is damaged.
std::unique_ptr<SaveKitEntries> EntriesIn(const std::string& content) try {
    auto entries = std::make_unique<SaveKitEntries>(content);
    return entries->IsTruncated() ? nullptr : std::move(entries);
} catch (const SaveKitCorruptDataException&) {
    return nullptr;
}

std::string InPlainWords(const Failure& reason) {
    if (dynamic_cast<const DiskFull*>(&reason)) return "the disk is full";
    if (dynamic_cast<const FileAccessDenied*>(&reason)) return "its folder can't be written to";
    return "the disk reports an error";
}

// `sparesOther`: leaves a file alone whose content the game doesn't know. Otherwise that is copied.
void Put(const SaveKitSettings& settings, const List<std::string>& entries, const Known& before,
         bool sparesOther, Written& written) {
    std::string old;
    try {
        old = ReadPatiently(settings);
    } catch (const FileError& error) {
        if (sparesOther && before.contents.empty())
            throw FileError(std::string("what is there can't be read: ") + error.what());
        written.copy = SaveKitStorage::SetAside(settings);
    }
    auto all = EntriesIn(old);
    const bool isOther = !before.Has(old);
    // A damaged content counts less than that of the game, unless the game began without one.
    written.isOther = isOther && sparesOther && (all || before.contents.empty());
    if (written.isOther) return;
    if (isOther || !before.isRead) all = nullptr;
    const bool losesSome = !all && !old.empty();
    if (!all) all = std::make_unique<SaveKitEntries>("");
    for (const std::string& entry : entries) all->Put(entry);
    const std::string content = all->Content();
    if (content != old) {
        if (losesSome) {
            written.copy = SaveKitStorage::CopyAside(settings, old);
            written.copied = isOther ? CopyOf::Replaced : CopyOf::PartlyUsed;
        }
        SaveKitStorage::Write(settings, content);
    }
    written.content = FingerprintOf(content);
}

// Runs in the background, so it must not use any state that the game changes.
Written Write(const SaveKitSettings& settings, const List<std::string>& entries, const Known& before,
              bool sparesOther = false) {
    Written written;
    try {
        Put(settings, entries, before, sparesOther, written);
    } catch (const Failure& reason) {
        Log::Error(settings.file.relativePath + " was not saved: " + reason.what());
        written.trouble = InPlainWords(reason);
    }
    return written;
}

void Know(const std::string& file, const Written& written) {
    Known& now = known[file];
    if (now.Last() != written.content) now.contents.Add(written.content);
    now.isRead = true;
    TellOfCopy(written.copied, written.copy);
}

bool Conclude(const std::string& file, Waiting kept, const Written& written) {
    if (written.trouble.empty()) {
        Know(file, written);
        waiting.erase(file);
        return true;
    }
    writtenLast.erase(file);
    const Kept what = kept.what;
    waiting.insert_or_assign(file, std::move(kept));
    if (listener) listener(what, written.trouble);
    return false;
}

void FinishBackground() {
    if (!background) return;
    Background done = *std::exchange(background, std::nullopt);
    Conclude(done.file, std::move(done.kept), done.written.get());
}

[[maybe_unused]] const bool looksWhetherDone = App::EachFrame([] {
    if (background && background->written.wait_for(std::chrono::seconds(0)) == std::future_status::ready)
        FinishBackground();
});

[[maybe_unused]] const bool forgetsAtStart = App::AtStart(GuardedFiles::ForgetAll);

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

void ForgetAll() {
    background.reset();
    waiting.clear();
    writtenLast.clear();
    known.clear();
}

void Listen(std::function<void(Kept, const std::string&)> newListener) {
    listener = std::move(newListener);
}

void ListenToCopies(std::function<void(CopyOf, const std::string&)> newListener) {
    listenerToCopies = std::move(newListener);
}

bool Save(Kept what, const std::string& file, List<std::string> entries, std::function<bool()> goOn) {
    FinishBackground();
    writtenLast.erase(file);
    const SaveKitSettings settings(file);
    Written written = Write(settings, entries, known[file], goOn != nullptr);
    if (written.isOther) {
        StopWaiting(file);
        const Known before = known[file];
        if (goOn()) return true;
        known[file] = before; // `goOn` has read the file, but the game doesn't use what is in it
        written = Write(settings, entries, before);
    }
    return Conclude(file, {what, std::move(entries), std::move(goOn)}, written);
}

void SaveInBackground(Kept what, const std::string& file, List<std::string> entries) {
    FinishBackground();
    if (const auto last = writtenLast.find(file); last != writtenLast.end() && last->second == entries)
        return;
    writtenLast[file] = entries;
    Waiting kept = {what, std::move(entries), {}};
    // Don't write now: entries that wait for room on the disk are tried again automatically.
    if (const auto older = waiting.find(file); older != waiting.end()) {
        older->second = std::move(kept);
        return;
    }
    const auto write = [settings = SaveKitSettings(file), entries = kept.entries, before = known[file]] {
        return Write(settings, entries, before);
    };
    background = {file, std::move(kept), std::async(std::launch::async, write)};
}

bool IsWritingInBackground() {
    return background.has_value();
}

bool SaveWaiting() {
    FinishBackground();
    for (const auto& [file, kept] : std::map(waiting)) Save(kept.what, file, kept.entries, kept.goOn);
    return waiting.empty();
}

void SaveOrThrow(const std::string& file, const std::string& entry) {
    FinishBackground();
    Written written;
    Put(SaveKitSettings(file), {entry}, known[file], false, written);
    StopWaiting(file); // what waits is older than this save
    Know(file, written);
}

void Copy(const std::string& from, const std::string& to) {
    if (SaveKitApi::Exists(to)) throw FileAccessDenied(to + " exists already");
    const std::string content = ReadPatiently(SaveKitSettings(from));
    SaveKitStorage::Write(SaveKitSettings(to), content);
    known[to] = Known(content);
}

void StopWaiting(const std::string& file) {
    FinishBackground();
    writtenLast.erase(file);
    waiting.erase(file);
}

bool Exists(const std::string& file) {
    FinishBackground();
    if (waiting.contains(file)) return true;
    try {
        if (!known.contains(file))
            known[file] = Known(SaveKitStorage::Read(SaveKitSettings(file)).value_or(""));
    } catch (const FileError&) {
        return true;
    }
    return SaveKitApi::Exists(file);
}

std::uint64_t Fingerprint(const std::string& file) {
    return Exists(file) && !waiting.contains(file) ? known[file].Last() ^ FingerprintOf(file) : 0;
}

static constexpr const char* versionTag = "saved-version";

std::string VersionEntry(const std::string& file) {
    return BuildEntry<SavedValue<std::uint64_t>>(versionTag, file.empty() ? 0 : Fingerprint(file));
}

bool IsVersion(const std::string& file, const SaveKitEntries& entries) {
    const SaveKitEntry* version = entries.Find(versionTag);
    return version && !file.empty() && ReadEntry<SavedValue<std::uint64_t>>(*version) == Fingerprint(file);
}

std::unique_ptr<SaveKitEntries> Read(const std::string& file) {
    FinishBackground();
    std::string content;
    if (const auto kept = waiting.find(file); kept != waiting.end()) {
        for (const std::string& entry : kept->second.entries) content += entry;
    } else {
        content = TakeUp(file);
        if (!SaveKitApi::Exists(file)) return nullptr;
    }
    try {
        auto entries = std::make_unique<SaveKitEntries>(std::move(content));
        if (entries->IsTruncated()) Log::Warning("the end of " + file + " is missing");
        return entries;
    } catch (const SaveKitCorruptDataException&) {
        TellOfCopy(CopyOf::Unusable, SaveKitStorage::SetAside(SaveKitSettings(file)));
        return nullptr;
    }
}

std::unique_ptr<SaveKitEntries> Rescue(const std::string& file) {
    FinishBackground();
    if (waiting.contains(file)) return Read(file);
    const std::string content = TakeUp(file);
    auto rescued = std::make_unique<SaveKitEntries>("");
    for (std::string& entry : FindWholeEntries(content)) rescued->Put(std::move(entry));
    const std::string whole = rescued->Content();
    if (whole.empty()) return Read(file);
    if (whole != content) known[file].isRead = false;
    return rescued;
}

void PutAside(const std::string& file) {
    StopWaiting(file);
    Try(file + " stays where it is", [&] {
        if (SaveKitApi::Exists(file))
            TellOfCopy(CopyOf::Unusable, SaveKitStorage::SetAside(SaveKitSettings(file)));
        known[file] = Known();
    });
}

void KeepBeside(const std::string& file, const std::string& content) {
    TellOfCopy(CopyOf::Replaced, SaveKitStorage::CopyAside(SaveKitSettings(file), content));
}

void KeepCopy(const std::string& file) {
    if (SaveKitApi::Exists(file)) KeepBeside(file, ReadPatiently(SaveKitSettings(file)));
}

void Delete(const std::string& file) {
    StopWaiting(file);
    Known& before = known[file];
    bool isKnown = false;
    Try(file + " is not deleted",
        [&] { isKnown = before.isRead && before.Has(ReadPatiently(SaveKitSettings(file))); });
    if (!isKnown) return PutAside(file);
    SaveKitApi::Delete(file);
    before = Known();
}

std::function<void()> ReadOrKeep(const std::string& file, const SavedField& field,
                                 const SaveKitEntry& entry) {
    try {
        return field.Read(entry);
    } catch (const Failure& reason) {
        Log::Warning(field.tag + " keeps its value: " + reason.what());
        KeepBeforeNextSave(file);
        return [] {};
    }
}

void KeepBeforeNextSave(const std::string& file) {
    known[file].isRead = false;
}

void NoteCorrections(const std::string& file, const SavedField& field, const SaveKitEntry& entry) {
    const std::string now = field.Entry();
    if (now == entry.bytes || now.size() > entry.bytes.size()) return; // older versions had shorter lists
    Log::Warning(field.tag + " was corrected");
    KeepBeforeNextSave(file);
}

} // namespace GuardedFiles
