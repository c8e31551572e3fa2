#include "engine/objects/coroutine.h"

#include "engine/base/clock.h"

Until Seconds(float seconds) {
    return {[due = Time::Now() + seconds] { return Time::Now() >= due; }};
}
