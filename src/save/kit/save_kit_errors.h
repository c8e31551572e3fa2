// What can go wrong with stored values, beside the file errors of the engine.
#pragma once

#include "engine/base/failures.h"

// The identifier says something that cannot be done.
struct SaveKitUsageException : Failure {
    using Failure::Failure;
};
// Nothing is stored there, or no entry has the tag.
struct SaveKitNotFoundException : Failure {
    using Failure::Failure;
};
struct SaveKitCorruptDataException : Failure {
    using Failure::Failure;
};
// The entry holds another type than the one asked for.
struct SaveKitTypeMismatchException : Failure {
    using Failure::Failure;
};
