// A web server for tests. It accepts only connections from this machine and answers one request after
// another, on its own thread.
#pragma once

#include <atomic>
#include <functional>
#include <map>
#include <string>
#include <thread>
#include <vector>

struct WebCall {
    std::string method, path;                  // "GET", "/text/k7"
    std::map<std::string, std::string> values; // from the address and the body, unescaped
    std::string cookie;                        // as "name=value; ..."
    std::string whole;                         // the whole request

    std::string Value(const std::string& name) const; // empty: was not sent
    int Number(const std::string& name) const;        // 0: not a number
};

struct WebAnswer {
    enum class Ending { Whole, Half, HungUp, Never };

    WebAnswer(std::string text = "", int status = 200) : text(std::move(text)), status(status) {}

    std::string text;
    int status;
    std::string cookie; // sent with the answer
    Ending ending = Ending::Whole;
};

class SmallServer {
public:
    using Answer = std::function<WebAnswer(const WebCall&)>;

    explicit SmallServer(Answer answer, int port = 0); // 0: any free port
    ~SmallServer();
    SmallServer(const SmallServer&) = delete;

    bool IsOpen() const { return !address.empty(); } // false: another program uses the port
    std::string address;                             // "http://127.0.0.1:8090"

    // Whether the first request that never gets an answer has arrived, and whether the game has closed its
    // connection.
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
