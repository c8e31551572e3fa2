#include "hud/panel/status_panel.h"

#include "audio/audio_kit.h"
#include "data/state/board_origin.h"
#include "data/state/board_to_open.h"
#include "data/state/in_play.h"
#include "data/state/player_progress.h"
#include "engine/base/text.h"
#include "engine/drawing/label.h"
#include "engine/drawing/sprite.h"
#include "engine/objects/class_table.h"
#include "engine/objects/scene.h"
#include "hud/bag/item_words.h"
#include "rules/actions/actions.h"
#include "rules/bag/finds.h"
#include "save/kept_games.h"
#include "ui/kit_button.h"
#include "ui/panels.h"
#include "ui/placing.h"
#include "ui/scene_parts.h"

COMPONENT(StatusPanel)
    .order(Order::Panel)
    .field("overlayAnchor", &StatusPanel::overlayAnchor)
    .field("buttonTarget", &StatusPanel::buttonTarget)
    .field("noticeAnchor", &StatusPanel::noticeAnchor)
    .field("wornItemAnchors", &StatusPanel::wornItemAnchors)
    .field("healItemAnchor", &StatusPanel::healItemAnchor)
    .module("HeroStatus", &StatusPanel::hero)
    .module("CellInspector", &StatusPanel::inspector)
    .module("PanelPopups", &StatusPanel::popups)
    .module("AilmentDisplay", &StatusPanel::ailments)
    .module("AbilityBar", &StatusPanel::abilities)
    .module("SkillPanel", &StatusPanel::skills)
    .module("LevelUpChoice", &StatusPanel::levelUp)
    .module("MessagePanel", &StatusPanel::message)
    .module("HealPotionRow", &StatusPanel::healPotions)
    .module("EnergyPotionRow", &StatusPanel::energyPotions);

// The board is built by now.
void StatusPanel::Start() {
    hooks = BoardHooks::Current;
    hero.InitLabels();
    healPotions.Rebuild();
    energyPotions.Rebuild();
    abilities.Rebuild();
    skills.ShowEmblem();
    ShowHealItem();
    ShowWornThings();
    Refresh();
    const bool isFirstVisit = Progress.firstVisits[hooks->rules.firstVisitIndex];
    if (hooks->rules.mode == Modes::Puzzle && isFirstVisit && !Panels::AnyOpen())
        buttonTarget->SendMessage("OpenHelp");
}

void StatusPanel::Refresh() {
    hero.Refresh();
    ailments.Refresh();
    inspector.RefreshDetail();
    if (InPlay.fight.on) monster.Refresh();
}

Ref<GameObject> StatusPanel::Place(const Ref<Prefab>& prefab, const Ref<GameObject>& anchor, Vector3 place) {
    return PlaceAt(anchor, prefab, buttonTarget, place);
}

void StatusPanel::ShowSaveNotice() {
    constexpr float seconds = 1;
    notices.Answer({.prefab = hooks->rules.fallEndsRun ? "hud/run-saved-notice" : "hud/save-notice",
                    .seconds = seconds});
}

void StatusPanel::ShowWornThings() {
    constexpr Color dim = {1, 1, 1, 0.4f};
    for (int slot = 0; slot < 3; ++slot) {
        DestroyNow(wornThings[slot]);
        wornThings[slot] = nullptr;
        const std::optional<HeldItem> worn = WornThing(InPlay, slot);
        if (!worn) continue;
        const int place = Actions::FirstWorn + slot;
        wornThings[slot] = Place(Resources::Load<Prefab>("hud/worn-thing"), wornItemAnchors[slot]);
        const Ref<KitButton> button = wornThings[slot]->GetComponent<KitButton>();
        button->press.argument = place;
        if (!hooks->rules.usesGear) button->press.target = nullptr; // gear can't be used on this board
        button->point.argument = "Worn" + ToText(slot + 1);
        if (Actions::At(InPlay, place) != Actions::None) {
            button->key = "worn-" + ToText(slot + 1);
            Write(wornThings[slot]->transform.FindChild("Key")->GetComponent<KitTextLabel>(),
                  ToText(slot + 7));
        }
        Show(wornThings[slot]->transform.FindChild("Armed"), InPlay.hero.armedPlace == place);
        Ref<KitSprite> picture = wornThings[slot]->GetComponent<KitSprite>();
        picture->SetSpriteAndCollection("bag", PictureOf(*worn));
        picture->SetColor(Actions::Rests(InPlay, place) ? dim : TintOf(*worn));
    }
}

