#include "engine/base/web.h"

#include "engine/base/log.h"
#include "engine/program/app.h"

#include <curl/curl.h>
#include <fcntl.h>
#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

#include <atomic>
#include <mutex>
#include <thread>
#include <vector>

struct WebRequest::State {
    std::string address, body;
    bool hasBody = false;
    std::size_t longestReply = Web::LongestReply;
    long patience = 0;
    WebReply reply; // used only by the other thread until `done` is set
    std::atomic<bool> done = false;
};

namespace {

constexpr long ConnectSeconds = 10, TotalSeconds = 60;
constexpr std::size_t LongestHeaders = 100'000; // bytes, of all pages on the way
long patienceSeconds = 15;
std::atomic<bool> cookiesUnwanted = false;
std::vector<std::weak_ptr<WebRequest::State>>
    awaited; // requests that the game waits for; used only on its own thread

bool IsOver(const std::weak_ptr<WebRequest::State>& waiting) {
    const auto request = waiting.lock();
    return !request || request->done;
}

bool IsWebAddress(const std::string& address) {
    for (char c : address) {
        if (static_cast<unsigned char>(c) <= ' ') return false;
    }
    return address.starts_with("http://") || address.starts_with("https://");
}

// A running request. If `state` is gone, nobody waits for it any more.
struct Transfer {
    std::weak_ptr<WebRequest::State> state;
    std::string text;
    std::size_t longest = 0, headers = 0; // bytes
    CURL* handle = curl_easy_init();

    Transfer(const std::shared_ptr<WebRequest::State>& request, CURLSH* cookies)
        : state(request), longest(request->longestReply) {
        auto set = [this](CURLoption option, auto value) { curl_easy_setopt(handle, option, value); };
        set(CURLOPT_URL, request->address.c_str());
        set(CURLOPT_PROTOCOLS_STR, "http,https");
        // A secure request must not be redirected to an address without encryption.
        set(CURLOPT_REDIR_PROTOCOLS_STR, request->address.starts_with("https:") ? "https" : "http,https");
        set(CURLOPT_FOLLOWLOCATION, request->hasBody ? 0L : 1L);
        set(CURLOPT_MAXREDIRS, 5L);
        set(CURLOPT_CONNECTTIMEOUT, ConnectSeconds);
        set(CURLOPT_TIMEOUT, TotalSeconds);
        set(CURLOPT_LOW_SPEED_LIMIT, 1L);
        set(CURLOPT_LOW_SPEED_TIME, request->patience);
        set(CURLOPT_NOSIGNAL, 1L);
        set(CURLOPT_QUICK_EXIT, 1L); // a cancelled request does not wait for the name server
        set(CURLOPT_COOKIEFILE, "");
        set(CURLOPT_SHARE, cookies);
        set(CURLOPT_ACCEPT_ENCODING, "");
        if (request->hasBody) {
            set(CURLOPT_POSTFIELDSIZE_LARGE, static_cast<curl_off_t>(request->body.size()));
            set(CURLOPT_COPYPOSTFIELDS, request->body.c_str());
        }
        // Passwords may be sent to a service on this machine without encryption, so they must not pass a
        // proxy.
        if (request->address.starts_with("http://127.0.0.1")) set(CURLOPT_NOPROXY, "127.0.0.1");
        set(CURLOPT_WRITEDATA, this);
        set(
            CURLOPT_WRITEFUNCTION, +[](char* data, std::size_t one, std::size_t count, Transfer* transfer) {
                if (transfer->text.size() + count > transfer->longest) return std::size_t(0);
                transfer->text.append(data, one * count);
                return count;
            });
        set(CURLOPT_HEADERDATA, this);
        set(
            CURLOPT_HEADERFUNCTION, +[](char*, std::size_t one, std::size_t count, Transfer* transfer) {
                transfer->headers += one * count;
                return transfer->headers > LongestHeaders ? std::size_t(0) : count;
            });
    }
    ~Transfer() { curl_easy_cleanup(handle); }
    Transfer(const Transfer&) = delete;

