// The panel beside a board. Its parts are used through it: StatusPanel::Instance->hero.Refresh().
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
#include "hud/panel/notices.h"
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
    Ref<GameObject> overlayAnchor; // middle of the board's view, where large panels open
    Ref<GameObject> buttonTarget;  // receives the calls of the panel's buttons
    Ref<GameObject> noticeAnchor;
    Array<Ref<GameObject>, 3> wornItemAnchors;
    Ref<GameObject> healItemAnchor;

    HeroStatus hero{*this};
    MonsterStatus monster{*this};
    CellInspector inspector{*this};
    PanelPopups popups{*this};
    AilmentDisplay ailments;
    AbilityBar abilities{*this};
    SkillPanel skills{*this};
    UpgradePanel upgrades{*this};
    MessagePanel message;
    Notices notices{*this};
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
    void LateUpdate() override { notices.Update(); }

    void Refresh();        // what changes from turn to turn
    void ShowSaveNotice(); // the board was saved
    // Notices above the board. Leave `words` empty if the prefab has its own text. A notice with `isTrue`
    // goes as soon as that returns false.
    void ShowNotice(const std::string& prefab, const std::string& words = "", // answers a press, at once
                    const std::function<bool()>& isTrue = {}) {
        notices.Answer({prefab, words, isTrue});
    }
    void TellNews(const std::string& prefab, const std::string& words = "", // waits its turn
                  const std::function<bool()>& isTrue = {}) {
        notices.Tell({prefab, words, isTrue});
    }
    void HideNotice() { notices.TakeBackAnswer(); } // the last answer is no longer true
    bool IsInSight(const std::string& notice) const { return notices.IsInSight(notice); } // can be read now
    void ShowWornThings(); // pressing one uses its action
    void ShowHealItem();   // shown while the hero has it

    Ref<GameObject> OpenPanel(const Ref<Prefab>& prefab); // a shop or a page of skills

    // The buttons at the end of a board.
    void ShowDefeatMenu();
    void ShowVictoryMenu();
    void MoveEndMenu(Vector3 place);

    // Makes a copy of the prefab at one of the panel's anchors. Its buttons send their calls to the board.
    Ref<GameObject> Place(const Ref<Prefab>& prefab, const Ref<GameObject>& anchor, Vector3 place = {});

private:
    void ShowEndMenu(const Ref<Prefab>& prefab);

    Ref<GameObject> endMenu, healItem;
    Array<Ref<GameObject>, 3> wornThings;
};
