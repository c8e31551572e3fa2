// Sparks: copies of a prefab that fly out while an emitter is on. Also switches emitters on, and removes
// them.
#include "engine/base/clock.h"
#include "engine/base/random.h"
#include "engine/motion/tween.h"
#include "engine/objects/class_table.h"
#include "engine/objects/scene.h"

class ParticleEmitter : public Component {
public:
    Ref<Prefab> particle; // removes itself by its clip
    float perSecond = 30, reach = 70;
    bool emits = false;

    // True while the emitter is on or some of its sparks still exist.
    bool IsAlive() {
        std::erase_if(sparks, [](const Ref<GameObject>& spark) { return !spark; });
        return emits || !sparks.empty();
    }

    void Update() override {
        if (!emits) return;
        for (due += Time::FrameSeconds() * perSecond; due >= 1; --due) {
            const Vector3 place = gameObject->transform.Position();
            const Vector3 way = Quaternion::Euler(0, 0, Random::RangeFloat(0, 360)) * Vector3{reach, 0, 0};
            const Ref<GameObject> spark = Instantiate(particle, place);
            Tweens::MoveTo(spark, place + way * Random::Value(), 0.8f);
            sparks.Add(spark);
        }
    }

private:
    List<Ref<GameObject>> sparks;
    float due = 0;
};

// Switches two emitters on for three seconds.
class ParticleBurst : public Component {
public:
    Ref<ParticleEmitter> secondEmitter;

    void Start() override {
        Emit(true);
        After(3, [this] { Emit(false); });
    }

private:
    void Emit(bool on) {
        const Ref<ParticleEmitter> own = gameObject->GetComponent<ParticleEmitter>();
        if (own) own->emits = on;
        if (secondEmitter) secondEmitter->emits = on;
    }
};

// Removes or hides its object when the last spark is gone.
class ParticleAutoRemove : public Component {
public:
    bool deactivateOnly = false;

    void Start() override { After(Interval, &ParticleAutoRemove::Look); }

private:
    static constexpr float Interval = 0.5f;
    void Look() {
        if (gameObject->GetComponent<ParticleEmitter>()->IsAlive())
            After(Interval, &ParticleAutoRemove::Look);
        else if (deactivateOnly)
            gameObject->SetActive(false);
        else
            Destroy(Ref<GameObject>(gameObject));
    }
};

COMPONENT(ParticleEmitter)
    .field("particle", &ParticleEmitter::particle)
    .field("perSecond", &ParticleEmitter::perSecond)
    .field("reach", &ParticleEmitter::reach)
    .field("emits", &ParticleEmitter::emits);
COMPONENT(ParticleBurst).field("secondEmitter", &ParticleBurst::secondEmitter);
COMPONENT(ParticleAutoRemove).field("deactivateOnly", &ParticleAutoRemove::deactivateOnly);
