// Errors of stored values, besides the file errors of the engine.
#pragma once

#include "engine/base/failures.h"

// The identifier asks for something impossible.
struct SaveKitUsageException : Failure {
    using Failure::Failure;
};
// There is no such file, or no entry has this tag.
struct SaveKitNotFoundException : Failure {
    using Failure::Failure;
};
struct SaveKitCorruptDataException : Failure {
    using Failure::Failure;
};
// The stored value has another type than requested.
struct SaveKitTypeMismatchException : Failure {
    using Failure::Failure;
};
