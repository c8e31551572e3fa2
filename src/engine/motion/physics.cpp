#include "engine/motion/physics.h"

#include "engine/base/clock.h"
#include "engine/base/random.h"
#include "engine/objects/game_object.h"
#include "engine/objects/world.h"
#include "engine/program/app.h"

#include <btBulletDynamicsCommon.h>

#include <algorithm>
#include <memory>

COMPONENT(RigidBody)
    .field("kinematic", &RigidBody::kinematic)
    .field("useGravity", &RigidBody::useGravity)
    .field("mass", &RigidBody::mass)
    .field("drag", &RigidBody::drag)
    .field("angularDrag", &RigidBody::angularDrag)
    .field("bounce", &RigidBody::bounce)
    .field("friction", &RigidBody::friction)
    .field("size", &RigidBody::size);

COMPONENT(DiceTray)
    .field("size", &DiceTray::size)
    .field("bounce", &DiceTray::bounce)
    .field("friction", &DiceTray::friction);

namespace {

// Short steps, so that fast dice don't pass through each other, and so that they move evenly with any frame
// rate.
constexpr float StepSeconds = 1.0f / 240;
// Below this speed in units per second nothing bounces, so that dice come to rest.
constexpr float RestingSpeed = 30;
// Below these speeds a body counts as lying still: units and radians per second.
constexpr float StillSpeed = 2, StillTurn = 0.1f;

constexpr Vector3 UsualGravity = {0, 0, 1000}; // away from the viewer
Vector3 gravity = UsualGravity;
[[maybe_unused]] const bool fallsAsUsual = App::AtStart([] { gravity = UsualGravity; });
std::vector<RigidBody*> shownBodies;
std::vector<DiceTray*> shownTrays;

btVector3 ToBullet(Vector3 v) {
    return {v.x, v.y, v.z};
}
btTransform ToBullet(const Transform& transform) {
    Quaternion turn = transform.Rotation();
    return btTransform(btQuaternion(turn.x, turn.y, turn.z, turn.w), ToBullet(transform.Position()));
}

// One of the 24 ways to put a cube in the same place. A push alone does not make a throw fair: from the same
// start most throws would end on the same sides.
Quaternion AnySideUp() {
    static constexpr Vector3 tops[] = {{0, 0, 0},   {90, 0, 0}, {180, 0, 0},
                                       {270, 0, 0}, {0, 0, 90}, {0, 0, 270}};
    const float quarter = static_cast<float>(Random::Range(0, 4));
    return Quaternion::Euler(tops[Random::Range(0, 6)]) * Quaternion::Euler(0, 90.0f * quarter, 0);
}

} // namespace

// Simulates dice from the moment when one is released until all are held again.
class PhysicsWorld {
public:
    PhysicsWorld() : configuration(SmallPools()) {
        // A die that lies on a side touches with four corners at once.
        configuration.setPlaneConvexMultipointIterations(4, 4);
        world.getSolverInfo().m_restitutionVelocityThreshold = RestingSpeed;
    }
    ~PhysicsWorld() {
        for (Flying& die : flying) world.removeRigidBody(die.body.get());
        for (Side& side : sides) world.removeCollisionObject(side.object.get());
    }

    void Run(float seconds) {
        MatchTrays();
        MatchBodies();
        for (time += seconds; time >= StepSeconds; time -= StepSeconds) world.stepSimulation(StepSeconds, 0);
        for (Flying& die : flying) {
            const btTransform& place = die.body->getWorldTransform();
            const btVector3& origin = place.getOrigin();
            btQuaternion turn = place.getRotation();
            Transform& transform = die.component->gameObject->transform;
            transform.SetPosition({origin.x(), origin.y(), origin.z()});
            transform.SetRotation({turn.x(), turn.y(), turn.z(), turn.w()});
            die.shownPosition = transform.Position();
            die.shownRotation = transform.Rotation();
            const bool still = die.body->getLinearVelocity().length() < StillSpeed &&
                               die.body->getAngularVelocity().length() < StillTurn;
            die.component->stillFor = still ? die.component->stillFor + seconds : 0;
        }
    }

private:
    static btDefaultCollisionConstructionInfo SmallPools() {
        btDefaultCollisionConstructionInfo info;
        info.m_defaultMaxPersistentManifoldPoolSize = info.m_defaultMaxCollisionAlgorithmPoolSize = 64;
        return info;
    }

    struct Flying {
        RigidBody* component;
        std::unique_ptr<btCollisionShape> shape;
        std::unique_ptr<btRigidBody> body;
        Vector3 shownPosition;
        Quaternion shownRotation;
        bool thrown = false;
    };
    struct Side {
        DiceTray* tray;
        std::unique_ptr<btCollisionShape> shape;
        std::unique_ptr<btCollisionObject> object;
    };

    void MatchBodies() {
        std::erase_if(flying, [&](Flying& die) {
            bool held = std::ranges::count(shownBodies, die.component) == 0 || die.component->kinematic;
            if (held) world.removeRigidBody(die.body.get());
            return held;
        });
        for (RigidBody* component : shownBodies) {
            if (!component->kinematic) Prepare(*component);
            component->pendingImpulse = component->pendingTorque = {};
        }
    }

