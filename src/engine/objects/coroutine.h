// Sequences that wait: Coroutine PuzzleBoard::HoldTap() { co_await NextFrame(); ... }, started with
// StartCoroutine(HoldTap()) by the component they belong to. They run at once until their first wait, and end
// with their component.
//
// Use co_await alone or to initialise a variable, never inside a condition or ?: (g++ 12 compiles that
// wrongly). Parameters are copied into the routine: take them by value, never by reference.
#pragma once

#include <coroutine>
#include <functional>
#include <memory>
#include <utility>

// True: the wait is over. Called once a frame, after all updates.
using WaitCondition = std::function<bool()>;

class [[nodiscard]] Coroutine {
public:
    struct promise_type {
        WaitCondition waitsFor;
        std::exception_ptr failure;

        Coroutine get_return_object() {
            return Coroutine(std::coroutine_handle<promise_type>::from_promise(*this));
        }
        std::suspend_always initial_suspend() { return {}; }
        std::suspend_always final_suspend() noexcept { return {}; }
        void return_void() {}
        void unhandled_exception() { failure = std::current_exception(); }
    };
    using Handle = std::coroutine_handle<promise_type>;

    explicit Coroutine(Handle handle) : handle(handle) {}
    Coroutine(Coroutine&& other) noexcept : handle(std::exchange(other.handle, nullptr)) {}
    Coroutine& operator=(Coroutine&& other) noexcept {
        std::swap(handle, other.handle);
        return *this;
    }
    ~Coroutine() {
        if (handle) handle.destroy();
    }
    Handle Get() const { return handle; }

private:
    Handle handle;
};

// Base of most waits. Derive from it or use Until directly.
struct Until {
    WaitCondition condition;
    bool await_ready() const { return false; }
    void await_suspend(Coroutine::Handle handle) { handle.promise().waitsFor = std::move(condition); }
    void await_resume() const {}
};

inline Until NextFrame() {
    return {[] { return true; }};
}
// Waits for the first frame at or after this game time.
Until Seconds(float seconds);

// A started coroutine; co_await it to wait for its end.
class RunningCoroutine {
public:
    explicit RunningCoroutine(std::shared_ptr<bool> ended) : ended(std::move(ended)) {}
    bool IsDone() const { return *ended; }
    Until operator co_await() const {
        return {[ended = ended] { return *ended; }};
    }

private:
    std::shared_ptr<bool> ended;
};
