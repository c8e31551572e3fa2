// What goes wrong inside a handler: it ends that handler, is logged with the object's name, and the game goes
// on.
#pragma once

#include <stdexcept>
#include <string>

struct Failure : std::runtime_error {
    using std::runtime_error::runtime_error;
};

struct NullReference : Failure {
    NullReference() : Failure("a missing or destroyed object was used") {}
};

struct OutOfRange : Failure {
    OutOfRange(long index, long size)
        : Failure("index " + std::to_string(index) + " is outside 0 .. " + std::to_string(size - 1)) {}
};

struct BadNumber : Failure {
    explicit BadNumber(const std::string& text) : Failure("'" + text + "' is no number") {}
};

struct MissingKey : Failure {
    explicit MissingKey(const std::string& key) : Failure("there is no entry '" + key + "'") {}
};
