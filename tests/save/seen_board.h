// Remembers all states of a board that a player has seen, to measure how much a power cut has cost.
#pragma once

#include "board/board.h"
#include "data/levels/level_text.h"
#include "data/state/in_play.h"
#include "data/state/player_progress.h"
#include "engine/base/text.h"
#include "engine/program/app.h"
#include "save/guarded_files.h"
#include "save/kept_games.h"

#include <array>
#include <chrono>
#include <cmath>
#include <csignal>
#include <gtest/gtest.h>

// Has no pointers, so that it can be read in shared memory after the game was killed.
class SeenBoard {
public:
    // Ends this process after this number of frames, as a power cut would. 0: never. It ends between two
    // frames, so everything that was saved has been seen.
    void WatchUntilPowerCut(int frames) {
        framesLeft = frames;
        count = kind = 0;
        begun = clock;
        watching = frames > 0 ? this : nullptr;
    }
    // The kind of the visible board, one of Modes. 0: there was none that can go on, or the program ended
    // normally.
    int Kind() const { return framesLeft == 0 ? kind : 0; }

    // Compares the board that is open again with the remembered states. Returns the seconds of play that were
    // lost.
    double Check() const {
        const Facts now = FactsNow();
        double lost = INFINITY;
        for (int back = 0; back < std::min(count, kept) && std::isinf(lost); ++back) {
            if (At(count - 1 - back).facts == now) lost = back == 0 ? 0 : clock - At(count - back).since;
        }
        EXPECT_LE(lost, most) << "was: " << At(count - 1).facts.data() << "\nis:  " << now.data();
        return lost;
    }

private:
    using Facts = std::array<char, 200>;
    struct State {
        Facts facts;
        double since;
    };
    static constexpr int kept = 1000; // older states are forgotten
    static constexpr double most = 6; // seconds of play that a power cut may cost

    static Facts FactsNow() {
        const Hero& hero = InPlay.hero;
        std::string text = InPlay.level.title + ", at " + ToText(hero.cell.x) + " " + ToText(hero.cell.y);
        for (const auto& [name, value] : {std::pair{"health", FloorToInt(hero.health)},
                                          {"experience", hero.experience},
                                          {"coins", hero.coins},
                                          {"foe", InPlay.fight.on ? FloorToInt(InPlay.foe.health) : -1}})
            text += std::string(", ") + name + " " + ToText(value);
        text += ", luck " + std::to_string(InPlay.luck.State()) + ", the rest " +
                std::to_string(std::hash<std::string>()(LevelTextOf(InPlay) + TextOf(hero.bag)));
        Facts facts = {};
        text.copy(facts.data(), facts.size() - 1);
        return facts;
    }

    void SeeFrame() {
        // While a file is being written, a look at the folder would have to wait for the disk. In the first
        // seconds of another try there may be only the player's own save of the try before.
        const auto isKept = [&] {
            if (GuardedFiles::IsWritingInBackground()) return kind != 0;
            return KeptGames::Has({InPlay.mode}, BoardStart::AsLeft) ||
                   (clock - begun > most && KeptGames::HasAny({InPlay.mode}));
        };
        // A new quest begins when the hero has a name. Until then the last quest is kept.
        const bool hasBegun = !FindObject("NameInput");
        const bool canGoOn = Board::Instance && !IsSceneLoading() && hasBegun && !Board::Instance->IsWon() &&
                             InPlay.hero.health > 0 && !InPlay.boardWon && WhichGame::Present().IsOfTheGame();
        if (canGoOn)
            See(FactsNow());
        else
            begun = clock;
        kind = canGoOn && isKept() ? InPlay.mode : 0;
        // A slow disk may need longer for the first file than the game for all its frames.
        if (canGoOn && kind == 0 && GuardedFiles::IsWritingInBackground()) return;
        if (--framesLeft == 0) raise(SIGKILL);
    }
    void See(const Facts& facts) {
        // Without a window the game runs faster than any disk. So real time counts while a file is being
        // written.
        constexpr double frame = 1.0 / 60;
        const std::chrono::duration<double> now = std::chrono::steady_clock::now().time_since_epoch();
        clock += GuardedFiles::IsWritingInBackground() ? std::min(now.count() - lastFrame, frame) : frame;
        lastFrame = now.count();
        if (count > 0 && At(count - 1).facts == facts) return;
        states[count % kept] = {facts, clock};
        ++count;
    }
    const State& At(int state) const { return states[state % kept]; }

    static void SeeEachFrame() {
        if (watching) watching->SeeFrame();
    }
    static inline SeenBoard* watching = nullptr;
    static inline const bool sees = App::EachFrame(SeeEachFrame);

    int framesLeft = -1, kind = 0, count = 0;
    double clock = 0, lastFrame = 0; // seconds of play; real time of the last frame
    double begun = 0;                // when this board came into sight
    State states[kept];
};
