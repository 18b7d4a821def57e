#pragma once
#include "engine/scene/Contacts.h"
#include "engine/scene/Layers.h"
#include "engine/scene/Node.h"
#include "engine/scene/Shape.h"

#include <optional>

class Behaviour;
class Camera;
class Look;

struct RayHit {
    Node* node;
    Collider* collider;
    QVector3D point;
    QVector3D normal;
    float distance;
};

struct RayFilter {
    LayerMask layers = LayerMask::All();
    bool triggers = true;
};

// A tree of nodes with all that decides a game: no window is needed to run it.
//
//     World world;
//     Node& drone = world.Root().AddChild("Drone");
//     drone.Add<Collider>(0.1f);
//     drone.SetPosition({0, 1, 0});
//     if (auto hit = world.CastRay({drone.Position(), {0, -1, 0}}, 500)) hit->node->SetActive(false);
class World {
public:
    World();
    ~World();
    Node& Root() { return *m_Root; }

    // A frame in three steps; what moves nodes from outside, such as tweens, does so before the contacts.
    void Update(float deltaTime);
    void UpdateContacts();
    void LateUpdate(float deltaTime);

    // What it hits first. The direction may have any length. No ray hits a collider that contains its origin.
    std::optional<RayHit> CastRay(const Ray& ray, float length, const RayFilter& filter = {}) const;

    Camera* MainCamera() const;                                  // the active one on a node with the tag "MainCamera"
    const std::vector<Look*>& Looks() const { return m_Looks; }  // those of inactive nodes, too

private:
    friend class Collider;
    friend class Node;
    void Enlist(Component& component);
    void Bury(std::unique_ptr<Node> node) { m_Graveyard.push_back(std::move(node)); }
    void FreeDestroyedNodes();
    void RunBehaviours(void (Behaviour::*step)(float), float deltaTime);

    std::vector<Behaviour*> m_Behaviours;
    std::vector<Collider*> m_Colliders;
    std::vector<Camera*> m_Cameras;
    std::vector<Look*> m_Looks;
    Contacts m_Contacts;
    std::vector<std::unique_ptr<Node>> m_Graveyard;
    std::unique_ptr<Node> m_Root;
};
