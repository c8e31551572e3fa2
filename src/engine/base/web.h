// Requests to web services, awaited by coroutines:
//
//   auto reply = co_await Web::Get(address + "?name=" + Web::Escape(name));
//   if (!reply.error.empty()) ...
//
// They run beside the game and end when the waiting coroutine does. Only http and https; certificates are
// checked. Cookies that a service sets go back to it until the program ends.
#pragma once

#include "engine/objects/coroutine.h"

#include <memory>
#include <string>

struct WebReply {
    std::string error; // for the player; empty when all went well
    std::string text;  // the bytes as they came; empty after an error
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

WebRequest Get(const std::string& address);
// Sends "name=value&..." in the body; for everything that must not stand in an address.
WebRequest Post(const std::string& address, const std::string& body);

// A text as part of an address or body: letters, digits and -._~ stay, every other byte becomes %XX.
std::string Escape(const std::string& text);

// Shows an http or https address in the player's browser; false when it could not.
bool OpenInBrowser(const std::string& address);

} // namespace Web
