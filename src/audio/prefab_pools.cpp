/*
 * Hands out objects from a pool kept for each prefab and takes them back. Instantiate wakes a
 * resting copy, or creates one that joins the pool as long as there is room; further copies stand
 * outside the pool. Destroy puts pooled objects to rest and deletes the others, telling them apart
 * by the `pool` pointer that only Create sets.
 */
#include "audio/prefab_pools.h"

#include "engine/base/log.h"

#include <algorithm>
#include <map>

COMPONENT(PoolMember)
    .field("maxPoolSize", &PoolMember::maxPoolSize)
    .field("preloadCount", &PoolMember::preloadCount)
    .field("keepAcrossScenes", &PoolMember::keepAcrossScenes);

namespace {

// Pool members end with their scene. Pools exist until the program ends.
std::vector<Ref<PoolMember>>& PoolOf(const Prefab& prefab) {
    static std::map<const Prefab*, std::vector<Ref<PoolMember>>> pools;
    auto& pool = pools[&prefab];
    std::erase(pool, nullptr);
    return pool;
}

} // namespace

bool PrefabPools::IsPooled(const Prefab& prefab) {
    const auto& parts = prefab.plan.components;
    return std::any_of(parts.begin(), parts.end(),
                       [](const auto& part) { return part.table == &ClassTable::Of<PoolMember>(); });
}

Ref<GameObject> PrefabPools::Instantiate(const Ref<Prefab>& prefab, Vector3 position) {
    if (!prefab || !IsPooled(*prefab)) return ::Instantiate(prefab, position);
    auto& pool = PoolOf(*prefab);
    for (const Ref<PoolMember>& member : pool) {
        if (!member->resting) continue;
        GameObject& object = *member->gameObject;
        object.transform.SetPosition(position);
        object.transform.SetRotation({});
        object.transform.SetLocalScale(prefab->plan.scale);
        object.SetName(prefab->plan.name);
        // This and the count change before the object becomes active, so that during OnEnable
        // older PooledHandles already give null.
        member->resting = false;
        ++member->usageCount;
        object.SetActive(true);
        return &object;
    }
    // Copies in use count as well. An empty pool is never full, so one copy is pooled whatever the
    // limit.
    bool full = !pool.empty() && static_cast<int>(pool.size()) >= pool.front()->maxPoolSize;
    return full ? InstantiateUnpooled(prefab, position) : Create(prefab, position)->gameObject;
}

Ref<PoolMember> PrefabPools::Create(const Ref<Prefab>& prefab, Vector3 position) {
    Ref<GameObject> object = ::Instantiate(prefab, position);
    auto member = object->GetComponent<PoolMember>();
    member->pool = prefab.Try();
    ++member->usageCount;
    if (member->keepAcrossScenes) KeepAcrossScenes(object);
    PoolOf(*prefab).push_back(member);
    return member;
}

Ref<GameObject> PrefabPools::InstantiateUnpooled(const Ref<Prefab>& prefab, Vector3 position) {
    Ref<GameObject> object = ::Instantiate(prefab, position);
    auto member = object ? object->GetComponent<PoolMember>() : Ref<PoolMember>();
    if (member && member->keepAcrossScenes) KeepAcrossScenes(object);
    return object;
}

void PrefabPools::Destroy(const Ref<GameObject>& object) {
    if (!object) return;
    auto own = object->GetComponent<PoolMember>();
    // Pooled objects below go back first. Rest detaches them; otherwise deleting this object would
    // take them along.
    for (const Ref<PoolMember>& member : object->GetComponentsInChildren<PoolMember>(true)) {
        if (member->pool && !member->resting) Rest(*member);
    }
    if (!own || !own->pool) ::Destroy(object);
}

void PrefabPools::Rest(PoolMember& member) {
    GameObject& object = *member.gameObject;
    // Set before OnDisable runs, so that a second Destroy of this object from there changes
    // nothing about it.
    member.resting = true;
    object.transform.SetParent(Ref<Transform>());
    object.SetActive(false);
    object.SetName("resting " + member.pool->plan.name);
}

void PrefabPools::Preload(const Ref<Prefab>& prefab) {
    if (!prefab || !IsPooled(*prefab)) {
        Log::Warning("Only a prefab with a PoolMember can be preloaded.");
        return;
    }
    // The prefab says how many copies to prepare.
    if (PoolOf(*prefab).empty()) Rest(*Create(prefab, {}));
    // An empty pool gets its first copy just so that this number can be read, and keeps it even if
    // the number is 0. With 2 copies in the pool and 5 wanted, 3 more follow.
    int wanted = PoolOf(*prefab).front()->preloadCount;
    while (static_cast<int>(PoolOf(*prefab).size()) < wanted) Rest(*Create(prefab, {}));
}
