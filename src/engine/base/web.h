// Requests to web services, awaited by coroutines:
//
//   auto reply = co_await Web::Get(address + "?name=" + Web::Escape(name));
//   if (!reply.error.empty()) ...
//
// They run in the background and end together with the waiting coroutine. Only http and https; certificates
// are checked. Cookies of a service are sent back to it until ForgetCookies().
#pragma once

#include "engine/objects/coroutine.h"

#include <cstddef>
#include <memory>
#include <string>

struct WebReply {
    std::string error; // for the player; empty when all went well
    std::string text;  // the bytes as they came; after an error only those that came with a status code
    int status = 0;    // status code of the service, such as 404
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
// Sends "name=value&..." in the body, for everything that must not be in an address. Redirects to another
// address are not followed.
WebRequest Post(const std::string& address, const std::string& body, std::size_t longestReply = LongestReply);
// Sends nothing, and says why.
WebRequest Refuse(const std::string& why);

void ForgetCookies();
// A service that is silent for this long counts as gone: 15 seconds, unless a test needs another time.
void SetPatience(int seconds);
// Without a window frames take no time. So each frame waits up to a second for replies, and a reply always
// comes after the same number of frames.
void KeepPace();

// A text as part of an address or body: letters, digits and -._~ stay, every other byte becomes %XX.
std::string Escape(const std::string& text);

// Shows an http or https address in the player's browser; false when it could not.
bool OpenInBrowser(const std::string& address);

} // namespace Web