    void Finish(CURLcode result) {
        auto request = state.lock();
        if (!request) return;
        request->reply.status = static_cast<int>(Status());
        if (result == CURLE_OK) request->reply.text = std::move(text);
        if (result != CURLE_OK || Status() >= 300) request->reply.error = Explain(result);
        request->done = true;
    }

    long Status() const {
        long status = 0;
        curl_easy_getinfo(handle, CURLINFO_RESPONSE_CODE, &status);
        return status;
    }

    std::string Explain(CURLcode result) const {
        switch (result) {
        case CURLE_OK: // an error page, or a redirect that was not followed
            return (Status() >= 500 ? "The service isn't working right now ("
                                    : "The service refused the request (") +
                   std::to_string(Status()) + ").";
        case CURLE_GOT_NOTHING:
        case CURLE_RECV_ERROR:
        case CURLE_PARTIAL_FILE: return "The connection was lost.";
        case CURLE_WRITE_ERROR: return "The service's reply was too long.";
        case CURLE_OPERATION_TIMEDOUT: return "The service did not answer in time.";
        case CURLE_PEER_FAILED_VERIFICATION:
        case CURLE_SSL_CONNECT_ERROR: return "There is no secure connection to the service.";
        default: return "The service can't be reached.";
        }
    }
};

// The thread for all requests. It starts with the first one.
class Courier {
public:
    Courier() : thread([this] { Run(); }) {}
    ~Courier() {
        ending = true;
        curl_multi_wakeup(transfers);
        thread.join();
        underWay.clear();
        // The rest is left to the end of the process, because newer libraries would wait here for a silent
        // name server.
    }
    void Send(const std::shared_ptr<WebRequest::State>& request) {
        {
            std::lock_guard lock(mutex);
            waiting.push_back(request);
        }
        curl_multi_wakeup(transfers);
    }

private:
    void Run() {
        curl_share_setopt(cookies, CURLSHOPT_SHARE, CURL_LOCK_DATA_COOKIE);
        while (!ending) {
            TakeWaiting();
            std::erase_if(underWay, [&](const auto& transfer) {
                bool unwanted = transfer->state.expired();
                if (unwanted) curl_multi_remove_handle(transfers, transfer->handle);
                return unwanted;
            });
            int running = 0;
            curl_multi_perform(transfers, &running);
            TakeFinished();
            curl_multi_poll(transfers, nullptr, 0, underWay.empty() ? 60000 : 100, nullptr);
        }
        for (const auto& transfer : underWay) curl_multi_remove_handle(transfers, transfer->handle);
    }

    void TakeWaiting() {
        std::lock_guard lock(mutex);
        if (cookiesUnwanted.exchange(false)) {
            CURL* handle = curl_easy_init();
            curl_easy_setopt(handle, CURLOPT_SHARE, cookies);
            curl_easy_setopt(handle, CURLOPT_COOKIELIST, "ALL"); // removes all cookies
            curl_easy_cleanup(handle);
        }
        for (const auto& weak : waiting) {
            auto request = weak.lock();
            if (!request) continue;
            underWay.push_back(std::make_unique<Transfer>(request, cookies));
            curl_multi_add_handle(transfers, underWay.back()->handle);
        }
        waiting.clear();
    }

    void TakeFinished() {
        int left = 0;
        while (CURLMsg* message = curl_multi_info_read(transfers, &left)) {
            if (message->msg != CURLMSG_DONE) continue;
            CURL* handle = message->easy_handle;
            CURLcode result = message->data.result;
            curl_multi_remove_handle(transfers, handle);
            std::erase_if(underWay, [&](const auto& transfer) {
                if (transfer->handle != handle) return false;
                transfer->Finish(result);
                return true;
            });
        }
    }

