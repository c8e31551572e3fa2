// A small service for boards of other players, to try out sharing. It keeps everything in memory until it
// ends. Tests use it, and tools/service/run starts it.
#pragma once

#include "service/small_server.h"

#include <array>
#include <mutex>

class BoardService {
public:
    // Faults that a real service could have.
    enum class Fault {
        None,
        Silence,
        HangUp,
        HalfAReply,
        ErrorPage,
        Busy,      // an error with a sentence for the player
        OtherPage, // a page of another service, as in a hotel
        EmptyPage,
        SignedOut, // the service no longer knows who has signed in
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
    std::string AddBoard(const std::string& player, const std::string& levelText); // returns its id
    // Only one answer has the fault: the one after `others`.
    void FailOnce(Fault kind, int others = 0) { once = kind, before = others; }
    int CountBoards(const std::string& title); // that can be played
    void Rate(const std::string& id, int stars, int firstTag, int secondTag);
    void AddScore(const std::string& name, int score);
    std::string RowOf(const std::string& id); // its row in the list
    std::string AskedFor();                   // all requested addresses, to check what others could read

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
        std::map<std::string, std::array<int, 3>> given; // stars and tags, by account name or cookie

        std::string Row() const;
        bool Has(int tag) const;
        double Rating() const;
        void Count(const std::array<int, 3>& rating, int times); // times: -1 takes it back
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

    // True: the request is signed with the key over these values, in this order.
    bool IsSigned(const WebCall& call, std::initializer_list<const char*> names) const;
    Account* Asker(const WebCall& call); // null: not signed in
    bool IsTaken(const std::string& shownName) const;
    Entry* Find(const std::string& id);
    std::vector<const Entry*> Choose(const WebCall& call) const;
    Entry& Add(const std::string& player);

    Fault PresentFault() const { return once != Fault::None && before == 0 ? once.load() : fault.load(); }

    mutable std::atomic<Fault> once = Fault::None;
    mutable std::atomic<int> before = 0;
    std::recursive_mutex mutex;
    std::map<std::string, Account> accounts;     // by name
    std::map<std::string, std::string> sessions; // names by cookie
    std::vector<Entry> entries;                  // the newest last
    std::string scores, addresses;
    int asked = 0;      // how often the next board was asked for
    SmallServer server; // the last member, because it uses all others

public:
    const std::string& address = server.address; // empty: the port was taken
    const SmallServer& Server() const { return server; }
};
