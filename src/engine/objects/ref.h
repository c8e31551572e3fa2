// Objects and safe references to them. A Ref to a destroyed object equals null from then on. Using a null Ref
// throws NullReference. Refs are small; copy and keep them anywhere.
#pragma once

#include "engine/base/failures.h"

#include <concepts>
#include <cstddef>
#include <cstdint>
#include <string>
#include <vector>

// Base of everything that a Ref can point to: game objects, components, assets.
class Object {
public:
    Object();
    Object(const Object&) = delete;
    Object& operator=(const Object&) = delete;
    virtual ~Object();

    // How the log names this object.
    virtual std::string Description() const { return "object"; }

    bool IsDead() const { return generations[slot] != generation; }

protected:
    // From now on each Ref to this object equals null. Its memory may be freed later.
    void Die();

private:
    friend class World;
    template<class> friend class Ref;

    // The generation of each slot. An object has one slot during its life, and its Refs remember the
    // generation.
    static inline std::vector<std::uint32_t> generations = {0};
    static inline std::vector<std::uint32_t> freeSlots;
    std::uint32_t slot;
    std::uint32_t generation;
};

template<class T> class Ref {
public:
    Ref() = default;
    Ref(std::nullptr_t) {}
    Ref(T* object) : pointer(object) {
        if (!object) return;
        const Object& identity = *object; // a class may have a field named slot
        slot = identity.slot;
        generation = identity.generation;
    }
    template<class Other>
    requires(!std::same_as<Other, T> && std::convertible_to<Other*, T*>) Ref(const Ref<Other>& other)
        : pointer(other.pointer), slot(other.slot), generation(other.generation) {}

    T* operator->() const { return &**this; }
    T& operator*() const {
        if (!Exists()) ThrowNullReference();
        return *pointer;
    }
    explicit operator bool() const { return Exists(); }
    // The plain pointer. Null: the object is gone. Never keep it.
    T* Try() const { return Exists() ? pointer : nullptr; }

    template<class Other> bool operator==(const Ref<Other>& other) const {
        return static_cast<const void*>(Identity()) == static_cast<const void*>(other.Identity());
    }
    bool operator==(std::nullptr_t) const { return !Exists(); }

private:
    template<class> friend class Ref;

    bool Exists() const { return pointer && Object::generations[slot] == generation; }
    // Two Refs are equal if they point to the same object, whatever their types.
    const std::uint32_t* Identity() const { return Exists() ? &Object::generations[slot] : nullptr; }

    T* pointer = nullptr;
    std::uint32_t slot = 0;
    std::uint32_t generation = 0;
};

// The same object with another type. Null: it has another one.
template<class T, class From> Ref<T> As(const Ref<From>& object) {
    return Ref<T>(dynamic_cast<T*>(object.Try()));
}
