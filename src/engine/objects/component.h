// Base of all components. A game object consists of components. Override the messages that a component needs;
// only these are called.
#pragma once

#include "engine/objects/coroutine.h"
#include "engine/objects/ref.h"

#include <functional>

class GameObject;
class ClassTable;

class Component : public Object {
public:
    // The object to which the component belongs. Set before Awake, valid as long as the component lives.
    GameObject* gameObject = nullptr;

    virtual void Awake() {}       // once, in the call that creates it, before any Start
    virtual void OnEnable() {}    // whenever its object becomes active; the first time after Awake
    virtual void Start() {}       // once, before its first Update
    virtual void Update() {}      // every frame
    virtual void LateUpdate() {}  // every frame, after all updates, coroutines and tweens
    virtual void OnGui() {}       // every frame: draws dialogs with Gui
    virtual void OnMouseDown() {} // the pointer was pressed over its collider
    virtual void OnPause(bool) {} // the window was minimised, or came back
    virtual void OnMoved() {}     // its transform or that of a parent changed
    virtual void OnDisable() {}
    virtual void OnDestroy() {} // also when the scene ends

    bool IsEnabled() const { return enabled; }
    // False: no Update, LateUpdate and OnGui.
    void SetEnabled(bool value) { enabled = value; }

    // Calls a method of this component once, after at least this game time. Several calls don't replace each
    // other. Only the end of the component or scene cancels them. After(1.0f, &PuzzleBoard::UnlockInput);
    template<class T> void After(float seconds, void (T::*method)()) {
        After(seconds, [self = static_cast<T*>(this), method] { (self->*method)(); });
    }
    void After(float seconds, std::function<void()> call);

    // Runs the coroutine at once until its first wait. It ends with this component, or when its object is
    // hidden.
    RunningCoroutine StartCoroutine(Coroutine routine);

    std::string Description() const override; // "PuzzleBoard on Board"
    const ClassTable& Class() const { return *classTable; }

private:
    friend class GameObject;
    friend class World;
    friend class Schedule;
    const ClassTable* classTable = nullptr;
    bool enabled = true;
    bool awake = false, shown = false, started = false;
    bool listed = false; // in the lists of components that are called every frame
};
