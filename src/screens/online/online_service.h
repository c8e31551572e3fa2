// The web service through which players share boards. No other code knows its addresses, requests and
// replies. Its address and the key that it shares with the game are the preferences "service" and
// "service-key"; without them nothing is sent, and the answer says what is missing.
//
//   auto answer = co_await OnlineService::Rename(name);
//   if (!answer.value) Say(answer.problem);
#pragma once

#include "engine/base/containers.h"
#include "engine/base/web.h"
#include "screens/online/shared_board.h"

#include <functional>
#include <optional>
#include <string>

enum class Trouble {
    None,
    Refused,   // the service said no, so nothing has changed there
    SignedOut, // the service no longer recognises the player: ask for the password, and then again
    Unclear,   // no answer, or a senseless one; the service may have done what was asked for
};

// The answer of the service to a request: the expected value, which has been checked, or a sentence that
// tells the player why there is none.
template<class Value> struct Answer {
    std::optional<Value> value = {};
    std::string problem = {};
    Trouble trouble = Trouble::None;
};
struct Done {}; // the value of requests that bring nothing

template<class Value> class ServiceRequest {
public:
    using Read = std::function<Answer<Value>(const WebReply&)>;
    ServiceRequest(WebRequest request, Read read) : request(std::move(request)), read(std::move(read)) {}

    bool await_ready() const { return false; }
    void await_suspend(Coroutine::Handle handle) { request.await_suspend(handle); }
    Answer<Value> await_resume() { return read(request.await_resume()); }

private:
    WebRequest request;
    Read read;
};

// The filters of the list of boards.
struct BoardQuery {
    enum Mode { Newest = 1, Best, MostRated, PlayedLately, Search, Found };

    int mode = Newest;
    int offset = 0; // of the page's first row
    std::string player, title, words;
    List<bool> sizes = {true, true, true};
    List<bool> kinds = {true, false, false}; // puzzle, journey, campaign
    List<bool> worlds = {true, true, true, true};
    BoardTags tags;

    bool IsFiltered() const { return tags.first != 0 || sizes.Contains(false) || worlds.Contains(false); }
};

struct BoardRating {
    int stars = 0;
    BoardTags tags;
};

struct PlayerScore {
    std::string name;
    int score = 0;
};

enum class SharedKind { Board, Campaign };

// What the player shares. Of a campaign, the last three numbers are those of its first board.
struct Publication {
    SharedKind kind;
    std::string title, note, text;
    int modeIndex, sizeCode, world;
};

namespace OnlineService {

inline constexpr int rowsOfPage = 10;

// Tells the player why the service can't be used. Empty: it can.
std::string WhatIsMissing();

// Accounts. Names and passwords are sent only over safe connections, in the body of the request. After that
// the service recognises the player by a cookie until he signs out or the program ends, or until the service
// forgets it.
struct Account {
    std::string shownName;
    std::optional<bool> restricted = {}; // nothing: the service didn't say
};
ServiceRequest<Account> SignIn(const std::string& name, const std::string& password);
bool RecognisesPlayer(); // false: sign in before asking for anything that needs an account
void SignOut();
ServiceRequest<Done> Register(const std::string& name, const std::string& password,
                              const std::string& shownName);
ServiceRequest<Done> Rename(const std::string& shownName);
ServiceRequest<Done> SendProgress(const std::string& progressFile);
ServiceRequest<std::string> BringProgress(); // the file, which may be damaged; empty: there is no copy yet

// Boards and campaigns
ServiceRequest<std::string> Publish(const Publication& published); // its id; the text follows by SendText
ServiceRequest<Done> SendText(const std::string& id, const std::string& text);
ServiceRequest<SharedBoard> BringBoard(const BoardEntry& entry);
ServiceRequest<SharedBoard> BringBoard(const std::string& code); // as a player types it
void NextIsLike(const BoardQuery& query);                        // sets the filters for BringNext
// Also says which boards BringNext chooses from.
ServiceRequest<List<BoardEntry>> BringList(const BoardQuery& query);
ServiceRequest<List<BoardEntry>> BringNext();         // one like those of the list, or none
ServiceRequest<Done> Rate(const BoardRating& rating); // the board that was played last

ServiceRequest<List<PlayerScore>> BringScores(); // best first
ServiceRequest<Done> SendScore(const std::string& name, int score);

// These read the text of a reply. They are here only for tests.
std::optional<Account> ReadAccount(const std::string& reply);
List<BoardEntry> ReadList(const std::string& reply);    // leaves out invalid rows, and any after a full page
List<PlayerScore> ReadScores(const std::string& reply); // best first, up to the first invalid row

} // namespace OnlineService