void StatusPanel::ShowHealItem() {
    DestroyNow(healItem);
    if (InPlay.hero.hasBigHeal) healItem = Place(Resources::Load<Prefab>("hud/revive-item"), healItemAnchor);
}

Ref<GameObject> StatusPanel::OpenPanel(const Ref<Prefab>& prefab) {
    return Panels::Open(
        {.pages = {prefab}, .at = overlayAnchor, .place = {0, 0, -4}, .buttonTarget = buttonTarget});
}

void StatusPanel::ShowEndMenu(const Ref<Prefab>& prefab) {
    endMenu = Panels::Open({.pages = {prefab},
                            .at = overlayAnchor,
                            .place = {0, -62, -2},
                            .buttonTarget = buttonTarget,
                            .stays = true});
}

static const char* DefeatMenu(const BoardHooks& board) {
    const std::string& mode = ToOpen.origin;
    const bool saved = KeptGames::Has(WhichGame::Present(), BoardStart::LastSave);
    if (mode == PlayModes::Course) {
        if (board.rules.ending == BoardEnd::ExitPortal)
            return saved ? "panels/defeat-run-saved" : "panels/defeat-run";
        return saved ? "panels/defeat-course-saved" : "panels/defeat-course";
    }
    if (IsUnderTest()) return saved ? "panels/defeat-test-saved" : "panels/defeat-test";
    return saved ? "panels/defeat-launched-saved" : "panels/defeat-launched";
}

void StatusPanel::ShowDefeatMenu() {
    ShowEndMenu(Resources::Load<Prefab>(DefeatMenu(*hooks)));
    const bool bagChanged = hooks->rules.usesGear && ToOpen.startBag != TextOf(InPlay.hero.bag);
    if (const Ref<GameObject> words = endMenu->transform.FindChild("BagWords")) Show(words, bagChanged);
}

static Ref<Prefab> VictoryMenu(const BoardHooks& board) {
    const std::string& mode = ToOpen.origin;
    const auto panel = [](const char* name) { return Resources::Load<Prefab>(name); };
    if (board.rules.ending == BoardEnd::ExitPortal) {
        if (board.IsLastBoard()) return panel("panels/result-run-last");
        return panel(mode == PlayModes::CampaignEditor ? "panels/result-run-test" : "panels/result-run");
    }
    if (board.IsLastBoard()) return panel("panels/result-last");
    if (mode == PlayModes::Course)
        return panel(board.rules.diceFights ? "panels/stage-result-dice" : "panels/stage-result-panel");
    if (mode == PlayModes::Editor) return panel("panels/test-result-panel");
    return panel("panels/result-launched");
}

void StatusPanel::ShowVictoryMenu() {
    ShowEndMenu(VictoryMenu(*hooks));
    const Ref<GameObject> opened = endMenu->transform.FindChild("WhatOpened");
    if (!opened) return;
    Write(opened->GetComponent<KitTextLabel>(), "Board " + ToText(InPlay.courseLevel + 1) + " is open!");
    Write(endMenu->transform.FindChild("WhatStays")->GetComponent<KitTextLabel>(),
          hooks->rules.usesGear ? "You keep your bag. Level, coins and potions start again."
                                : "You take nothing along: each puzzle starts anew.");
}

void StatusPanel::MoveEndMenu(Vector3 place) {
    if (endMenu) endMenu->transform.SetLocalPosition(place);
}
