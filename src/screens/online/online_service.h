// The web service through which players share boards. No other code knows its addresses, requests and
// replies. Its address and the key that it shares with the game are the preferences "service" and
// "service-key"; without them nothing is sent, and the reply says what is missing.
//
//   auto reply = co_await OnlineService::SignIn(name, password);
//   if (!reply.error.empty()) ...      // the service could not be reached
//
// Any reply other than the expected one is a sentence for the player: see Refusal.
#pragma once

#include "engine/base/containers.h"
#include "engine/base/web.h"

#include <optional>
#include <string>

// Up to two of the nine tags that boards can have, in the order in which they were chosen; 0: none.
struct BoardTags {
    int first = 0, second = 0;

    bool Has(int tag) const { return tag == first || tag == second; }
    bool Toggle(int tag); // false: two other tags are already chosen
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
};

// A row of the reply.
struct BoardEntry {
    std::string id;
    int stars = 0;  // that most players gave, 1 to 5
    BoardTags tags; // that most players chose
    int ratings = 0;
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
// the service recognises the player by a cookie until he signs out or the program ends.
WebRequest SignIn(const std::string& name, const std::string& password);
WebRequest Register(const std::string& name, const std::string& password, const std::string& shownName);
WebRequest Rename(const std::string& shownName);
WebRequest SendProgress(const std::string& progressFile);
WebRequest BringProgress();

struct Account {
    std::string shownName;
    std::optional<bool> restricted; // nothing: the service didn't say
};
std::optional<Account> ReadAccount(const std::string& reply); // nothing: the service refused

// Boards and campaigns
WebRequest Publish(const Publication& published); // its text follows by SendText; see ReadId
WebRequest SendText(const std::string& id, const std::string& text);
WebRequest BringText(const std::string& id);                 // id: also a code that the player typed
void NextIsLike(const BoardQuery& query);                    // sets the filters for BringNext
WebRequest BringList(const BoardQuery& query);               // also says which boards BringNext chooses from
WebRequest BringNext();                                      // a row like those of the list
WebRequest Rate(const BoardRating& rating);                  // the board that was played last
std::optional<std::string> ReadId(const std::string& reply); // nothing: the service refused the request
List<BoardEntry> ReadList(const std::string& reply); // leaves out invalid rows, and any after a full page

WebRequest BringScores();
List<PlayerScore> ReadScores(const std::string& reply); // best first, up to the first invalid row
WebRequest SendScore(const std::string& name, int score);

bool IsId(const std::string& text);
// Explains an unexpected reply to the player.
std::string Refusal(const WebReply& reply);

} // namespace OnlineService
