// What is open over a screen: panels, menus, lists and dialogs, the latest on top. Whoever opens one says
// what it shows; the rest is the same everywhere: the one on top is seen and hears the keys, the back key
// closes it, and the screen behind rests.
//
//   Panels::Open({.object = settings});              // of the scene
//   Panels::Open({.pages = {help}, .at = anchor});   // made, and gone when it closes
//   if (Panels::AnyOpen()) return;                   // on the screen behind
//   if (Panels::BackPressed()) Leave();
//
// Scenes say the rest: PanelButton closes the panel or turns its pages, WhilePanelsOpen hides what makes
// room.
#pragma once

#include "engine/base/maths.h"
#include "engine/objects/component.h"
#include "engine/objects/prefab.h"

#include <functional>

struct Panel {
    Ref<GameObject> object = nullptr; // shown while it is open, hidden else
    // Or made from prefabs, one page at a time; most have only one. A label "PageNumber" tells which it is.
    List<Ref<Prefab>> pages = {};
    Ref<GameObject> at = nullptr; // where pages are made
    Vector3 place = {};
    Ref<GameObject> buttonTarget = nullptr; // hears those buttons of the pages that have no target
    // Or neither: then this one draws the panel itself.
    Ref<GameObject> owner = nullptr;

    std::function<void()> closes = {};    // called while it can still be seen, whatever closes it
    std::function<bool()> stepsBack = {}; // true: the player's wish to close it undid something on it instead
    const char* sound = "click";          // when the player closes it
    bool stays = false;                   // it came unasked, and only its own buttons lead on
};

namespace Panels {

// On top of what is open. The first page, when it has pages.
Ref<GameObject> Open(Panel panel);
void Close(); // the one on top
void CloseAll();
void Dismiss(); // the same for the player, who hears it; nothing when it stays
void TurnPage(int pages);
void GoOn(); // to the next page; the last one closes

bool AnyOpen();
int Number();                              // each that opens has its own; 0 is the screen below
bool Shows(const Ref<GameObject>& object); // on top, as its object or page
// The back key was pressed, and there was nothing to close: it is meant for the screen.
bool BackPressed();
// It stays, and the player can't have seen it yet: he presses what was there before.
bool HasJustCome();
// Are keys meant for this button? With a panel open, only for those on it.
bool HearsKeys(const Ref<GameObject>& button);

} // namespace Panels

// On a button that has no call of its own: what it does to the panel on top.
class PanelButton : public Component {
public:
    enum class Does { Close, GoOn, NextPage, PreviousPage };
    Does does = Does::Close; // set by scenes

    void Awake() override;
    void Press();
};

template<> struct EnumWords<PanelButton::Does> {
    static constexpr std::pair<const char*, PanelButton::Does> words[] = {
        {"close", PanelButton::Does::Close},
        {"go-on", PanelButton::Does::GoOn},
        {"next-page", PanelButton::Does::NextPage},
        {"previous-page", PanelButton::Does::PreviousPage}};
};

// A part of the scene that is only there while panels are open, or only while none is.
class WhilePanelsOpen : public Component {
public:
    bool shown = false; // set by scenes
    void Awake() override;
};
