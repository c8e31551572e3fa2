#include "engine/base/web.h"
#include "engine/frames.h"
#include "service/small_server.h"

#include <chrono>
#include <dlfcn.h>
#include <filesystem>
#include <fstream>
#include <netdb.h>
#include <thread>
#include <unistd.h>

static std::atomic<bool> nameServerHangs = false;
static std::atomic<int> namesAskedFor = 0;

// Replaces the function of the system. With nameServerHangs the name server is silent for a minute.
extern "C" int getaddrinfo(const char* name, const char* service, const addrinfo* hints, addrinfo** found) {
    ++namesAskedFor;
    for (int i = 0; i < 6000 && nameServerHangs; ++i)
        std::this_thread::sleep_for(std::chrono::milliseconds(10));
    static const auto real = reinterpret_cast<decltype(&getaddrinfo)>(dlsym(RTLD_NEXT, "getaddrinfo"));
    return real(name, service, hints, found);
}

namespace {

// /hello answers with a text, /echo repeats the whole request, /wait never answers.
WebAnswer Answered(const WebCall& call) {
    WebAnswer answer(call.path == "/hello" ? std::string("h\0llo", 5) : call.whole);
    if (call.path != "/hello" && call.path != "/echo") answer.status = 404;
    if (call.path == "/away") answer.status = 307;
    if (call.path == "/wait") answer.ending = WebAnswer::Ending::Never;
    answer.cookie = "who=hero";
    if (call.path == "/headers") {
        answer.status = 200;
        for (int i = 0; i < 2000; ++i) answer.cookie += "\r\nMore: " + std::string(100, 'x');
    }
    return answer;
}

class Asker : public Component {
public:
    List<WebReply> replies;

    Coroutine Ask(std::string address, std::size_t longestReply = Web::LongestReply) {
        auto reply = co_await Web::Get(address, longestReply);
        replies.Add(reply);
    }
    Coroutine Tell(std::string address, std::string body) {
        auto reply = co_await Web::Post(address, body);
        replies.Add(reply);
    }
};

class WebTest : public WorldTest {
protected:
    SmallServer server{Answered};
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
        EXPECT_EQ(asker->replies.Count(), 0); // no answer comes within the same frame
        WaitUntil([&] { return asker->replies.Count() == 1; });
        return asker->replies[0];
    }
};

TEST_F(WebTest, GivesTheAnswerOrTheReasonWhyThereIsNone) {
    WebReply good = Reply(asker->Ask(server.address + "/hello"));
    EXPECT_EQ(good.text, std::string("h\0llo", 5));
    EXPECT_EQ(good.error, "");
    EXPECT_EQ(Reply(asker->Ask(server.address + "/hello", 5)).error, "");
    const std::string tooMuch = "The service's reply was too long.";
    EXPECT_EQ(Reply(asker->Ask(server.address + "/hello", 4)).error, tooMuch);
    EXPECT_EQ(Reply(asker->Ask(server.address + "/headers")).error, tooMuch);
    const WebReply refused = Reply(asker->Ask(server.address + "/nothing"));
    EXPECT_EQ(refused.error, "The service refused the request (404).");
    EXPECT_TRUE(refused.text.starts_with("GET /nothing")) << "the service may say why";
    for (const char* bad : {"http://127.0.0.1:1/", "", "file:///etc/hostname", "http://a b/"}) {
        WebReply reply = Reply(asker->Ask(bad));
        EXPECT_NE(reply.error, "") << bad;
        EXPECT_EQ(reply.text, "") << bad;
    }
}

TEST_F(WebTest, SendsTextsAndReceivedCookies) {
    Reply(asker->Ask(server.address + "/hello"));
    WebReply reply = Reply(asker->Tell(server.address + "/echo", "name=" + Web::Escape("Zoë & co/1")));
    EXPECT_NE(reply.text.find("name=Zo%C3%AB%20%26%20co%2F1"), std::string::npos) << reply.text;
    EXPECT_NE(reply.text.find("who=hero"), std::string::npos) << reply.text;
    Web::ForgetCookies();
    reply = Reply(asker->Ask(server.address + "/echo"));
    EXPECT_EQ(reply.text.find("who=hero"), std::string::npos) << reply.text;
}

// A password must not reach another address.
TEST_F(WebTest, ATextIsNotSentOnToAnotherAddress) {
    EXPECT_NE(Reply(asker->Tell(server.address + "/away", "password=secret")).error, "");
}

TEST_F(WebTest, EndsARequestThatNobodyWaitsFor) {
    asker->StartCoroutine(asker->Ask(server.address + "/wait"));
    WaitUntil([&] { return server.Holds(); });
    World::Clear();
    WaitUntil([&] { return server.HungUp(); });
}

TEST_F(WebTest, ASilentNameServerDelaysNeitherOtherRequestsNorTheEndOfTheGame) {
    GTEST_FLAG_SET(death_test_style, "threadsafe");
    nameServerHangs = true;
    const int before = namesAskedFor;
    const auto begin = std::chrono::steady_clock::now();
    asker->StartCoroutine(asker->Ask("http://far.invalid/"));
    WaitUntil([&] { return namesAskedFor > before; });
    EXPECT_EXIT(std::exit(0), testing::ExitedWithCode(0), "");
    DestroyNow(asker->gameObject);
    asker = CreateObject("Asker")->AddComponent<Asker>();
    EXPECT_EQ(Reply(asker->Ask(server.address + "/hello")).error, "");
    EXPECT_LT(std::chrono::steady_clock::now() - begin, std::chrono::seconds(40));
    nameServerHangs = false;
}

TEST_F(WebTest, TheBrowserGetsAddressesUnchanged) {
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
