#include "engine/base/web.h"
#include "engine/frames.h"

#include <arpa/inet.h>
#include <filesystem>
#include <fstream>
#include <sys/socket.h>
#include <thread>
#include <unistd.h>

namespace {

// Answers on the loopback, one request after the other: /hello with a text, /echo with the whole request,
// /wait never.
class SmallServer {
public:
    SmallServer() {
        sockaddr_in place = {};
        place.sin_family = AF_INET;
        place.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
        socklen_t size = sizeof place;
        EXPECT_EQ(bind(door, reinterpret_cast<sockaddr*>(&place), size), 0);
        EXPECT_EQ(listen(door, 8), 0);
        getsockname(door, reinterpret_cast<sockaddr*>(&place), &size);
        address = "http://127.0.0.1:" + std::to_string(ntohs(place.sin_port));
        thread = std::thread([this] { Serve(); });
    }
    ~SmallServer() {
        shutdown(door, SHUT_RDWR);
        thread.join();
        close(door);
        for (int guest : held) close(guest);
    }
    std::string address;

    // True once the game has hung up on the request that never gets an answer.
    bool HungUp() const {
        char byte;
        return !held.empty() && recv(held.front(), &byte, 1, MSG_DONTWAIT) == 0;
    }
    std::atomic<bool> holds = false;

private:
    void Serve() {
        for (int guest; (guest = accept(door, nullptr, nullptr)) >= 0;) {
            std::string request;
            char buffer[4096];
            while (request.find("\r\n\r\n") == std::string::npos || !request.ends_with(expectedEnd)) {
                ssize_t count = recv(guest, buffer, sizeof buffer, 0);
                if (count <= 0) break;
                request.append(buffer, static_cast<std::size_t>(count));
                expectedEnd = request.starts_with("POST") ? "end" : "";
            }
            if (request.starts_with("GET /wait")) {
                held.push_back(guest);
                holds = true;
                continue;
            }
            bool known = request.starts_with("GET /hello") || request.find(" /echo") != std::string::npos;
            std::string text = request.starts_with("GET /hello") ? std::string("h\0llo", 5) : request;
            std::string answer = std::string("HTTP/1.1 ") + (known ? "200 OK" : "404 Not Found") +
                                 "\r\nSet-Cookie: who=hero\r\nConnection: close\r\nContent-Length: " +
                                 std::to_string(text.size()) + "\r\n\r\n" + text;
            send(guest, answer.data(), answer.size(), MSG_NOSIGNAL);
            close(guest);
        }
    }
    int door = socket(AF_INET, SOCK_STREAM, 0);
    std::vector<int> held;
    std::string expectedEnd;
    std::thread thread;
};

class Asker : public Component {
public:
    List<WebReply> replies;

    Coroutine Ask(std::string address) {
        auto reply = co_await Web::Get(address);
        replies.Add(reply);
    }
    Coroutine Tell(std::string address, std::string body) {
        auto reply = co_await Web::Post(address, body);
        replies.Add(reply);
    }
};

class WebTest : public WorldTest {
protected:
    SmallServer server;
    Ref<Asker> asker = CreateObject("Asker")->AddComponent<Asker>();

    void WaitUntil(const std::function<bool()>& condition) {
        for (int i = 0; i < 5000 && !condition(); ++i) {
            RunFrames(1);
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        }
        EXPECT_TRUE(condition());
    }
    WebReply Reply(Coroutine question) {
        asker->replies.clear();
        asker->StartCoroutine(std::move(question));
        EXPECT_EQ(asker->replies.Count(), 0); // never within the same frame
        WaitUntil([&] { return asker->replies.Count() == 1; });
        return asker->replies[0];
    }
};

TEST_F(WebTest, BringsTheAnswerOrSaysWhyNot) {
    WebReply good = Reply(asker->Ask(server.address + "/hello"));
    EXPECT_EQ(good.text, std::string("h\0llo", 5));
    EXPECT_EQ(good.error, "");
    for (const std::string& bad :
         {server.address + "/nothing", std::string("http://127.0.0.1:1/"), std::string(),
          std::string("file:///etc/hostname"), std::string("http://a b/")}) {
        WebReply reply = Reply(asker->Ask(bad));
        EXPECT_NE(reply.error, "") << bad;
        EXPECT_EQ(reply.text, "") << bad;
    }
}

TEST_F(WebTest, SendsABodyAndTheCookiesItWasGiven) {
    Reply(asker->Ask(server.address + "/hello"));
    WebReply reply =
        Reply(asker->Tell(server.address + "/echo", "name=" + Web::Escape("Zoë & co/1") + "&end"));
    EXPECT_NE(reply.text.find("name=Zo%C3%AB%20%26%20co%2F1&end"), std::string::npos) << reply.text;
    EXPECT_NE(reply.text.find("who=hero"), std::string::npos) << reply.text;
}

TEST_F(WebTest, HangsUpWhenNobodyWaitsAnyMore) {
    asker->StartCoroutine(asker->Ask(server.address + "/wait"));
    WaitUntil([&] { return server.holds.load(); });
    World::Clear();
    WaitUntil([&] { return server.HungUp(); });
}

TEST_F(WebTest, GivesAddressesToTheBrowserAsTheyAre) {
    auto folder = std::filesystem::temp_directory_path() / ("browser-" + std::to_string(getpid()));
    std::filesystem::create_directory(folder);
    std::ofstream(folder / "xdg-open")
        << "#!/bin/sh\nprintf %s \"$1\" > '" << folder.string() << "/note'\n"
        << "mv '" << folder.string() << "/note' '" << folder.string() << "/opened'\n";
    std::filesystem::permissions(folder / "xdg-open", std::filesystem::perms::owner_all);
    std::string path = getenv("PATH");
    setenv("PATH", (folder.string() + ":" + path).c_str(), 1);
    std::string address = "https://example.org/?a=$(id)&b='c';d";
    EXPECT_TRUE(Web::OpenInBrowser(address));
    EXPECT_FALSE(Web::OpenInBrowser("/bin/sh"));
    WaitUntil([&] { return std::filesystem::exists(folder / "opened"); });
    std::string opened;
    std::getline(std::ifstream(folder / "opened"), opened);
    EXPECT_EQ(opened, address);
    setenv("PATH", path.c_str(), 1);
    std::filesystem::remove_all(folder);
}

} // namespace
