// One board, from its first frame to the way out. The four kinds of boards are classes derived from it: they
// give it their rules and show what happens only there. All the rest are its modules, each with its own
// few operations.
#pragma once

#include "board/board_exit.h"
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

struct FightBegun;
struct TurnEvent;

class Board : public Component, public BoardHooks {
public:
    static inline Ref<Board> Instance;

    // What lies on the cells and what covers them.
    CellGrid<Ref<GameObject>> cellObjects, coverObjects;
    MonsterFigures figures;
    BoardStart start = BoardStart::NewRun; // how it began
    bool turnReady = true;                 // no dice are on their way: he may act

    // Set by scenes.
    Ref<BoardCaption> caption;
    Ref<GameObject> testNotice; // shown on a board under test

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
    HintBoard hints{*this};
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

    explicit Board(const RuleSet& rules) : BoardHooks(rules) {}

    void Awake() override;
    void Start() override;
    void Update() override;
    void OnDestroy() override;

    // What many modules need.
    void Refresh(); // all that is drawn from the state; he may fall
    // The hero's move comes to its end, for it may open a panel of its own or be his last.
    bool MakesWayForPanel() override;
    void Refuse(const char* notice); // it says why
    // Call it before whatever the player does. False: it would kill the hero, and the player was asked to
    // press again.
    bool IsMeant(const std::function<Turn(Game&)>& deed, GridPoint cell);
    bool IsWon() const { return won; }
    bool IsFresh() const { return start <= BoardStart::NextBoard; } // else it is one that was kept

    // Called by the buttons of the scene.
    void NextLevel();
    void OpenHelp();
    void ShowDetail(const std::string& key);
    void DismissAndStartCompletion(); // the end of a board once more

    // What the kinds of boards do differently.
    virtual void LoadBoard();                                       // a new level, or the saved board
    virtual void ActOnTap(GridPoint cell);                          // the second press on this cell
    virtual void ActOnNeighbour(GridPoint cell) { ActOnTap(cell); } // by a step key
    virtual void ShowOwn(const TurnEvent&) {}                       // what happens only there
    virtual void ReplayLevel();                                     // from its beginning
    virtual void OpenNextLevel() = 0;
    virtual bool Tell(GameEvent event); // the board as it is; false: it was not saved
    virtual void Win();                 // its last foe fell
    virtual bool AimsAtCells() const;   // a press means the cell below it, not the fight
    virtual void ShowExit(GridPoint) {} // that his last foe left
    virtual void EnterExit() {}         // he steps into it
    virtual void ApplyEvent(int) {}     // one of the events that somebody brings upon him
    virtual void AfterFight() {}        // nothing is seen of it any more
    virtual void ShowFight(const FightBegun& begun) { fight.Open(begun); } // in which he was when he left
    virtual void LandDice() {} // the program ends: those in the air lie as they are now
    // What is still seen of a fight makes way. False: this press was meant for another blow.
    virtual bool LeaveFight() { return true; }

    // For the status panel.
    bool FightActive() const override;
    void EndFight() override {}
    void ShowAmountOverHero(int value, Amount what) override;
    void ShowEffectOnHero(const char* prefab) override { mover.ShowEffect(prefab); }
    void ShowPopupOverHero(const char* prefab) override;
    void ShowHeroLevel() override { digits.ShowOnHero(); }
    void TakeHeroAway() override;
    void UnlockInput() override;
    void GoOn() override { NextLevel(); }
    void ShowWorn() override { look.RefreshFigure(); }
    void ReloadBoard() override { exit.SaveAndReload(); }

protected:
    void ComeBackToFight(); // when the monsters of a kept board are as they were

private:
    void ActOnStepKey(GridPoint cell);
    void Build();
    void HandleTap();
    void HandleKeys();
    void HandleBackKey();
    bool HandleStepKeys();
    bool HandleActKey();
    void HandleCommandKeys();
    bool BeginAction();
    void SubscribeGestures();
    template<GestureKind... Kinds> void Subscribe();
    template<GestureKind Kind> void OnGesture(const Gesture& gesture);

    bool won = false;
    SecondPress<GridPoint> end{0.4f}; // confirms what would kill the hero
    SecondPress<> leavesTest;
    GridPoint askedCell;  // a step key has pointed at what gives pause there, and the same one again acts
    bool hurries = false; // that key was pressed again before he can have looked
    float steppedAt = -1; // when a step key last began no fight
};
