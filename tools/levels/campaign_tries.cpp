#include "campaign_tries.h"

#include "auto_player.h"
#include "data/state/game_state.h"
#include "engine/base/random.h"
#include "rules/run/campaign_run.h"
#include "seasoned_player.h"
#include "simulated_board.h"

#include <cstdio>

namespace {

constexpr int mostTries = 10;

using Style = PlayStyle (*)(RandomSource&);

struct Tally {
    int games = 0, firstWins = 0, wins = 0, turns = 0, fights = 0, coins = 0;
    float level = 0, health = 0, lost = 0; // shares of the hero's health
    void Print() const {
        std::printf(" %3d%%%c", 100 * firstWins / std::max(games, 1), wins < games ? '!' : ' ');
    }
};

bool PlayBoard(BoardStart start, Style style, RandomSource& random, Tally& tally) {
    InPlay.luck = RandomSource(random.Next());
    SimulatedBoard board(ToOpen.levelText, CampaignRules, start, [start] {
        if (start == BoardStart::NextBoard) GrowByLevel(InPlay);
        CampaignRun::RaiseMonsters(InPlay);
    });
    AutoPlayer player(board, style(random), random.Next());
    const int before = InPlay.run.damageTaken;
    const bool won = player.Play();
    tally.turns += player.turns;
    tally.fights += player.fights;
    tally.lost += static_cast<float>(InPlay.run.damageTaken - before) / InPlay.hero.healthMax;
    return won;
}

void PlayThrough(const CampaignTextRecord& campaign, Style style, RandomSource& random,
                 List<Tally>& tallies) {
    BeginCampaign(InPlay, campaign);
    CampaignRun::Begin(InPlay);
    BoardStart start = BoardStart::NewRun;
    for (Tally& tally : tallies) {
        ToOpen.levelText = CampaignRun::NextBoard(InPlay, ToOpen.campaignLevels);
        const GameStateData asHeCame = GameState;
        ++tally.games;
        bool won = false;
        for (int attempt = 0; attempt < mostTries && !won; ++attempt) {
            GameState = asHeCame;
            won = PlayBoard(start, style, random, tally);
            tally.firstWins += won && attempt == 0;
        }
        if (!won) return;
        ++tally.wins;
        tally.level += static_cast<float>(InPlay.hero.level);
        tally.health += InPlay.hero.health / InPlay.hero.healthMax;
        tally.coins += InPlay.hero.coins;
        CampaignRun::GoOn(InPlay);
        start = BoardStart::NextBoard;
    }
}

List<Tally> Play(const CampaignTextRecord& campaign, Style style, int journeyLevel, int hero, int games) {
    List<Tally> tallies(campaign.levels.size());
    for (int game = 0; game < games; ++game) {
        ComeTo(journeyLevel, hero);
        RandomSource random(static_cast<std::uint64_t>(game) + 1);
        PlayThrough(campaign, style, random, tallies);
    }
    return tallies;
}

} // namespace

void TryCampaign(const CampaignTextRecord& campaign, int journeyLevel, int games) {
    const List<Tally> careless = Play(campaign, PlayStyle::Careless, journeyLevel, 0, games);
    List<List<Tally>> sensible;
    for (int hero = 0; hero < 5; ++hero)
        sensible.Add(Play(campaign, PlayStyle::Sensible, journeyLevel, hero, games));
    for (int board = 0; board < campaign.levels.Count(); ++board) {
        std::printf("%2d %-24s careless", board + 1, ReadForeignLevel(campaign.levels[board]).title.c_str());
        careless[board].Print();
        std::printf(" sensible");
        for (const List<Tally>& hero : sensible) hero[board].Print();
        const Tally& warrior = sensible[0][board];
        const auto wins = static_cast<float>(std::max(warrior.wins, 1));
        std::printf(" level %4.1f  %4d turns  %2.0f%% health left, a fight costs %2.0f%%, %3.0f coins left\n",
                    warrior.level / wins, warrior.turns / std::max(warrior.games, 1),
                    100 * warrior.health / wins,
                    100 * warrior.lost / static_cast<float>(std::max(warrior.fights, 1)),
                    static_cast<float>(warrior.coins) / wins);
    }
}
