// The service for boards of other players, small enough to try it out: it keeps in memory what it is given,
// and forgets it when it ends. Tests use it, and tools/service/run starts it for a person.
#pragma once

#include "service/small_server.h"

#include <array>
#include <mutex>

class BoardService {
public:
    // What may go wrong with a real one.
    enum class Fault {
        None,
        Silence,
        HangUp,
        HalfAReply,
        ErrorPage,
        OtherPage, // of somebody else, as in a hotel
        ElevenRows,
        RowWithoutNumbers,
        IdWithSlash,
        DamagedText,
        HugeText,
        LongSentence,
    };

    explicit BoardService(int port = 0)
        : server([this](const WebCall& call) { return Answer(call); }, port) {}

    const std::string key = "trying-out"; // shared with the game
    std::atomic<Fault> fault = Fault::None;

    void AddAccount(const std::string& name, const std::string& password, const std::string& shownName,
                    bool restricted = false);
    std::string AddBoard(const std::string& player, const std::string& levelText); // gives its id
    void Rate(const std::string& id, int stars, int firstTag, int secondTag);
    void AddScore(const std::string& name, int score);
    std::string RowOf(const std::string& id); // as the list has it
    std::string AskedFor();                   // all addresses so far: what others could read on the way

private:
    struct Account {
        std::string digest, shownName, progress;
        bool restricted = false;
    };
    struct Entry {
        std::string id, player, title, note, kind, size, world, text;
        std::array<int, 6> stars{};
        std::array<int, 10> tags{};
        int ratings = 0;

        std::string Row() const;
        bool Has(int tag) const;
        double Rating() const;
    };
    WebAnswer Answer(const WebCall& call);
    WebAnswer Disturb(const WebCall& call, WebAnswer answer) const;
    WebAnswer SignIn(const WebCall& call);
    WebAnswer Register(const WebCall& call);
    WebAnswer Rename(const WebCall& call);
    WebAnswer SendProgress(const WebCall& call);
    WebAnswer BringProgress(const WebCall& call);
    WebAnswer Publish(const WebCall& call);
    WebAnswer Text(const WebCall& call);
    WebAnswer List(const WebCall& call);
    WebAnswer Next(const WebCall& call);
    WebAnswer TakeRating(const WebCall& call);
    WebAnswer Scores(const WebCall& call);

    // Is the request signed with the key, over these values in this order?
    bool IsSigned(const WebCall& call, std::initializer_list<const char*> names) const;
    Account* Asker(const WebCall& call); // null: has not signed in
    bool IsTaken(const std::string& shownName) const;
    Entry* Find(const std::string& id);
    std::vector<const Entry*> Choose(const WebCall& call) const;
    Entry& Add(const std::string& player);

    std::recursive_mutex mutex;
    std::map<std::string, Account> accounts;     // by name
    std::map<std::string, std::string> sessions; // names by cookie
    std::vector<Entry> entries;                  // the newest last
    std::string scores, addresses;
    int asked = 0;      // for a next board
    SmallServer server; // last: it uses all of the above

public:
    const std::string& address = server.address; // empty: the port was taken
    const SmallServer& Server() const { return server; }
};
