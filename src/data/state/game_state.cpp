#include "data/state/game_state.h"

#include "engine/base/random.h"
#include "engine/program/app.h"

#include <arpa/inet.h>
#include <ifaddrs.h>
#include <net/if.h>

GameStateData GameState;
constinit Game& InPlay = GameState.game;
constinit BoardToOpen& ToOpen = GameState.toOpen;
constinit PlayerProgress& Progress = GameState.progress;
constinit PlayerSettings& Settings = GameState.settings;
constinit AccountState& Player = GameState.player;
constinit EditorState& Editing = GameState.editing;
constinit VisitedBoard& Visiting = GameState.visiting;
constinit BoardViewState& ViewState = GameState.look;

GameStateData::GameStateData() {
    game.known = &progress;
}
GameStateData::GameStateData(const GameStateData& other) : GameStateValues(other) {
    game.known = &progress;
}
GameStateData& GameStateData::operator=(const GameStateData& other) {
    GameStateValues::operator=(other);
    game.known = &progress;
    return *this;
}
GameStateData::~GameStateData() = default;

// Tests start the game several times in one process.
[[maybe_unused]] static const bool startsAfresh = App::AtStart([] {
    GameState = {};
    InPlay.luck = RandomSource(Random::NewSeed());
});

static std::string FindNetworkAddress() {
    ifaddrs* all = nullptr;
    if (getifaddrs(&all) != 0) return "0.0.0.0";
    std::string found = "0.0.0.0";
    for (const ifaddrs* each = all; each; each = each->ifa_next) {
        if (!each->ifa_addr || each->ifa_addr->sa_family != AF_INET || (each->ifa_flags & IFF_LOOPBACK))
            continue;
        char text[INET_ADDRSTRLEN];
        auto address = reinterpret_cast<const sockaddr_in*>(each->ifa_addr);
        if (inet_ntop(AF_INET, &address->sin_addr, text, sizeof text)) {
            found = text;
            break;
        }
    }
    freeifaddrs(all);
    return found;
}

std::string OwnNetworkAddress() {
    static const std::string address = FindNetworkAddress();
    return address;
}
