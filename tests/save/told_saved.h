// Remembers what the game has told the player is saved, and checks it after a restart, however the program
// has ended.
#pragma once

#include "board/difference.h"
#include "data/levels/level_text.h"
#include "data/state/game_state.h"
#include "engine/base/text.h"
#include "save/kept.h"
#include "save/progress_store.h"

#include <array>
#include <atomic>
#include <cstring>
#include <gtest/gtest.h>

// Has no pointers, so that it can be read in shared memory after the game was killed.
class ToldSaved {
public:
    void Progress(int wins) { progress = wins; }

    // For saves made by the player. Call BeforeSave() before the button is pressed, and Board() when the game
    // has confirmed the save.
    void BeforeSave() { Keep(Of(InPlay.mode).next); }
    void Board() {
        Kept& kept = Of(InPlay.mode);
        kept.board = kept.next;
        kept.place = PlaceInRun(InPlay);
        kept.isTold = true;
    }
    void ForgetBoard(int kind) { Of(kind).isTold = false; }

    // Call it when the program has started. A board that was won or lost is gone.
    void Check() {
        EXPECT_GE(::Progress.unusedValue, progress) << "saved progress was lost";
        const GameStateData menu = GameState;
        for (int kind = Modes::Puzzle; kind <= Modes::Campaign; ++kind) {
            Kept& kept = Of(kind);
            if (!kept.isTold) continue;
            GameState = menu;
            ToOpen.origin = PlayModes::Course;
            InPlay.mode = kind;
            if (!TakeUpBoard(kind, BoardStart::LastSave)) {
                // The exit of a board also deletes the save made there, but the run continues.
                const auto later = KeptGames::Find({kind});
                EXPECT_TRUE(!later || later->game.boardWon || PlaceInRun(later->game) > kept.place)
                    << "a saved board was lost, of kind " << kind;
                kept.isTold = false;
                continue;
            }
            Text now;
            Keep(now);
            if (now == kept.next) kept.board = kept.next; // saved, but the program ended before the message
            EXPECT_EQ(Difference(Lines(kept.board), Lines(now)), "")
                << "a saved board has changed, of kind " << kind;
        }
        GameState = menu;
    }

private:
    using Text = std::array<char, 100'000>;
    struct Kept {
        std::atomic<bool> isTold = false;
        std::atomic<int> place = 0;
        Text board, next;
    };

    static int PlaceInRun(const Game& game) {
        return game.mode == Modes::Quest ? game.run.place : game.campaign.place;
    }
    static void Keep(Text& text) {
        std::string now = LevelTextOf(InPlay) + "^bag " + TextOf(InPlay.hero.bag);
        for (const auto& [name, value] : {std::pair{"column", InPlay.hero.cell.x},
                                          {"row", InPlay.hero.cell.y},
                                          {"health", FloorToInt(InPlay.hero.health)},
                                          {"level", InPlay.hero.level},
                                          {"experience", InPlay.hero.experience},
                                          {"coins", InPlay.hero.coins}})
            now += std::string("^") + name + " " + ToText(value);
        ASSERT_LT(now.size(), text.size());
        text.fill(0);
        std::memcpy(text.data(), now.data(), now.size());
    }
    static std::set<std::string> Lines(const Text& text) {
        const std::vector<std::string> lines = Split(text.data(), '^'); // one row of the board in each line
        return {lines.begin(), lines.end()};
    }
    Kept& Of(int kind) { return boards[static_cast<std::size_t>(kind)]; }

    std::atomic<int> progress = 0;
    std::array<Kept, 5> boards;
};
