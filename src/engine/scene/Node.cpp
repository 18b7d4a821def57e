/*
 * Keeps a tree in which each node owns its children, and works out from it where nodes stand and
 * whether they are active. Local poses are what is stored; world poses are computed from the
 * parent's and kept until something at or above the node moves. Activity is passed down the tree
 * as soon as it changes. A destroyed node loses its life token together with all nodes below it,
 * and the world takes it over.
 */
#include "engine/scene/Node.h"

#include "engine/scene/Collider.h"
#include "engine/scene/World.h"

#include <algorithm>

// By axis; what was shrunk to nothing stays there.
static QVector3D Divide(const QVector3D& a, const QVector3D& b) {
    QVector3D result;
    // (6, 4, 0) by (2, 0, 1) gives (3, 0, 0).
    for (int i = 0; i < 3; ++i) result[i] = b[i] != 0 ? a[i] / b[i] : 0;
    return result;
}

Node::Node(World& world, Node* parent, const QString& name) : m_World(world), m_Parent(parent), m_Name(name) {
    const bool parentIsGone = parent && !parent->m_Life;
    // A child made under a destroyed parent gets no life, and so can't become active.
    if (!parentIsGone) m_Life = std::make_shared<char>();
    UpdateActiveInHierarchy();
}

Node::~Node() = default;

void Node::SetLayerOfTree(int layer) {
    m_Layer = layer;
    for (const auto& child : m_Children) child->SetLayerOfTree(layer);
}

void Node::SetActive(bool active) {
    m_Active = active;
    UpdateActiveInHierarchy();
}

// Components that are told may change the tree and flags again: each step therefore looks at the state as it is.
void Node::UpdateActiveInHierarchy() {
    const bool active = m_Life && m_Active && (!m_Parent || m_Parent->m_ActiveInHierarchy);
    if (active == m_ActiveInHierarchy) return;
    m_ActiveInHierarchy = active;
    // By index, because a component that is told may attach another and move the vector's storage.
    // The children below are walked in a copied list for the same reason.
    for (size_t i = 0; i < m_Components.size(); ++i) m_Components[i]->OnActiveChanged(active);
    for (Node* child : Children()) child->UpdateActiveInHierarchy();
}

std::vector<Node*> Node::Children() const {
    std::vector<Node*> result;
    for (const auto& child : m_Children) result.push_back(child.get());
    return result;
}

Node& Node::AddChild(const QString& name) {
    m_Children.push_back(std::unique_ptr<Node>(new Node(m_World, this, name)));
    return *m_Children.back();
}

Node* Node::Find(const QString& path) const {
    const qsizetype slash = path.indexOf('/');
    // "Arm/Hand" looks for "Arm" here and for "Hand" below it. Without a slash the index is -1,
    // for which left() gives the whole text.
    const QString name = path.left(slash);
    for (const auto& child : m_Children) {
        if (child->m_Name != name) continue;
        // The first child of that name decides; later ones of the same name aren't searched when
        // the rest of the path isn't found.
        return slash < 0 ? child.get() : child->Find(path.mid(slash + 1));
    }
    return nullptr;
}

bool Node::IsBelow(const Node& node) const { return m_Parent && (m_Parent == &node || m_Parent->IsBelow(node)); }

void Node::SetParent(Node& parent) {
    // The root stays where it is, and no node can go below itself, which would cut a ring off from
    // the tree.
    if (!m_Parent || &parent == m_Parent || &parent == this || parent.IsBelow(*this)) return;
    if (!m_Life || !parent.m_Life) return;
    const Pose pose = WorldPose();
    std::unique_ptr<Node> self = TakeFromParent();
    m_Parent = &parent;
    parent.m_Children.push_back(std::move(self));
    // A world scale of 2 below a parent of scale 4 becomes 0.5. Writing it directly is enough,
    // since SetRotation marks the pose as changed right after.
    m_Local.scale = Divide(pose.scale, parent.WorldPose().scale);
    SetRotation(pose.rotation);
    SetPosition(pose.position);
    UpdateActiveInHierarchy();
}

