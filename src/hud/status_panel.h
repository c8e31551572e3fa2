// The panel beside a board. It owns its parts and is the way to them: StatusPanel::Instance->hero.Refresh().
#pragma once

#include "engine/component.h"
#include "hud/ability_bar.h"
#include "hud/ailment_display.h"
#include "hud/cell_inspector.h"
#include "hud/defeat_sequence.h"
#include "hud/help_pages.h"
#include "hud/hero_status.h"
#include "hud/message_panel.h"
#include "hud/monster_status.h"
#include "hud/panel_popups.h"
#include "hud/potion_row.h"
#include "hud/skill_panel.h"
#include "hud/stage_clear.h"
#include "hud/upgrade_panel.h"

class StatusPanel : public Component {
public:
    // The one of this scene; null without a board.
    static inline Ref<StatusPanel> Instance;

    HeroStatus hero{*this};
    MonsterStatus monster{*this};
    CellInspector inspector{*this};
    PanelPopups popups{*this};
    AilmentDisplay ailments{*this};
    AbilityBar abilities{*this};
    SkillPanel skills{*this};
    UpgradePanel upgrades{*this};
    HelpPages help{*this};
    MessagePanel message{*this};
    DefeatSequence defeat{*this};
    StageClear stageClear{*this};
    PotionRow healPotions{*this}, energyPotions{*this};

    void Awake() override { Instance = this; }

    void ShowSaveNotice();       // the board was saved
    void ShowWornItem(int slot); // 0 to 2; on the first board the upgrade that he bought
    void ShowHealItem();         // as long as he holds it
    void ClosePanel();           // the shop or the page of skills that is open
    // At the end of a board that another player made.
    void ShowDefeatMenu();
    void ShowVictoryMenu();
    void HideEndMenu();
};
