#pragma once
#include "engine/scene/Component.h"
#include "engine/scene/Ref.h"

#include <QQuaternion>
#include <QString>
#include <QVector3D>
#include <vector>

class World;

struct Pose {
    QVector3D position;
    QQuaternion rotation;
    QVector3D scale{1, 1, 1};
};

// A thing in a world, or a group of things: it stands somewhere, carries components, and takes its children along.
// Worlds are left-handed: x right, y up, z ahead. Below a node whose scale differs by axis nothing should be turned.
class Node {
public:
    ~Node();
    Node(const Node&) = delete;
    Node& operator=(const Node&) = delete;

    World& GetWorld() const { return m_World; }
    std::weak_ptr<const void> Life() const { return m_Life; }  // ends with Destroy

    const QString& Name() const { return m_Name; }
    void SetName(const QString& name) { m_Name = name; }
    const QString& Tag() const { return m_Tag; }
    void SetTag(const QString& tag) { m_Tag = tag; }
    int Layer() const { return m_Layer; }
    void SetLayer(int layer) { m_Layer = layer; }
    void SetLayerOfTree(int layer);  // of this node and all below it

    bool Active() const { return m_Active; }  // its own flag: below an inactive node it still is not there
    void SetActive(bool active);
    bool ActiveInHierarchy() const { return m_ActiveInHierarchy; }

    Node* Parent() const { return m_Parent; }
    std::vector<Node*> Children() const;
    Node& AddChild(const QString& name);
    Node* Find(const QString& path) const;  // "Body/Light"; finds inactive nodes, too
    bool IsBelow(const Node& node) const;
    void SetParent(Node& parent);  // keeps its place in the world

    // Takes the node and all below it out of the world at once. Their memory stays until the next update, so that a
    // node may destroy itself or its caller.
    void Destroy();

    QVector3D Position() const { return WorldPose().position; }
    void SetPosition(const QVector3D& position);
    QQuaternion Rotation() const { return WorldPose().rotation; }
    void SetRotation(const QQuaternion& rotation);
    const Pose& WorldPose() const {
        if (!m_WorldPoseKnown) UpdateWorldPose();
        return m_WorldPose;
    }
    quint32 PoseRevision() const { return m_PoseRevision; }  // differs when WorldPose has changed

    QVector3D LocalPosition() const { return m_Local.position; }
    void SetLocalPosition(const QVector3D& position);
    QQuaternion LocalRotation() const { return m_Local.rotation; }
    void SetLocalRotation(const QQuaternion& rotation);
    QVector3D LocalScale() const { return m_Local.scale; }
    void SetLocalScale(const QVector3D& scale);

    // Puts the node somewhere else without passing what lies between: it touches nothing on the way.
    void Place(const QVector3D& position, const QQuaternion& rotation);

    QVector3D Right() const { return Rotation().rotatedVector({1, 0, 0}); }
    QVector3D Up() const { return Rotation().rotatedVector({0, 1, 0}); }
    QVector3D Forward() const { return Rotation().rotatedVector({0, 0, 1}); }
    void LookAt(const QVector3D& point, const QVector3D& up = {0, 1, 0});
    QVector3D ToWorld(const QVector3D& localPoint) const;
    QVector3D ToLocal(const QVector3D& worldPoint) const;

    template <class T, class... Arguments>
    T& Add(Arguments&&... arguments);
    // The first component of this class or of one derived from it; none if there is none.
    template <class T>
    T* Get() const;
    template <class T>
    std::vector<T*> GetAll() const;
    template <class T>
    T* GetInParents() const;  // this node first, then upwards
    template <class T>
    T* GetInChildren() const;  // this node first, then below, depth first, inactive ones included
    enum class Include { Active, All };
    template <class T>
    std::vector<T*> GetAllInChildren(Include include = Include::Active) const;

private:
    friend class World;
    Node(World& world, Node* parent, const QString& name);
    void Attach(std::unique_ptr<Component> component);
    std::unique_ptr<Node> TakeFromParent();
    void EndLife();
    void UpdateActiveInHierarchy();
    void PoseChanged();
    void UpdateWorldPose() const;

    World& m_World;
    Node* m_Parent;
    std::shared_ptr<const void> m_Life;
    QString m_Name;
    QString m_Tag;
    int m_Layer = 0;
    bool m_Active = true;
    bool m_ActiveInHierarchy = false;

    Pose m_Local;
    mutable Pose m_WorldPose;
    mutable bool m_WorldPoseKnown = false;
    mutable quint32 m_PoseRevision = 0;

    std::vector<std::unique_ptr<Component>> m_Components;
    std::vector<std::unique_ptr<Node>> m_Children;
};

template <class T, class... Arguments>
T& Node::Add(Arguments&&... arguments) {
    auto component = std::make_unique<T>(std::forward<Arguments>(arguments)...);
    T& result = *component;
    Attach(std::move(component));
    return result;
}

template <class T>
T* Node::Get() const {
    for (const auto& component : m_Components) {
        if (auto* result = dynamic_cast<T*>(component.get())) return result;
    }
    return nullptr;
}

template <class T>
std::vector<T*> Node::GetAll() const {
    std::vector<T*> result;
    for (const auto& component : m_Components) {
        if (auto* match = dynamic_cast<T*>(component.get())) result.push_back(match);
    }
    return result;
}

template <class T>
T* Node::GetInParents() const {
    for (const Node* node = this; node; node = node->m_Parent) {
        if (T* result = node->Get<T>()) return result;
    }
    return nullptr;
}

template <class T>
T* Node::GetInChildren() const {
    if (T* result = Get<T>()) return result;
    for (const auto& child : m_Children) {
        if (T* result = child->GetInChildren<T>()) return result;
    }
    return nullptr;
}

template <class T>
std::vector<T*> Node::GetAllInChildren(Include include) const {
    if (include == Include::Active && !m_ActiveInHierarchy) return {};
    std::vector<T*> result = GetAll<T>();
    for (const auto& child : m_Children) {
        const std::vector<T*> below = child->GetAllInChildren<T>(include);
        result.insert(result.end(), below.begin(), below.end());
    }
    return result;
}
