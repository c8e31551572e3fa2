// Exceptions for failures inside a handler. A failure ends the handler and is logged with the object's name;
// the game continues.
#pragma once

#include <stdexcept>
#include <string>

struct Failure : std::runtime_error {
    using std::runtime_error::runtime_error;
};

struct NullReference : Failure {
    NullReference();
};

struct OutOfRange : Failure {
    OutOfRange(long index, long size);
};

struct BadNumber : Failure {
    explicit BadNumber(const std::string& text);
};

// Used by -> and [], which are called everywhere: kept apart so that these stay small and compile quickly.
[[noreturn]] void ThrowNullReference();
[[noreturn]] void ThrowOutOfRange(long index, long size);
