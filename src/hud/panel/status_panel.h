// The panel beside a board. It owns its parts and is the way to them: StatusPanel::Instance->hero.Refresh().
#pragma once

#include "engine/base/containers.h"
#include "engine/objects/component.h"
#include "hud/board_hooks.h"
#include "hud/panel/ability_bar.h"
#include "hud/panel/ailment_display.h"
#include "hud/panel/awards.h"
#include "hud/panel/cell_inspector.h"
#include "hud/panel/defeat_sequence.h"
#include "hud/panel/hero_status.h"
#include "hud/panel/level_up_choice.h"
#include "hud/panel/message_panel.h"
#include "hud/panel/monster_status.h"
#include "hud/panel/panel_popups.h"
#include "hud/panel/potion_row.h"
#include "hud/panel/skill_panel.h"
#include "hud/panel/stage_clear.h"
#include "hud/panel/upgrade_panel.h"

class Prefab;

class StatusPanel : public Component {
public:
    // The one of this scene; null without a board.
    static inline Ref<StatusPanel> Instance;

    BoardHooks* hooks = nullptr; // the board

    // Set by scenes.
    Ref<GameObject> overlayAnchor; // middle of the board's view, where large panels stand
    Ref<GameObject> buttonTarget;  // hears the buttons that the panel places
    Ref<GameObject> saveNoticeAnchor;
    Array<Ref<GameObject>, 3> wornItemAnchors;
    Ref<GameObject> healItemAnchor, healItemSecondAnchor;

    HeroStatus hero{*this};
    MonsterStatus monster{*this};
    CellInspector inspector{*this};
    PanelPopups popups{*this};
    AilmentDisplay ailments{*this};
    AbilityBar abilities{*this};
    SkillPanel skills{*this};
    UpgradePanel upgrades{*this};
    MessagePanel message;
    Awards awards{*this};
    LevelUpChoice levelUp{*this};
    DefeatSequence defeat{*this};
    StageClear stageClear{*this};
    PotionRow healPotions{*this, Potion::Health}, energyPotions{*this, Potion::Energy};

    void Awake() override { Instance = this; }
    void Start() override;
    void Update() override {
        inspector.Update();
        message.Update();
    }

    void Refresh();          // what changes from turn to turn
    void HelpOnFirstVisit(); // unless another panel is open: it can wait
    void ShowSaveNotice();   // the board was saved
    // A short one, instead of the one before; the prefab has its words, or leaves room for them.
    void ShowNotice(const std::string& prefab, const std::string& words = "");
    void HideNotice();     // it holds no more
    void ShowWornThings(); // a press uses what they can do
    void ShowHealItem();   // as long as he holds it

    Ref<GameObject> OpenPanel(const Ref<Prefab>& prefab); // a shop or a page of skills

    // What the player can do when a board is over.
    void ShowDefeatMenu();
    void ShowVictoryMenu();
    void MoveEndMenu(Vector3 place);

    // A copy at one of the panel's places; its buttons talk to the board.
    Ref<GameObject> Place(const Ref<Prefab>& prefab, const Ref<GameObject>& anchor, Vector3 place = {});

private:
    void ShowEndMenu(const Ref<Prefab>& prefab);

    Ref<GameObject> endMenu, notice, healItem, healItemSecond;
    Array<Ref<GameObject>, 3> wornThings;
};
