// Reuses objects that are needed again and again, such as sounds. Between two uses they wait in a pool. Their
// components receive OnDisable and OnEnable. Only prefabs with a PoolMember take part.
#pragma once

#include "engine/objects/scene.h"

class PoolMember : public Component {
public:
    int maxPoolSize = 10; // of each prefab; further copies are not reused
    int preloadCount = 0; // copies that Preload keeps ready
    bool keepAcrossScenes = false;

    int UsageCount() const { return usageCount; } // how often it was handed out
    bool IsResting() const { return resting; }

private:
    friend class PrefabPools;
    const Prefab* pool = nullptr;
    int usageCount = 0;
    bool resting = false;
};

class PrefabPools {
public:
    static Ref<GameObject> Instantiate(const Ref<Prefab>& prefab, Vector3 position = {});
    static Ref<GameObject> InstantiateUnpooled(const Ref<Prefab>& prefab, Vector3 position = {});
    // Returns the object to its pool, or destroys it if it has none. Pooled objects below it return to their
    // own pools.
    static void Destroy(const Ref<GameObject>& object);
    static void Preload(const Ref<Prefab>& prefab);
    static bool IsPooled(const Prefab& prefab);

private:
    static Ref<PoolMember> Create(const Ref<Prefab>& prefab, Vector3 position);
    static void Rest(PoolMember& member);
};

// A reference to a pooled component. It becomes null when its object goes back into the pool, and stays null
// when the object is used again.
template<class T> class PooledHandle {
public:
    PooledHandle() = default;
    PooledHandle(const Ref<T>& target) : target(target) {
        if (target) member = target->gameObject->template GetComponent<PoolMember>();
        if (member) usageAtSet = member->UsageCount();
    }
    Ref<T> Get() const {
        bool recycled = member && (member->IsResting() || member->UsageCount() != usageAtSet);
        return recycled ? Ref<T>() : target;
    }

private:
    Ref<T> target;
    Ref<PoolMember> member;
    int usageAtSet = 0;
};
