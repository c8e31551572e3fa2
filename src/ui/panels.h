// Opens panels, menus, lists and dialogs over a screen, the latest on top. Only the one on top receives keys,
// and the back key closes it. The screen behind must ignore input while AnyOpen().
//
//   Panels::Open({.object = settings});              // part of the scene
//   Panels::Open({.pages = {help}, .at = anchor});   // made from a prefab, destroyed when it closes
//   if (Panels::AnyOpen()) return;                   // on the screen behind
//   if (Panels::BackPressed()) Leave();
//
// In scenes, a PanelButton closes the panel or turns its pages, and WhilePanelsOpen hides parts of the screen
// behind.
#pragma once

#include "engine/base/maths.h"
#include "engine/objects/component.h"
#include "engine/objects/prefab.h"

#include <functional>

struct Panel {
    Ref<GameObject> object = nullptr; // shown while the panel is open, otherwise hidden
    // Without `object`: the panel is made from these prefabs, one page at a time. A label "PageNumber" shows
    // the number of the page.
    List<Ref<Prefab>> pages = {};
    Ref<GameObject> at = nullptr; // where pages are made
    Vector3 place = {};
    Ref<GameObject> buttonTarget = nullptr; // receives the calls of buttons without a target
    // Without `object` and `pages`: this object draws the panel itself.
    Ref<GameObject> owner = nullptr;

    std::function<void()> closes = {};    // called before the panel is hidden, whatever closes it
    std::function<bool()> stepsBack = {}; // called when the player closes it; true: it stays open
    const char* sound = "click";          // when the player closes it
    bool byItself = false;                // no press has asked for it: see Input::SomethingOpened
    bool stays = false;                   // the same, and only its own buttons close it
};

namespace Panels {

// Opens the panel on top. Returns its first page; null: it has no pages.
Ref<GameObject> Open(Panel panel);
void Close(); // the one on top
void CloseAll();
void CloseWithThoseBelow(int number); // this panel; those that opened over it stay
void Dismiss();                       // closes it for the player, with a sound; not if it has `stays`
void TurnPage(int pages);
void GoOn(); // to the next page; the last one closes

bool AnyOpen();
int Number();                              // of the panel on top, new for each that opens; 0: none is open
bool Shows(const Ref<GameObject>& object); // true: it is the panel on top, or its page
// True: the back key was pressed and there was no panel to close, so the screen should react.
bool BackPressed();
// Are keys meant for this button? With a panel open, only for those on it.
bool HearsKeys(const Ref<GameObject>& button);

} // namespace Panels

// Lets a button act on the panel on top. The button must not have its own call.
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