std::unique_ptr<Node> Node::TakeFromParent() {
    auto& siblings = m_Parent->m_Children;
    const auto place = std::ranges::find_if(siblings, [this](const auto& sibling) { return sibling.get() == this; });
    // Ownership is moved out before the empty place is erased; erasing first would delete this
    // node.
    std::unique_ptr<Node> self = std::move(*place);
    siblings.erase(place);
    m_Parent = nullptr;
    return self;
}

void Node::Destroy() {
    if (!m_Parent) return;  // gone already, or the root, which goes with its world
    m_Local = WorldPose();  // whoever hears of the end may still ask where it was
    // The node must outlive this call, since the next two steps still run on it.
    m_World.Bury(TakeFromParent());
    // Life ends before activity is worked out, so that the node turns inactive and its components
    // hear of it.
    EndLife();
    UpdateActiveInHierarchy();
}

void Node::EndLife() {
    m_Life.reset();
    for (const auto& child : m_Children) child->EndLife();
}

void Node::Attach(std::unique_ptr<Component> component) {
    // Set first, so that the world is given a component that already knows its node.
    component->m_Node = this;
    m_Components.push_back(std::move(component));
    m_World.Enlist(*m_Components.back());
}

void Node::UpdateWorldPose() const {
    m_WorldPose = m_Local;
    if (m_Parent) {
        const Pose& parent = m_Parent->WorldPose();
        // A parent at x 10 with scale 2 puts a local x of 3 at 16.
        m_WorldPose.position = m_Parent->ToWorld(m_Local.position);
        m_WorldPose.rotation = parent.rotation * m_Local.rotation;
        m_WorldPose.scale = parent.scale * m_Local.scale;
    }
    m_WorldPoseKnown = true;
    ++m_PoseRevision;
}

void Node::PoseChanged() {
    // Computing a pose asks the parent for its own first, so a known pose implies known ones
    // above. This also makes several moves in a row cheap: only the first walks the tree.
    if (!m_WorldPoseKnown) return;  // then it isn't known for any node below, either
    m_WorldPoseKnown = false;
    for (const auto& child : m_Children) child->PoseChanged();
}

void Node::SetPosition(const QVector3D& position) {
    SetLocalPosition(m_Parent ? m_Parent->ToLocal(position) : position);
}

void Node::SetRotation(const QQuaternion& rotation) {
    SetLocalRotation(m_Parent ? m_Parent->Rotation().conjugated() * rotation : rotation);
}

void Node::SetLocalPosition(const QVector3D& position) {
    m_Local.position = position;
    PoseChanged();
}

void Node::SetLocalRotation(const QQuaternion& rotation) {
    // Kept at unit length, since the conjugate is used as the inverse elsewhere.
    m_Local.rotation = rotation.normalized();
    PoseChanged();
}

void Node::SetLocalScale(const QVector3D& scale) {
    m_Local.scale = scale;
    PoseChanged();
}

void Node::Place(const QVector3D& position, const QQuaternion& rotation) {
    SetPosition(position);
    SetRotation(rotation);
    // A placed node has jumped: without this, contacts would sweep its colliders from the old
    // place to the new one.
    for (Collider* collider : GetAllInChildren<Collider>()) collider->ForgetWay();
}

void Node::LookAt(const QVector3D& point, const QVector3D& up) {
    const QVector3D direction = (point - Position()).normalized();
    // A point at the node's own position gives no direction, and the rotation stays.
    if (!direction.isNull()) SetRotation(QQuaternion::fromDirection(direction, up));
}

QVector3D Node::ToWorld(const QVector3D& localPoint) const {
    const Pose& pose = WorldPose();
    return pose.position + pose.rotation.rotatedVector(pose.scale * localPoint);
}

QVector3D Node::ToLocal(const QVector3D& worldPoint) const {
    const Pose& pose = WorldPose();
    // Undoes ToWorld in reverse order: move, rotation, scale. With the parent at 10 and scale 2,
    // 16 gives 3 again.
    return Divide(pose.rotation.conjugated().rotatedVector(worldPoint - pose.position), pose.scale);
}
