// A value that is saved: its tag in the file and its member in the game's state.
#pragma once

#include "save/kit/save_kit_entries.h"

#include <functional>
#include <optional>

struct SavedField {
    std::string tag;
    std::function<std::string()> Entry; // returns the member's value as an entry for the file
    // Reads and checks a value, then returns a function that stores it, so that a file is taken over whole
    // or not at all. Throws if the value is damaged. Empty: the field is only written.
    std::function<std::function<void()>(const SaveKitEntry&)> Read;

    template<class Shape> static SavedField Make(const std::string& tag, auto& member, auto takeOver) {
        return {tag, [tag, &member] { return BuildEntry<Shape>(tag, Plain(member)); },
                [&member, takeOver](const SaveKitEntry& entry) {
                    return [&member, takeOver, value = ReadEntry<Shape>(entry)] { takeOver(member, value); };
                }};
    }

private:
    static const auto& Plain(const auto& value) { return value; }
    // An empty place is saved as an empty text.
    static List<std::string> Plain(const List<std::optional<std::string>>& texts) {
        List<std::string> plain;
        for (const auto& text : texts) plain.Add(text.value_or(""));
        return plain;
    }
};

// A saved array may be shorter than the one in the game. The rest takes defaults.
void TakeOverArray(auto& items, const auto& saved) {
    if constexpr (requires { items.resize(1); }) items.resize(std::max(items.size(), saved.size()));
    for (std::size_t i = 0; i < items.size(); ++i) {
        if (i < saved.size())
            items[i] = saved[i];
        else
            items[i] = {};
    }
}

template<class T> SavedField Value(const std::string& tag, T& member) {
    return SavedField::Make<SavedValue<T>>(tag, member, [](T& target, const T& saved) { target = saved; });
}

template<class T> SavedField AsList(const std::string& tag, List<T>& member) {
    return SavedField::Make<SavedList<T>>(tag, member,
                                          [](auto& target, const auto& saved) { target = saved; });
}

template<class T> SavedField AsArray(const std::string& tag, auto& member) {
    return SavedField::Make<SavedArray<T>>(
        tag, member, [](auto& target, const auto& saved) { TakeOverArray(target, saved); });
}

// For tables with two dimensions. All columns keep the same length, or the table could not be saved again.
template<class T> SavedField AsGrid(const std::string& tag, auto& member) {
    return SavedField::Make<SavedGrid<T>>(tag, member, [](auto& target, auto saved) {
        const std::size_t rows = std::max(target[0].size(), saved.empty() ? 0 : saved[0].size());
        saved.resize(std::max(target.size(), saved.size()));
        if constexpr (requires { target.resize(1); }) target.resize(saved.size());
        for (std::size_t i = 0; i < target.size(); ++i) {
            saved[i].resize(rows);
            TakeOverArray(target[i], saved[i]);
        }
    });
}

// For values that are only written: they follow from other values, or are always the same.
template<class T, class Shape = SavedValue<T>>
SavedField Follows(const std::string& tag, std::function<T()> value) {
    return {tag, [=] { return BuildEntry<Shape>(tag, value()); }, {}};
}

template<class T> SavedField Fixed(const std::string& tag, const T& value) {
    return Follows<T>(tag, [=] { return value; });
}
