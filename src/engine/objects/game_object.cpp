/*
 * Keeps an object's state in step with the world's index, which knows active objects by name and
 * tag. RefreshActive() either marks a branch as active and wakes its components together, or hides
 * the branch and then sends OnDisable. Components come in through Put(); Attach() also wakes them
 * if the object is active. OnDisable and messages by name run in loops by index, because the
 * called code may add components.
 */
#include "engine/objects/game_object.h"

#include "engine/base/log.h"
#include "engine/objects/world.h"

std::string Component::Description() const {
    return (classTable ? classTable->Name() : "component") + " on " +
           (gameObject ? gameObject->Name() : "nothing");
}

void Component::After(float seconds, std::function<void()> call) {
    World::Calls().After(*this, seconds, std::move(call));
}

RunningCoroutine Component::StartCoroutine(Coroutine routine) {
    return World::Calls().Run(*this, std::move(routine));
}

void GameObject::SetName(const std::string& newName) {
    if (newName == name) return;
    // The index looks the object up by its present name, so it must leave before the change;
    // otherwise its pointer would stay under the old name.
    if (active) World::Index().Remove(this);
    name = newName;
    if (active) World::Index().Add(this);
}

void GameObject::SetTag(const std::string& newTag) {
    // Comes first because it throws for an unknown tag: the object then keeps its tag and its
    // place in the index.
    int number = Tags::Number(newTag);
    if (active) World::Index().Remove(this);
    tag = number;
    if (active) World::Index().Add(this);
}

void GameObject::SetLayer(int value) {
    if (value == layer) return;
    layer = value;
    // The component that draws the object needs to know its place and its layer.
    if (hearsMoves) {
        for (const auto& component : components) component->OnMoved();
    }
}

void GameObject::SetActive(bool value) {
    selfActive = value;
    RefreshActive();
}

void GameObject::RefreshActive() {
    bool wanted = selfActive && (!transform.parent || transform.parent->gameObject->active);
    if (wanted == active || leaving) return;
    if (!wanted) {
        Hide();
        return;
    }
    // The whole branch is marked and indexed before the first component wakes, so that one can
    // already find the others.
    std::vector<Component*> shown;
    MarkActive(shown);
    World::Wake(shown);
}

void GameObject::MarkActive(std::vector<Component*>& shown) {
    // A child that is hidden itself ends the descent, so what lies below it stays hidden whatever
    // its own state.
    if (!selfActive || active) return;
    active = true;
    World::Index().Add(this);
    for (const auto& component : components) shown.push_back(component.get());
    for (Transform* child : transform.children) child->gameObject->MarkActive(shown);
}

void GameObject::Hide() {
    std::vector<GameObject*> hidden = {this};
    for (std::size_t i = 0; i < hidden.size(); ++i) {
        hidden[i]->active = false;
        World::Index().Remove(hidden[i]);
        for (Transform* child : hidden[i]->transform.children) {
            if (child->gameObject->active) hidden.push_back(child->gameObject);
        }
    }
    for (GameObject* object : hidden) {
        for (std::size_t i = 0; i < object->components.size(); ++i) {
            Component& component = *object->components[i];
            if (!component.shown) continue;
            // Cleared before the call, so that hiding the object again from within OnDisable
            // doesn't send the message twice.
            component.shown = false;
            World::Guard([&] { return component.Description() + ".OnDisable"; },
                         [&] { component.OnDisable(); });
            World::Calls().StopCoroutines(component);
        }
    }
}

void GameObject::VisitComponents(bool hiddenToo, const std::function<void(Component&)>& visit) const {
    if (!hiddenToo && !active) return;
    for (const auto& component : components) {
        if (!component->IsDead()) visit(*component);
    }
    for (Transform* child : transform.children) child->gameObject->VisitComponents(hiddenToo, visit);
}

Component& GameObject::Put(std::unique_ptr<Component> component, const ClassTable& table) {
    component->gameObject = this;
    component->classTable = &table;
    hearsMoves = hearsMoves || table.Overridden().onMoved;
    components.push_back(std::move(component));
    return *components.back();
}

Ref<Component> GameObject::Attach(std::unique_ptr<Component> component, const ClassTable& table) {
    Component& added = Put(std::move(component), table);
    // A component of a hidden object waits: MarkActive() collects it when the object is shown.
    if (active) {
        std::vector<Component*> shown = {&added};
        World::Wake(shown);
    }
    return &added;
}

void GameObject::SendMessage(const std::string& method, const MessageValue& value, bool receiverRequired) {
    bool received = false;
    for (std::size_t i = 0; i < components.size(); ++i) {
        Component& component = *components[i];
        if (component.IsDead() || !component.Class().Answers(method)) continue;
        received = true;
        // The table gets the address of the complete object, which can differ from that of its
        // Component part if a class has several bases.
        World::Guard([&] { return component.Description() + "." + method; },
                     [&] { component.Class().Send(dynamic_cast<void*>(&component), method, value); });
    }
    if (!received && receiverRequired)
        Log::Error("'" + name + "' has no component that answers '" + method + "'");
}
