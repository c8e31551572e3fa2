// An object in a scene: a name, a tag, a layer, a transform and components.
#pragma once

#include "engine/base/containers.h"
#include "engine/objects/component.h"
#include "engine/objects/message_value.h"
#include "engine/objects/transform.h"

#include <memory>
#include <string>
#include <vector>

class GameObject final : public Object {
public:
    Transform transform{this};

    const std::string& Name() const { return name; }
    void SetName(const std::string& name);
    int TagNumber() const { return tag; }
    std::uint64_t Age() const { return born; } // larger for objects created later
    void SetTag(const std::string& tag);       // must be in assets/project.yaml; otherwise throws
    int Layer() const { return layer; }
    void SetLayer(int value); // this object only

    // The object's own state; IsActive() is also false if one of its parents is hidden.
    bool IsSelfActive() const { return selfActive; }
    bool IsActive() const { return active; }
    void SetActive(bool value); // takes effect at once, and sends the messages

    // Searches by class or base class. Null: there is none.
    template<class T> Ref<T> GetComponent() const {
        for (const auto& component : components) {
            if (T* found = dynamic_cast<T*>(component.get()); found && !found->IsDead()) return found;
        }
        return nullptr;
    }
    // First the object's own components, then those of its children, depth first in their order. Without
    // hidden objects unless asked for.
    template<class T> List<Ref<T>> GetComponentsInChildren(bool hiddenToo = false) const {
        List<Ref<T>> all;
        VisitComponents(hiddenToo, [&](Component& component) {
            if (T* found = dynamic_cast<T*>(&component)) all.Add(found);
        });
        return all;
    }
    // Only the components of this object, in their order.
    List<Ref<Component>> GetComponentsOwn() const {
        List<Ref<Component>> all;
        for (const auto& component : components) all.Add(component.get());
        return all;
    }
    template<class T> Ref<T> AddComponent();

    // Calls the method with this name on all components that have it. If none has it, the log says so.
    void SendMessage(const std::string& method, const MessageValue& value = {}, bool receiverRequired = true);

    std::string Description() const override { return name; }

private:
    friend class World;
    friend class Transform;
    friend void KeepAcrossScenes(const Ref<GameObject>&);
    GameObject() = default;
    void VisitComponents(bool hiddenToo, const std::function<void(Component&)>& visit) const;
    // Adds the component without messages. Attach() also sends Awake.
    Component& Put(std::unique_ptr<Component> component, const ClassTable& table);
    Ref<Component> Attach(std::unique_ptr<Component> component, const ClassTable& table);
    // Call it when the state of the object or of a parent has changed. Shows or hides everything below, and
    // sends the messages.
    void RefreshActive();
    void MarkActive(std::vector<Component*>& shown);
    void Hide();

    std::string name;
    int tag = 0;
    int layer = 0;
    bool selfActive = true, active = false;
    bool hearsMoves = false; // a component overrides OnMoved
    bool keepAcrossScenes = false;
    bool leaving = false; // its last messages are running
    std::uint64_t born = 0;
    std::size_t place = 0; // in the world's list
    std::vector<std::unique_ptr<Component>> components;
};

#include "engine/objects/class_table.h"

template<class T> Ref<T> GameObject::AddComponent() {
    return As<T>(Attach(std::make_unique<T>(), ClassTable::Of<T>()));
}
