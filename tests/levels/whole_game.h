// Lets the automatic player use the whole program: from the menu to a board, through it, and on to the next
// one.
#pragma once

#include "board/dice_hands.h"
#include "data/state/in_play.h"
#include "data/state/player_settings.h"

class WholeGame {
public:
    enum class End { Won, Fell, GaveUp, TurnsAreOver };

    // `rules` is the kind of boards to play.
    WholeGame(Play& play, const RuleSet& rules, Device device, std::uint64_t seed)
        : play(play), rules(rules), device(device), random(seed) {}

    // Starts from the menu. Continues a saved board.
    void Begin() {
        constexpr const char* buttons[] = {"PuzzleButton", "JourneyButton", "QuestButton", "CampaignButton"};
        Settings.waitsForTap = false; // closes fights automatically, whatever was chosen before
        play.Frames(60);
        Tap(play, buttons[rules.mode - 1], 60);
        GoOn(nullptr);
    }

    End PlayBoard(int mostTurns = AutoPlayer::LongestGame) {
        const std::unique_ptr<BoardHands> hands = HandsFor(rules, play, device);
        AutoPlayer player(*hands, PlayStyle::Sensible(random), random.Next());
        const bool won = player.Play(mostTurns);
        return won                         ? End::Won
               : InPlay.hero.health <= 0   ? End::Fell
               : player.turns >= mostTurns ? End::TurnsAreOver
                                           : End::GaveUp;
    }

    // Presses the main button of maps, stories and menus until the next board or another try begins.
    void GoOn() { GoOn(Board::Instance); }

    // Restarts a board that the player can't win any more.
    void StartAgain() {
        const Ref<Board> last = Board::Instance;
        play.Do("key Escape\nwait 20");
        if (FindObject("RestartButton")) {
            Tap(play, "RestartButton");
            if (FindObject("LossYes")) Tap(play, "LossYes"); // asked only if something would be lost
            play.Frames(60);
        } else {
            Tap(play, "LeaveButton");
            Tap(play, "GiveUpYes", 60);
        }
        GoOn(last);
    }

private:
    void GoOn(Ref<Board> last) {
        constexpr int patience = 30;
        for (int press = 0; !IsOnBoard(last); ++press) {
            ASSERT_LT(press, patience) << "no press leads on from " << CurrentScene();
            play.Do("key Return\nwait 60");
        }
        play.Frames(10);
        if (FindObject("NameInput")) play.Do("key Return\nwait 60"); // confirms the name
        HandsFor(rules, play, device)->LeavePanel();                 // help of the first visit
    }
    bool IsOnBoard(const Ref<Board>& last) const {
        return Board::Instance && Board::Instance != last && !IsSceneLoading();
    }

    Play& play;
    const RuleSet& rules;
    Device device;
    RandomSource random;
};