    CURLM* transfers = curl_multi_init();
    CURLSH* cookies = curl_share_init();
    std::vector<std::unique_ptr<Transfer>> underWay;
    std::mutex mutex;
    std::vector<std::weak_ptr<WebRequest::State>> waiting;
    std::atomic<bool> ending = false;
    std::thread thread; // last: it uses all of the above
};

WebRequest Start(std::shared_ptr<WebRequest::State> request) {
    if (!IsWebAddress(request->address)) {
        request->reply.error = request->address.empty() ? "No service is set up." : "Not a web address.";
        request->done = true;
        return WebRequest(request);
    }
    static const CURLcode ready = curl_global_init(CURL_GLOBAL_DEFAULT);
    static_cast<void>(ready);
    static Courier courier;
    request->patience = patienceSeconds;
    std::erase_if(awaited, IsOver);
    awaited.push_back(request);
    courier.Send(request);
    return WebRequest(request);
}

// Each start of the program begins without the state of the one before.
const bool forgetsAtStart = App::AtStart([] {
    Web::ForgetCookies();
    awaited.clear();
});

} // namespace

void WebRequest::await_suspend(Coroutine::Handle handle) {
    handle.promise().waitsFor = [state = state] { return state->done.load(); };
}

WebReply WebRequest::await_resume() {
    return state->reply;
}

static std::shared_ptr<WebRequest::State> RequestTo(const std::string& address, std::size_t longestReply) {
    auto request = std::make_shared<WebRequest::State>();
    request->address = address;
    request->longestReply = longestReply;
    return request;
}

WebRequest Web::Get(const std::string& address, std::size_t longestReply) {
    return Start(RequestTo(address, longestReply));
}

WebRequest Web::Post(const std::string& address, const std::string& body, std::size_t longestReply) {
    auto request = RequestTo(address, longestReply);
    request->body = body;
    request->hasBody = true;
    return Start(request);
}

WebRequest Web::Refuse(const std::string& why) {
    auto request = std::make_shared<WebRequest::State>();
    request->reply.error = why;
    request->done = true;
    return WebRequest(request);
}

void Web::ForgetCookies() {
    cookiesUnwanted = true;
}

void Web::SetPatience(int seconds) {
    patienceSeconds = seconds;
}

void Web::KeepPace() {
    constexpr int longest = 1000; // milliseconds
    for (int passed = 0; passed < longest && !awaited.empty(); ++passed) {
        if (std::erase_if(awaited, IsOver) > 0) return;
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
}

std::string Web::Escape(const std::string& text) {
    char* escaped = curl_easy_escape(nullptr, text.data(), static_cast<int>(text.size()));
    std::string result = escaped ? escaped : "";
    curl_free(escaped);
    return result;
}

bool Web::OpenInBrowser(const std::string& address) {
    if (!IsWebAddress(address)) return false;
    if (App::IsHeadless()) {
        Log::Information("A page would open in the browser now");
        return true;
    }
    // No shell reads the address. The browser keeps running when the game ends, and its messages are not
    // shown.
    posix_spawn_file_actions_t files;
    posix_spawn_file_actions_init(&files);
    for (int file : {0, 1, 2}) posix_spawn_file_actions_addopen(&files, file, "/dev/null", O_RDWR, 0);
    posix_spawnattr_t attributes;
    posix_spawnattr_init(&attributes);
    posix_spawnattr_setflags(&attributes, POSIX_SPAWN_SETSID);
    std::string program = "xdg-open", argument = address;
    char* arguments[] = {program.data(), argument.data(), nullptr};
    pid_t child = 0;
    bool started = posix_spawnp(&child, program.c_str(), &files, &attributes, arguments, environ) == 0;
    posix_spawnattr_destroy(&attributes);
    posix_spawn_file_actions_destroy(&files);
    if (started) std::thread([child] { waitpid(child, nullptr, 0); }).detach();
    return started;
}
