/*
 * Answers HTTP requests on the loopback address, one connection at a time. The constructor opens
 * the port and starts a thread in Serve, which accepts a client, lets ReadCall turn its bytes into
 * a WebCall, passes that to the given function and writes the result with Send. The ending of the
 * answer decides whether the client gets all of it, half, a closed connection or silence.
 * Connections left in silence stay open until the destructor has stopped the thread.
 */
#include "service/small_server.h"

#include <arpa/inet.h>
#include <sys/socket.h>
#include <unistd.h>

#include <charconv>

namespace {

std::string Unescape(const std::string& text) {
    std::string plain;
    for (std::size_t i = 0; i < text.size(); ++i) {
        unsigned char letter = 0;
        const char* digits = text.data() + i + 1;
        // Two characters must follow the percent sign and both must be hex digits: "%41b" becomes
        // "Ab", while "50%" and "%4g" stay as they are.
        if (text[i] == '%' && i + 2 < text.size() &&
            std::from_chars(digits, digits + 2, letter, 16).ptr == digits + 2) {
            plain += static_cast<char>(letter);
            i += 2;
        } else {
            plain += text[i];
        }
    }
    return plain;
}

// "name=value&name=value"
void ReadValues(const std::string& text, std::map<std::string, std::string>& values) {
    // Pairs are split before they are unescaped, so an escaped "&" or "=" stays part of its value.
    // "a=1&b" gives a the value "1" and b an empty one. A repeated name keeps its last value.
    for (std::size_t from = 0; from < text.size();) {
        const std::size_t end = std::min(text.find('&', from), text.size());
        const std::string pair = text.substr(from, end - from);
        const std::size_t equals = std::min(pair.find('='), pair.size());
        values[Unescape(pair.substr(0, equals))] =
            equals == pair.size() ? "" : Unescape(pair.substr(equals + 1));
        from = end + 1;
    }
}

// The line break in front keeps a match at the start of a line, so the head must still have the
// break after its last header. The name must match in case. The 4 counts that break and the ": ".
std::string HeaderOf(const std::string& head, const std::string& name) {
    const std::size_t start = head.find("\r\n" + name + ": ");
    if (start == std::string::npos) return "";
    const std::size_t value = start + name.size() + 4;
    return head.substr(value, head.find("\r\n", value) - value);
}

WebCall ReadCall(int guest) {
    WebCall call;
    std::size_t headEnd = std::string::npos, wanted = 0;
    char buffer[65536];
    // A request can arrive in pieces, so this reads until the head is complete and then until the
    // announced body is there. Without Content-Length, wanted ends right after the head.
    while (headEnd == std::string::npos || call.whole.size() < wanted) {
        const ssize_t count = recv(guest, buffer, sizeof buffer, 0);
        // A closed connection, an error or the timeout from Serve gives an empty call, which Serve
        // recognises by its empty method.
        if (count <= 0) return {};
        call.whole.append(buffer, static_cast<std::size_t>(count));
        if (headEnd != std::string::npos) continue;
        headEnd = call.whole.find("\r\n\r\n");
        if (headEnd == std::string::npos) continue;
        const std::string head = call.whole.substr(0, headEnd + 2);
        wanted = headEnd + 4 + std::strtoul(HeaderOf(head, "Content-Length").c_str(), nullptr, 10);
        call.cookie = HeaderOf(head, "Cookie");
        constexpr std::string_view goOn = "HTTP/1.1 100 Continue\r\n\r\n";
        // A client that sends Expect may hold back its body until it gets this line.
        if (!HeaderOf(head, "Expect").empty()) send(guest, goOn.data(), goOn.size(), MSG_NOSIGNAL);
    }
    const std::size_t space = call.whole.find(' '), end = call.whole.find(' ', space + 1);
    const std::string address = call.whole.substr(space + 1, end - space - 1);
    const std::size_t question = std::min(address.find('?'), address.size());
    call.method = call.whole.substr(0, space);
    call.path = address.substr(0, question);
    if (question < address.size()) ReadValues(address.substr(question + 1), call.values);
    // The body is read after the address, so its values win if a name is in both.
    ReadValues(call.whole.substr(headEnd + 4), call.values);
    return call;
}

} // namespace

