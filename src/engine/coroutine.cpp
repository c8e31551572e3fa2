/*
 * Makes a condition whose due time is fixed at the call.
 */
#include "engine/coroutine.h"

#include "engine/clock.h"

Until Seconds(float seconds) {
    return {[due = Time::Now() + seconds] { return Time::Now() >= due; }};
}
