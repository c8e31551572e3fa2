// Requests to web services, awaited by coroutines:
//
//   auto reply = co_await Web::Get(address + "?name=" + Web::Escape(name));
//   if (!reply.error.empty()) ...
//
// They run beside the game and end when the waiting coroutine does. Only http and https; certificates are
// checked. Cookies that a service sets go back to it until they are forgotten.
#pragma once

#include "engine/objects/coroutine.h"

#include <cstddef>
#include <memory>
#include <string>

struct WebReply {
    std::string error; // for the player; empty when all went well
    std::string text;  // the bytes as they came; empty after an error
    int status = 0;    // what the service gave as its outcome, 404 when it has no such thing
};

class WebRequest {
public:
    struct State;
    explicit WebRequest(std::shared_ptr<State> state) : state(std::move(state)) {}
    bool await_ready() const { return false; }
    void await_suspend(Coroutine::Handle handle);
    WebReply await_resume();

private:
    std::shared_ptr<State> state;
};

namespace Web {

// Longer replies, in bytes, are errors, so that no service can fill the memory.
inline constexpr std::size_t LongestReply = 32 << 20;
WebRequest Get(const std::string& address, std::size_t longestReply = LongestReply);
// Sends "name=value&..." in the body; for everything that must not stand in an address.
// It goes to this address only, wherever the service may point.
WebRequest Post(const std::string& address, const std::string& body, std::size_t longestReply = LongestReply);
// Sends nothing, and says why.
WebRequest Refuse(const std::string& why);

void ForgetCookies();
void SetPatience(int seconds); // a service that is silent for so long counts as gone; 15 at first
// Frames without a window take no time, so each waits for a reply, up to a second: however busy the machine
// is, the reply is there after the same frame.
void KeepPace();

// A text as part of an address or body: letters, digits and -._~ stay, every other byte becomes %XX.
std::string Escape(const std::string& text);

// Shows an http or https address in the player's browser; false when it could not.
bool OpenInBrowser(const std::string& address);

} // namespace Web
