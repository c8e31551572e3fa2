// Starts the service for trying out. See docs/online.md.
#include "engine/base/files.h"
#include "engine/base/text.h"
#include "service/board_service.h"

#include <csignal>
#include <iostream>

namespace {

using Fault = BoardService::Fault;
// These are the words for the second argument. The map sorts them, so the usage text lists them
// alphabetically.
const std::map<std::string, Fault> faults = {
    {"silence", Fault::Silence},
    {"hang-up", Fault::HangUp},
    {"half-a-reply", Fault::HalfAReply},
    {"error-page", Fault::ErrorPage},
    {"busy", Fault::Busy},
    {"other-page", Fault::OtherPage},
    {"empty-page", Fault::EmptyPage},
    {"signed-out", Fault::SignedOut},
    {"eleven-rows", Fault::ElevenRows},
    {"no-numbers", Fault::RowWithoutNumbers},
    {"slash", Fault::IdWithSlash},
    {"damaged-text", Fault::DamagedText},
    {"huge-text", Fault::HugeText},
    {"long-sentence", Fault::LongSentence},
};

constexpr const char* players[] = {"Mira", "Tomasz", "Old Ben", "Aiko"};

// Adds the game's own boards, so that the list is not empty.
void AddBoards(BoardService& service, const std::string& course, int count) {
    for (int level = 1; level <= count; ++level) {
        // The 4 is the number of players and must change with the array. Levels 1 to 4 pick
        // indices 3, 2, 1 and 0, then it repeats.
        const std::string player = players[level * 7 % 4];
        const std::string text =
            Files::Read(Files::AssetsFolder() + "/levels/" + course + "/level-" + ToText(level) + ".txt");
        // The text should name the same player as the entry. The bars make sure that only a whole
        // field is replaced.
        const std::string id = service.AddBoard(player, Replaced(text, "|Coverfell|", "|" + player + "|"));
        // Level 2 gets 10 % 8 = 2 votes, both with 3 stars and tags 3 and 9, while level 8 gets
        // none, so the list also has an unrated board. The remainders keep stars within 1 to 5 and
        // tags within 1 to 9.
        for (int vote = 0; vote < level * 5 % 8; ++vote)
            service.Rate(id, 1 + (level + vote / 2) % 5, 1 + level % 9, 1 + level * 4 % 9);
    }
}

} // namespace

int main(int count, char** arguments) {
    int port = 8090;
    // Text that is not a number becomes port 0, which the range check below turns into the usage
    // message.
    if (count > 1 && !TryParseInt(arguments[1], port)) port = 0;
    // Without a second argument, begin() merely stands for "not an error"; its fault is not used.
    const auto fault = count > 2 ? faults.find(arguments[2]) : faults.begin();
    if (port <= 0 || port > 65535 || fault == faults.end()) {
        std::cerr << "tools/service/run [PORT [FAULT]]\nFaults:";
        for (const auto& [word, kind] : faults) std::cerr << " " << word;
        std::cerr << "\n";
        return 2;
    }
    // A new thread inherits the signal mask, so with both signals blocked this early neither can
    // end the process through the service's thread. They stay pending until sigwait takes them.
    sigset_t endings;
    sigemptyset(&endings);
    sigaddset(&endings, SIGINT);
    sigaddset(&endings, SIGTERM);
    pthread_sigmask(SIG_BLOCK, &endings, nullptr); // before the service starts its thread
    BoardService service(port);
    if (!service.Server().IsOpen()) {
        std::cerr << "Another program has port " << port << ". Try tools/service/run " << port + 1 << "\n";
        return 1;
    }
    AddBoards(service, "journey", 12);
    AddBoards(service, "puzzle", 23);
    for (int run = 1; run <= 30; ++run) service.AddScore(players[run * 7 % 4], 6100 * run % 9973);
    // Unlike FailOnce, this fault stays until the program ends.
    if (count > 2) service.fault = fault->second;
    std::cout << "The service for trying out is at " << service.address << ", for this machine only.\n"
              << "It forgets everything when it ends: press Ctrl+C. So that the game uses it:\n\n"
              << "  printf 'service=" << service.address << "\\nservice-key=" << service.key
              << "\\n' >> ~/.local/share/coverfell/preferences\n"
              << std::endl;
    int ending = 0;
    // Waiting here instead of dying from the signal lets main return, so the service's destructor
    // closes its connections and joins its thread.
    sigwait(&endings, &ending);
    return 0;
}
