/*
 * Holds the node tree and flat lists of the components that frames, contacts, rays and the camera
 * search go through, so that none of them has to walk the tree. Enlist sorts components into the
 * lists by class. Update first drops and frees what was destroyed, then runs the behaviours; until
 * then the lists may still hold destroyed components, whose memory remains.
 */
#include "engine/scene/World.h"

#include "engine/frame/Guarded.h"
#include "engine/scene/Behaviour.h"
#include "engine/scene/Camera.h"
#include "engine/scene/Collider.h"
#include "engine/scene/Look.h"

#include <utility>

World::World() : m_Root(new Node(*this, nullptr, "World")) {}

World::~World() {
    m_Root->EndLife();  // before the first destructor runs: what refers to nodes must not reach half a tree
    m_Root.reset();
}

// The tests are independent, so a component that is of several of these classes enters several
// lists.
void World::Enlist(Component& component) {
    if (auto* behaviour = dynamic_cast<Behaviour*>(&component)) m_Behaviours.push_back(behaviour);
    if (auto* collider = dynamic_cast<Collider*>(&component)) m_Colliders.push_back(collider);
    if (auto* camera = dynamic_cast<Camera*>(&component)) m_Cameras.push_back(camera);
    if (auto* look = dynamic_cast<Look*>(&component)) m_Looks.push_back(look);
}

void World::FreeDestroyedNodes() {
    if (m_Graveyard.empty()) return;
    // Asks the components themselves, so the lists must be cleared before the graveyard is freed.
    const auto isGone = [](const Component* component) { return component->Life().expired(); };
    std::erase_if(m_Behaviours, isGone);
    std::erase_if(m_Colliders, isGone);
    std::erase_if(m_Cameras, isGone);
    std::erase_if(m_Looks, isGone);
    const auto destroyed = std::exchange(m_Graveyard, {});  // their destructors may destroy others
}

void World::Update(float deltaTime) {
    FreeDestroyedNodes();
    RunBehaviours(&Behaviour::OnUpdate, deltaTime);
}

void World::UpdateContacts() { m_Contacts.Update(m_Colliders); }

void World::LateUpdate(float deltaTime) { RunBehaviours(&Behaviour::OnLateUpdate, deltaTime); }

// By index, because they may add others; what is new or switched on meanwhile begins with the next step.
void World::RunBehaviours(void (Behaviour::*step)(float), float deltaTime) {
    // All active behaviours are started before the first one takes its step, so a step can count
    // on the others having had their start.
    const size_t count = m_Behaviours.size();
    for (size_t i = 0; i < count; ++i) {
        Behaviour& behaviour = *m_Behaviours[i];
        if (!behaviour.GetNode().ActiveInHierarchy() || behaviour.Started()) continue;
        Guarded(typeid(behaviour).name(), &Behaviour::EnsureStarted, behaviour);
    }
    for (size_t i = 0; i < count; ++i) {
        Behaviour& behaviour = *m_Behaviours[i];
        // Checked again because a start or an earlier step may have switched nodes on or off. If
        // the first behaviour activates the node of the third, that one isn't started yet and is
        // passed over here.
        if (!behaviour.GetNode().ActiveInHierarchy() || !behaviour.Started()) continue;
        Guarded(typeid(behaviour).name(), step, behaviour, deltaTime);
    }
}

std::optional<RayHit> World::CastRay(const Ray& ray, float length, const RayFilter& filter) const {
    // Enter needs a direction of length 1, which also makes `length` and the distances world
    // units. A null direction stays null and hits nothing.
    const Ray unitRay{ray.origin, ray.direction.normalized()};
    if (unitRay.direction.isNull()) return {};
    std::optional<RayHit> nearest;
    for (Collider* collider : m_Colliders) {
        const Shape* shape = collider->WorldShape();
        if (!shape || !filter.layers.Has(collider->GetNode().Layer())) continue;
        if (collider->Trigger() && !filter.triggers) continue;
        const auto entry = Enter(unitRay, *shape);
        // A hit exactly at `length` counts, and among equal distances the collider enlisted first
        // wins: with length 10 and entries at 7, 4 and 4, the first 4 is returned.
        if (!entry || entry->distance > length || (nearest && entry->distance >= nearest->distance)) continue;
        const QVector3D point = unitRay.origin + unitRay.direction * entry->distance;
        nearest = RayHit{&collider->GetNode(), collider, point, entry->normal, entry->distance};
    }
    return nearest;
}

Camera* World::MainCamera() const {
    // If several active cameras carry the tag, the one enlisted first is taken.
    for (Camera* camera : m_Cameras) {
        if (camera->GetNode().ActiveInHierarchy() && camera->GetNode().Tag() == "MainCamera") return camera;
    }
    return nullptr;
}
