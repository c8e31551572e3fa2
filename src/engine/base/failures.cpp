#include "engine/base/failures.h"

NullReference::NullReference() : Failure("a missing or destroyed object was used") {}

OutOfRange::OutOfRange(long index, long size)
    : Failure("index " + std::to_string(index) + " is outside 0 .. " + std::to_string(size - 1)) {}

BadNumber::BadNumber(const std::string& text) : Failure("'" + text + "' is not a number") {}

void ThrowNullReference() {
    throw NullReference();
}

void ThrowOutOfRange(long index, long size) {
    throw OutOfRange(index, size);
}