std::string WebCall::Value(const std::string& name) const {
    const auto value = values.find(name);
    return value == values.end() ? "" : value->second;
}

int WebCall::Number(const std::string& name) const {
    return std::atoi(Value(name).c_str());
}

SmallServer::SmallServer(Answer given, int port)
    : answer(std::move(given)), door(socket(AF_INET, SOCK_STREAM | SOCK_CLOEXEC, 0)) {
    sockaddr_in place = {};
    place.sin_family = AF_INET;
    place.sin_port = htons(static_cast<std::uint16_t>(port));
    place.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
    socklen_t size = sizeof place;
    const int yes = 1;
    // This lets a restarted service take its port again while old connections are still winding
    // down.
    setsockopt(door, SOL_SOCKET, SO_REUSEADDR, &yes, sizeof yes);
    // Returning here leaves the address empty and starts no thread; IsOpen reports it.
    if (bind(door, reinterpret_cast<sockaddr*>(&place), size) != 0 || listen(door, 32) != 0) return;
    // With port 0 the system picks a free port, and only this call tells which.
    getsockname(door, reinterpret_cast<sockaddr*>(&place), &size);
    address = "http://127.0.0.1:" + std::to_string(ntohs(place.sin_port));
    thread = std::thread([this] { Serve(); });
}

SmallServer::~SmallServer() {
    // On Linux this wakes the thread from accept4, so Serve ends and join can return. The door is
    // closed only afterwards, so that the thread never uses a closed descriptor.
    shutdown(door, SHUT_RDWR);
    if (thread.joinable()) thread.join();
    close(door);
    for (int guest : held) close(guest);
}

bool SmallServer::HungUp() const {
    char byte;
    // 0 means the client has closed its side; an open, quiet connection gives -1 at once instead
    // of waiting.
    return holding && recv(held.front(), &byte, 1, MSG_DONTWAIT) == 0;
}

void SmallServer::Serve() {
    for (int guest; (guest = accept4(door, nullptr, nullptr, SOCK_CLOEXEC)) >= 0;) {
        // One silent client would otherwise block all others, as there is only this thread.
        const timeval patience = {5, 0}; // seconds to wait for a silent client
        setsockopt(guest, SOL_SOCKET, SO_RCVTIMEO, &patience, sizeof patience);
        const WebCall call = ReadCall(guest);
        const WebAnswer given = call.method.empty() ? WebAnswer("", 400) : answer(call);
        if (given.ending == WebAnswer::Ending::Never) {
            held.push_back(guest);
            // This is set after the push, because HungUp on another thread reads the first element
            // once it sees the flag.
            holding = true;
            continue;
        }
        if (given.ending != WebAnswer::Ending::HungUp) Send(guest, given);
        close(guest);
    }
}

void SmallServer::Send(int guest, const WebAnswer& given) {
    std::string text = "HTTP/1.1 " + std::to_string(given.status) +
                       " -\r\nConnection: close\r\nContent-Length: " + std::to_string(given.text.size()) +
                       "\r\n";
    if (!given.cookie.empty()) text += "Set-Cookie: " + given.cookie + "\r\n";
    text += "\r\n" + given.text;
    // Content-Length still promises the whole text, so the client can tell that some is missing:
    // of 10 characters 5 are cut off, of 11 it is 6.
    if (given.ending == WebAnswer::Ending::Half) text.resize(text.size() - (given.text.size() + 1) / 2);
    for (std::size_t sent = 0; sent < text.size();) {
        // One call may take only part of the text, hence the loop. The flag keeps a client that
        // has gone from ending the process with SIGPIPE.
        const ssize_t count = send(guest, text.data() + sent, text.size() - sent, MSG_NOSIGNAL);
        if (count <= 0) return;
        sent += static_cast<std::size_t>(count);
    }
}
