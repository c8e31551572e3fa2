// Runs one board, from its first frame until the player leaves it. The four kinds of boards derive from it:
// they set the rules and show what only they have. The rest of the work is done by modules, each with one
// task.
#pragma once

#include "board/board_exit.h"
#include "board/board_input.h"
#include "board/board_settings_panel.h"
#include "board/cells/board_objects.h"
#include "board/cells/cell_covers.h"
#include "board/cells/cell_items.h"
#include "board/cells/choice_panels.h"
#include "board/cells/corner_tiles.h"
#include "board/fight/fight_figures.h"
#include "board/fight/monster_defeat.h"
#include "board/first_visit_guide.h"
#include "board/hero/ailments.h"
#include "board/hero/board_path.h"
#include "board/hero/board_shop.h"
#include "board/hero/energy_skills.h"
#include "board/hero/hero_look.h"
#include "board/hero/hero_mover.h"
#include "board/hero/potions.h"
#include "board/hero/skill_tree.h"
#include "board/monsters/monster_figures.h"
#include "board/turn_show.h"
#include "board/view/board_caption.h"
#include "board/view/board_life.h"
#include "board/view/board_pointer.h"
#include "board/view/board_view.h"
#include "board/view/hint_board.h"
#include "board/view/level_digits.h"
#include "board/view/number_popup.h"
#include "engine/objects/game_object.h"
#include "hud/board_hooks.h"
#include "save/kept_games.h"
#include "ui/second_press.h"

struct FightBegun;
struct TurnEvent;

class Board : public Component, public BoardHooks {
public:
    static inline Ref<Board> Instance;

    // The figures and items on the cells, and the covers above them.
    CellGrid<Ref<GameObject>> cellObjects, coverObjects;
    MonsterFigures figures;
    BoardStart start = BoardStart::NewRun; // how it began
    bool turnReady = true;                 // false while dice are rolling: the hero can't act

    // Set by scenes.
    Ref<BoardCaption> caption;
    Ref<GameObject> testNotice; // shown on a board under test
    Ref<KitTextLabel> wayLabel; // otherwise: which board it is

    BoardPath path{*this};
    BoardPointer pointer{*this};
    BoardView view{*this};
    BoardLife life{*this};
    CornerTiles tiles{*this};
    CellCovers covers{*this};
    BoardObjects objects{*this};
    HeroMover mover{*this};
    HeroLook look{*this};
    NumberPopup numbers{*this};
    LevelDigits digits{*this};
    Ailments ailments{*this};
    HintBoard hints;
    EnergySkills skills{*this};
    Potions potions{*this};
    BoardShop shop{*this};
    SkillTree tree{*this};
    CellItems items{*this};
    ChoicePanels choices{*this};
    FightFigures fight{*this};
    MonsterDefeat defeat{*this};
    BoardSettingsPanel settings{*this};
    FirstVisitGuide guide{*this};
    BoardExit exit{*this};
    TurnShow show{*this};
    BoardInput input{*this};

    explicit Board(const RuleSet& rules) : BoardHooks(rules) {}

    void Awake() override;
    void Start() override;
    void Update() override;
    void OnDestroy() override;

    // Used by many modules.
    // Redraws all that depends on the state of the game. Shows the hero's defeat if he has no health left.
    void Refresh();
    // Both end the hero's move first, because it may open a panel or kill him. False: a panel is open, or a
    // fight is on. The bag opens in a fight, too, but not while dice roll.
    bool MakesWayForPanel() override;
    bool MakesWayForBag() override;
    bool DiceRoll() const override { return !turnReady; }
    void Refuse(const char* notice); // plays the refusal sound and shows this notice
    // Call it before each action of the player. False: it would kill the hero, and the player was asked to
    // press again.
    bool IsMeant(bool killsHero, GridPoint cell);
    bool IsWon() const { return won; }
    bool IsFresh() const { return start <= BoardStart::NextBoard; } // false: it was loaded from a save

    // Called by the buttons of the scene.
    void NextLevel();
    void OpenHelp();
    void ShowDetail(const std::string& key);
    void DismissAndStartCompletion(); // shows the end of the board again

    // Each kind of board can replace these.
    virtual void LoadBoard();                                       // a new level, or the saved board
    virtual std::string WhichBoard() const;                         // for the strip above it
    virtual void ActOnTap(GridPoint cell);                          // the second press on this cell
    virtual void ActOnNeighbour(GridPoint cell) { ActOnTap(cell); } // by a step key
    virtual List<KeyCommand> OwnCommands() { return {}; }
    // Events that only this kind of board has. Passes those that it doesn't know to Board, which reports
    // them.
    virtual void ShowOwn(const TurnEvent& turnEvent);
    virtual void ReplayLevel(); // from its beginning
    virtual void OpenNextLevel() = 0;
    virtual bool UpdateFiles(GameEvent event); // with the board as it is now; false: it was not saved
    KeptBoard Kept() const;                    // the board as it is now
    virtual void Win();                        // shows the end of a board that is won
    virtual bool AimsAtCells() const;   // true: a press chooses a cell; false: it is a blow in the fight
    virtual void ShowExit(GridPoint) {} // which the last monster left behind
    virtual void EnterExit() {}         // the hero steps into the exit
    virtual void ApplyEvent(int) {}     // one of Events, from a scroll or a stranger
    virtual void AfterFight() {}        // the view of the fight has closed
    virtual void ShowFight(const FightBegun& begun) { fight.Open(begun); } // that was saved unfinished
    virtual void LandDice() {} // the program ends: the blows of rolling dice are shown at the next start
    // Call it for each press. True: the end of a fight is shown, and the press can only close that.
    virtual bool FightTakesPress() { return false; }

    // For the status panel.
    bool FightActive() const override;
    void EndFight() override {}
    void ShowAmountOverHero(int value, Amount what) override;
    void ShowEffectOnHero(const char* prefab) override { mover.ShowEffect(prefab); }
    void ShowPopupOverHero(const char* prefab) override;
    void ShowHeroLevel() override { digits.ShowOnHero(); }
    void TakeHeroAway() override;
    void UnlockInput() override;
    void GoOn() override;
    void ShowWorn() override { look.RefreshFigure(); }
    void ReloadBoard() override { exit.SaveAndReload(); }

protected:
    void ComeBackToFight(); // call it when the monsters of a saved board are restored

private:
    void Build();
    void SubscribeGestures();
    template<GestureKind... Kinds> void Subscribe();
    template<GestureKind Kind> void OnGesture(const Gesture& gesture);

    bool won = false;
    SecondPress<GridPoint> end; // confirms what would kill the hero
};