    void Prepare(RigidBody& component) {
        const Transform& transform = component.gameObject->transform;
        auto found = std::ranges::find(flying, &component, &Flying::component);
        if (found == flying.end()) {
            auto shape =
                std::make_unique<btBoxShape>(ToBullet(Scaled(component.size, transform.Scale()) / 2));
            auto body = std::make_unique<btRigidBody>(component.mass, nullptr, shape.get());
            body->setActivationState(DISABLE_DEACTIVATION);
            world.addRigidBody(body.get());
            flying.push_back({&component, std::move(shape), std::move(body), {}, {0, 0, 0, 0}, false});
            found = flying.end() - 1;
        }
        btRigidBody& body = *found->body;
        if (!found->thrown && component.pendingTorque != Vector3()) {
            found->thrown = true;
            component.gameObject->transform.SetLocalRotation(transform.LocalRotation() * AnySideUp());
        }
        if (found->shownPosition != transform.Position() || found->shownRotation != transform.Rotation()) {
            body.setWorldTransform(ToBullet(transform));
        }
        btVector3 inertia;
        body.getCollisionShape()->calculateLocalInertia(component.mass, inertia);
        body.setMassProps(component.mass, inertia);
        body.updateInertiaTensor();
        body.setDamping(component.drag, component.angularDrag);
        body.setRestitution(component.bounce);
        body.setFriction(component.friction);
        body.setGravity(component.useGravity ? ToBullet(gravity) : btVector3(0, 0, 0));
        body.applyCentralImpulse(ToBullet(component.pendingImpulse));
        body.applyTorqueImpulse(ToBullet(component.pendingTorque));
    }

    void MatchTrays() {
        std::erase_if(sides, [&](Side& side) {
            bool gone = std::ranges::count(shownTrays, side.tray) == 0;
            if (gone) world.removeCollisionObject(side.object.get());
            return gone;
        });
        for (DiceTray* tray : shownTrays) {
            if (std::ranges::count(sides, tray, &Side::tray) == 0) AddSides(*tray);
        }
        for (Side& side : sides) side.object->setWorldTransform(ToBullet(side.tray->gameObject->transform));
    }

    // Each side is an endless plane, so that even a die that starts outside is pushed inside.
    void AddSides(DiceTray& tray) {
        btVector3 half = ToBullet(Scaled(tray.size, tray.gameObject->transform.Scale()) / 2);
        for (int axis = 0; axis < 3; ++axis) {
            for (float inwards : {1.0f, -1.0f}) {
                btVector3 normal(0, 0, 0);
                normal[axis] = inwards;
                auto shape = std::make_unique<btStaticPlaneShape>(normal, -half[axis]);
                auto object = std::make_unique<btCollisionObject>();
                object->setCollisionShape(shape.get());
                object->setRestitution(tray.bounce);
                object->setFriction(tray.friction);
                world.addCollisionObject(object.get(), btBroadphaseProxy::StaticFilter,
                                         btBroadphaseProxy::AllFilter ^ btBroadphaseProxy::StaticFilter);
                sides.push_back({&tray, std::move(shape), std::move(object)});
            }
        }
    }

    btDefaultCollisionConfiguration configuration;
    btCollisionDispatcher dispatcher{&configuration};
    btDbvtBroadphase broadphase;
    btSequentialImpulseConstraintSolver solver;
    btDiscreteDynamicsWorld world{&dispatcher, &broadphase, &solver, &configuration};
    std::vector<Flying> flying;
    std::vector<Side> sides;
    float time = 0; // not simulated yet
};

namespace {

std::unique_ptr<PhysicsWorld> current;

void Run() {
    if (std::ranges::all_of(shownBodies, &RigidBody::kinematic)) {
        current = nullptr;
        return;
    }
    // Each throw gets a new world, so that the throw before has no effect on it.
    if (!current) current = std::make_unique<PhysicsWorld>();
    current->Run(Time::FrameSeconds());
}
[[maybe_unused]] const bool runs = (World::AddStep(World::Step::Physics, Run), true);

} // namespace

void Physics::SetGravity(Vector3 value) {
    gravity = value;
}

int Physics::SideSeen(const Transform& die) {
    static constexpr Vector3 outward[] = {{0, -1, 0}, {0, 1, 0},  {-1, 0, 0},
                                          {1, 0, 0},  {0, 0, -1}, {0, 0, 1}};
    const auto nearness = [&](const Vector3& side) { return (die.Rotation() * side).z; };
    return static_cast<int>(std::ranges::min_element(outward, {}, nearness) - outward) + 1;
}

Vector3 Physics::AnglesToShow(int side) {
    static constexpr Vector3 angles[] = {{90, 0, 0}, {-90, 0, 0}, {0, -90, 0},
                                         {0, 90, 0}, {0, 0, 0},   {0, 180, 0}};
    return angles[side - 1];
}

void RigidBody::AddImpulse(Vector3 impulse) {
    if (!kinematic) pendingImpulse += impulse;
}
void RigidBody::AddTorqueImpulse(Vector3 impulse) {
    if (!kinematic) pendingTorque += impulse;
}

void RigidBody::OnEnable() {
    shownBodies.push_back(this);
    stillFor = 0;
}
void RigidBody::OnDisable() {
    std::erase(shownBodies, this);
}
void DiceTray::OnEnable() {
    shownTrays.push_back(this);
}
void DiceTray::OnDisable() {
    std::erase(shownTrays, this);
}
