// The game's containers. They are the standard ones, except that [] throws OutOfRange, so that a wrong index
// ends one handler instead of the program.
#pragma once

#include "engine/base/failures.h"

#include <algorithm>
#include <cstddef>
#include <initializer_list>
#include <vector>

template<class T> class List : public std::vector<T> {
public:
    using std::vector<T>::vector;

    decltype(auto) operator[](long index) {
        Check(index);
        return std::vector<T>::operator[](static_cast<std::size_t>(index));
    }
    decltype(auto) operator[](long index) const {
        Check(index);
        return std::vector<T>::operator[](static_cast<std::size_t>(index));
    }

    int Count() const { return static_cast<int>(this->size()); }
    void Add(T value) { this->push_back(std::move(value)); }
    void RemoveAt(long index) {
        Check(index);
        this->erase(this->begin() + index);
    }
    // The place of the first equal element, or -1.
    int IndexOf(const T& value) const {
        auto found = std::find(this->begin(), this->end(), value);
        return found == this->end() ? -1 : static_cast<int>(found - this->begin());
    }
    bool Contains(const T& value) const { return IndexOf(value) >= 0; }

private:
    void Check(long index) const {
        if (index < 0 || index >= static_cast<long>(this->size())) {
            ThrowOutOfRange(index, static_cast<long>(this->size()));
        }
    }
};

// A fixed number of elements: Array<int, 3> prices = {10, 20, 30};
template<class T, std::size_t N> struct Array {
    using value_type = T;
    T items[N] = {};

    constexpr T& operator[](long index) {
        Check(index);
        return items[index];
    }
    constexpr const T& operator[](long index) const {
        Check(index);
        return items[index];
    }

    static constexpr int Count() { return static_cast<int>(N); }
    static constexpr std::size_t size() { return N; }
    constexpr T* begin() { return items; }
    constexpr T* end() { return items + N; }
    constexpr const T* begin() const { return items; }
    constexpr const T* end() const { return items + N; }
    constexpr void Fill(const T& value) { std::fill(begin(), end(), value); }
    bool operator==(const Array&) const = default;

private:
    static constexpr void Check(long index) {
        if (index < 0 || index >= static_cast<long>(N)) ThrowOutOfRange(index, static_cast<long>(N));
    }
};

// Columns x rows, reached as grid[column][row].
template<class T, std::size_t Columns, std::size_t Rows> using Grid = Array<Array<T, Rows>, Columns>;
