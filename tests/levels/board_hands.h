// Lets the automatic player of tools/levels play the real board, with the mouse, the keys or a finger.
#pragma once

#include "board/board.h"
#include "data/state/in_play.h"
#include "levels/auto_player.h"
#include "rules/turn/turn.h"
#include "screens/taps.h"
#include "ui/input_locks.h"
#include "ui/panels.h"

enum class Device { Mouse, Keys, Finger };

class BoardHands : public Hands {
public:
    BoardHands(Play& play, Device device) : play(play), device(device) {
        play.Frames(65); // until the board takes input
    }

    void Act(GridPoint cell) override {
        LeavePanel();
        const GridPoint step = cell - InPlay.hero.cell;
        const bool beside = std::abs(step.x) + std::abs(step.y) == 1;
        const bool killsHero = WouldKillHero(InPlay, cell);
        if (device == Device::Keys && !killsHero && (InPlay.fight.on || beside)) {
            play.Do(step.x > 0 ? "key Right" : step.x < 0 ? "key Left" : step.y > 0 ? "key Up" : "key Down");
        } else {
            // The first press shows the way, and a deadly step needs one more. In a fight each press is a
            // blow.
            const int presses = (InPlay.fight.on ? 1 : 2) + killsHero;
            for (int press = 0; press < presses; ++press) {
                PressCell(cell);
                if (killsHero) play.Frames(50); // an answer counts only after a pause
            }
        }
        Settle();
    }
    void Drink(Potion potion) override {
        LeavePanel();
        const int before = CountOf(InPlay, potion);
        Use("456"[static_cast<int>(potion)], "Potions.Use", potion);
        ASSERT_LT(CountOf(InPlay, potion), before);
    }
    void Press(int skill) override {
        LeavePanel(); // a sign may be open
        Use("123"[skill], "EnergySkills.Press", skill);
    }
    void Choose(int option) override { Use("12"[option - 1], "ChoicePanels.Choose", option); }
    void BuyUpgrade(Upgrade upgrade) override {
        Use("123"[std::min(static_cast<int>(upgrade), 2)], "BoardShop.BuyUpgrade", upgrade);
    }
    void BuyPotion() override { Use('4', "BoardShop.Buy", Potion::Health); }
    void Learn(int skill) override {
        ChoosePath(1 + skill % 4 / 2);
        Use("12"[skill % 2], "SkillTree.Learn", skill);
    }
    void BuyCure() override {
        ChoosePath(2);
        Use('3', "SkillTree.BuyCure");
    }
    void LeavePanel() override {
        if (IsWon() || InPlay.hero.health <= 0) return; // the panel at the end of the board must stay open
        for (int open = 0; open < 3 && Panels::AnyOpen(); ++open) play.Do("key Escape\nwait 20");
        EXPECT_FALSE(Panels::AnyOpen());
    }
    bool IsWon() const override { return Board().IsWon(); }

protected:
    static ::Board& Board() { return *::Board::Instance; }

    // Presses the key of a button, or the button itself.
    template<class Value = int> void Use(char key, const char* call, Value with = {}) {
        if (!ButtonFor(call, static_cast<int>(with)))
            play.Frames(90); // the button of a new skill is still moving to its place
        const Ref<KitButton> button = ButtonFor(call, static_cast<int>(with));
        EXPECT_TRUE(button) << "no button in sight calls " << call << " " << static_cast<int>(with);
        if (!button) return;
        if (device == Device::Keys && key != ' ')
            play.Do(std::string("key ") + key);
        else
            PressAt(PlaceOf(button->gameObject));
        play.Frames(20); // the next button ignores presses right after this one
        Settle();
    }
    static Ref<KitButton> ButtonFor(const std::string& call, int with) {
        return As<KitButton>(FindComponentWhere([&](Component& component) {
            const auto* button = dynamic_cast<KitButton*>(&component);
            if (!button || button->press.method != call || !button->gameObject->IsActive()) return false;
            const Vector3 place = button->gameObject->transform.Position();
            return MessageArgument<int>(button->press.argument) == with &&
                   button->pointer.IsInSight(button->pointer.camera->WorldToScreen(place));
        }));
    }
    void ChoosePath(int tree) { // asked only once, in the school
        if (ButtonFor("SkillTree.ChooseTree", tree)) Use("12"[tree - 1], "SkillTree.ChooseTree", tree);
    }
    void PressAt(const std::string& place) {
        play.Do(device == Device::Finger ? "finger 1 press " + place + "\nfinger 1 release" : "tap " + place);
    }
    void PressCell(GridPoint cell) {
        const auto find = [&] {
            return Vector2(Board().view.camera->WorldToScreen({64.0f * cell.x, 64.0f * cell.y, 0}));
        };
        Vector2 place = find();
        if (!Board().pointer.TapArea().Contains(place.x, place.y)) { // the cell is out of view
            Board().view.CentreOnCell(cell);
            play.Frames(10);
            place = find();
        }
        EXPECT_TRUE(Board().pointer.TapArea().Contains(place.x, place.y)) << "the cell is under a panel";
        PressAt(ToText(place.x) + " " + ToText(640 - place.y));
    }
    void Settle() {
        const auto busy = [] {
            if (IsSceneLoading()) return true; // some charms open the board again
            return InputLocks::TapLocked || InputLocks::ViewLocked || !Board().turnReady ||
                   (InputLocks::PathLocked && !InPlay.fight.on);
        };
        // A step may still be shown for a moment, or lead on through a portal.
        int frames = 0;
        for (int calm = 0; calm < 10 && !IsWon() && InPlay.hero.health > 0 && frames < 600; ++frames) {
            play.Frames(1);
            calm = busy() ? 0 : calm + 1;
        }
        EXPECT_LT(frames, 600) << "the board takes no more input";
    }

    Play& play;
    Device device;
};
