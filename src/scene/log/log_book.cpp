/*
 * Stores each message as an entry, counts it by kind and lists it for showing. Add keeps the rows
 * up to date, but after a change of collapse or shown, ListRows must build them anew.
 */
#include "scene/log/log_book.h"

LogBook::Group LogBook::GroupOf(LogKind kind) {
    if (kind == LogKind::Information) return Infos;
    return kind == LogKind::Warning ? Warnings : Errors;
}

float LogBook::SamplesMemory() const {
    constexpr float SampleBytes = 13;
    return static_cast<float>(entries.size()) * SampleBytes / Megabyte;
}

// Equal texts give the same pointer, which stays valid as the set grows, so lines can be compared
// by their pointers.
const std::string* LogBook::Keep(const std::string& text) {
    const auto [kept, isNew] = texts.insert(text);
    if (isNew) entryBytes += 2 * text.size() + 4;
    return &*kept;
}

bool LogBook::Add(const std::string& text, const std::string& details, LogKind kind,
                  const LogSample& sample) {
    entries.Add({Keep(text), Keep(details), kind, sample});
    entryBytes += 2 * (text.size() + details.size()) + 12;
    if (EntriesMemory() + SamplesMemory() > memoryLimit) {
        Clear();
        return false;
    }

    const int added = entries.Count() - 1;
    ++counts[GroupOf(kind)];
    const auto [first, isNew] = firstOf.try_emplace({entries[added].text, entries[added].details}, added);
    if (isNew) {
        distinct.Add(added);
        ++distinctCounts[GroupOf(kind)];
    } else {
        ++entries[first->second].count;
    }
    // When collapsed, a repeated line only raises the count of its first entry and gets no row of
    // its own.
    if (isNew || !collapse) ListRow(added);
    return true;
}

void LogBook::Clear() {
    // A fresh book replaces everything but the three settings. Pointers and references into the
    // old entries and texts become invalid.
    LogBook empty;
    empty.collapse = collapse;
    empty.shown = shown;
    empty.memoryLimit = memoryLimit;
    *this = std::move(empty);
}

void LogBook::ListRow(int entry) {
    if (shown[GroupOf(entries[entry].kind)]) rows.Add(entry);
}

void LogBook::ListRows() {
    rows.clear();
    if (collapse) {
        for (int entry : distinct) ListRow(entry);
    } else {
        for (int entry = 0; entry < entries.Count(); ++entry) ListRow(entry);
    }
}
