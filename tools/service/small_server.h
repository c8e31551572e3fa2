// A web server for trying things out. It listens on this machine only and answers one request after the
// other, on a thread of its own.
#pragma once

#include <atomic>
#include <functional>
#include <map>
#include <string>
#include <thread>
#include <vector>

struct WebCall {
    std::string method, path;                  // "GET", "/text/k7"
    std::map<std::string, std::string> values; // of the address and of the body, unescaped
    std::string cookie;                        // as "name=value; ..."
    std::string whole;                         // as it came

    std::string Value(const std::string& name) const; // empty when it was not sent
    int Number(const std::string& name) const;        // 0 when it is none
};

struct WebAnswer {
    enum class Ending { Whole, Half, HungUp, Never };

    WebAnswer(std::string text = "", int status = 200) : text(std::move(text)), status(status) {}

    std::string text;
    int status;
    std::string cookie; // to be set
    Ending ending = Ending::Whole;
};

class SmallServer {
public:
    using Answer = std::function<WebAnswer(const WebCall&)>;

    explicit SmallServer(Answer answer, int port = 0); // 0: any that is free
    ~SmallServer();
    SmallServer(const SmallServer&) = delete;

    bool IsOpen() const { return !address.empty(); } // else somebody has the port
    std::string address;                             // "http://127.0.0.1:8090"

    // Of the first request that never gets an answer: it has come; the game has hung up on it.
    bool Holds() const { return holding; }
    bool HungUp() const;

private:
    void Serve();
    void Send(int guest, const WebAnswer& answer);

    Answer answer;
    int door;
    std::vector<int> held;
    std::atomic<bool> holding = false;
    std::thread thread;
};
