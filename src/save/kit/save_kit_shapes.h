// The ways to store a value: alone, or as a collection. Each has the type keys that come before the value
// in the file, and functions to write and read it. SavedArray<int> and SavedList<int> both hold a
// List<int>, but have different keys.
#pragma once

#include "save/kit/save_kit_bytes.h"

#include <array>
#include <utility>

template<class T> struct SavedValue {
    using Type = T;
    static constexpr std::array keys = {SaveKeyOf<T>};

    static void Write(SaveKitWriter& writer, const T& value) { writer.Write(value); }
    static Type Read(SaveKitReader& reader) { return reader.Read<T>(); }
};

template<class T> struct SavedArray {
    using Type = List<T>;
    static constexpr std::array keys = {SaveKey::Array, SaveKeyOf<T>};

    static void Write(SaveKitWriter& writer, const auto& items) {
        writer.WriteCount(items.size());
        for (const T& item : items) writer.Write(item);
    }
    static Type Read(SaveKitReader& reader) {
        Type items(reader.ReadCount());
        for (auto&& item : items) item = reader.Read<T>();
        return items;
    }
};

// Columns of equal length, stored one after the other. An array without elements is read back without
// columns.
template<class T> struct SavedGrid {
    using Type = List<List<T>>;
    static constexpr std::array keys = {SaveKey::Array, SaveKeyOf<T>};

    static void Write(SaveKitWriter& writer, const auto& columns) {
        std::size_t rows = columns.size() == 0 ? 0 : columns[0].size();
        writer.Write(std::int32_t(2)); // dimensions
        writer.Write(static_cast<std::int32_t>(columns.size()) - 1);
        writer.Write(static_cast<std::int32_t>(rows) - 1);
        for (const auto& column : columns) {
            if (column.size() != rows) throw SaveKitUsageException("the columns of a grid differ in length");
            for (const T& item : column) writer.Write(item);
        }
    }
    static Type Read(SaveKitReader& reader) {
        int dimensions = reader.Read<std::int32_t>();
        if (dimensions != 2) {
            throw SaveKitTypeMismatchException("a grid was asked for, but the array has " +
                                               std::to_string(dimensions) + " dimensions");
        }
        auto columns = std::int64_t(reader.Read<std::int32_t>()) + 1;
        auto rows = std::int64_t(reader.Read<std::int32_t>()) + 1;
        if (columns == 0 || rows == 0) return {};
        if (columns < 0 || rows < 0 || columns > static_cast<std::int64_t>(reader.Left()) / rows) {
            throw SaveKitCorruptDataException("a saved grid counts more elements than there are bytes");
        }
        Type items(columns, List<T>(rows));
        for (auto& column : items) {
            for (auto&& item : column) item = reader.Read<T>();
        }
        return items;
    }
};

// Lists, sets and queues are stored from the front, stacks from the bottom.
template<class T, std::uint8_t Kind = SaveKey::List> struct SavedList {
    using Type = List<T>;
    static constexpr std::array keys = {Kind, SaveKeyOf<T>};

    static void Write(SaveKitWriter& writer, const auto& items) {
        writer.Write(SaveKeyOf<T>);
        SavedArray<T>::Write(writer, items);
    }
    static Type Read(SaveKitReader& reader) {
        reader.Take(1);
        return SavedArray<T>::Read(reader);
    }
};

template<class Key, class Value> struct SavedDictionary {
    using Type = List<std::pair<Key, Value>>;
    static constexpr std::array keys = {SaveKey::Dictionary, SaveKeyOf<Value>, SaveKeyOf<Key>};

    static void Write(SaveKitWriter& writer, const auto& pairs) {
        writer.Write(SaveKeyOf<Key>);
        writer.Write(SaveKeyOf<Value>);
        writer.WriteCount(pairs.size());
        for (const auto& [key, value] : pairs) {
            writer.Write(key);
            writer.Write(value);
        }
    }
    static Type Read(SaveKitReader& reader) {
        reader.Take(2);
        Type pairs(reader.ReadCount());
        for (auto& [key, value] : pairs) {
            key = reader.Read<Key>();
            value = reader.Read<Value>();
        }
        return pairs;
    }
};
