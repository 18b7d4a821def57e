#include "engine/data/Log.h"
#include "engine/scene/Behaviour.h"
#include "engine/scene/World.h"

#include <gtest/gtest.h>

static void ExpectNear(const QVector3D& actual, const QVector3D& expected) {
    EXPECT_LT((actual - expected).length(), 1e-4f) << actual.x() << ", " << actual.y() << ", " << actual.z();
}

TEST(Node, FollowsItsParents) {
    World world;
    Node& arm = world.Root().AddChild("Arm");
    Node& hand = arm.AddChild("Hand");
    hand.SetLocalPosition({0, 0, 2});
    ExpectNear(hand.Position(), {0, 0, 2});

    arm.SetPosition({1, 0, 0});
    arm.SetRotation(QQuaternion::fromEulerAngles(0, 90, 0));  // turns ahead into right
    arm.SetLocalScale({3, 3, 3});
    ExpectNear(hand.Position(), {7, 0, 0});
    ExpectNear(hand.Forward(), {1, 0, 0});
    ExpectNear(hand.Right(), {0, 0, -1});

    hand.SetPosition({1, 3, 0});
    ExpectNear(hand.LocalPosition(), {0, 1, 0});
    hand.LookAt({1, 3, -5});
    ExpectNear(hand.Forward(), {0, 0, -1});
    ExpectNear(hand.Up(), {0, 1, 0});
}

TEST(Node, KeepsItsPlaceUnderANewParent) {
    World world;
    Node& item = world.Root().AddChild("Group").AddChild("Item");
    item.Place({1, 2, 3}, QQuaternion::fromEulerAngles(20, 30, 40));
    Node& drum = world.Root().AddChild("Drum");
    drum.Place({0, -37, -41}, QQuaternion::fromEulerAngles(75, 10, 0));
    drum.SetLocalScale({2, 2, 2});
    const QVector3D forward = item.Forward();

    item.SetParent(drum);
    EXPECT_EQ(item.Parent(), &drum);
    ExpectNear(item.Position(), {1, 2, 3});
    ExpectNear(item.Forward(), forward);
    ExpectNear(item.WorldPose().scale, {1, 1, 1});

    drum.SetParent(item);  // would cut both off from the world
    EXPECT_EQ(drum.Parent(), &world.Root());
}

TEST(Node, IsFoundByItsPath) {
    World world;
    Node& body = world.Root().AddChild("Drone").AddChild("Body");
    Node& light = body.AddChild("Light");
    body.SetActive(false);
    EXPECT_EQ(world.Root().Find("Drone/Body/Light"), &light);
    EXPECT_EQ(world.Root().Find("Drone/Light"), nullptr);
    EXPECT_EQ(world.Root().Find("Body"), nullptr);
}

namespace {
// Writes down what happens to it, and does what a test wants.
struct Probe : Behaviour {
    explicit Probe(QStringList& log, std::function<void()> action = {}) : m_Log(log), m_Action(std::move(action)) {}
    void OnStart() override { m_Log << GetNode().Name() + " starts"; }
    void OnUpdate(float) override {
        m_Log << GetNode().Name();
        if (m_Action) m_Action();
    }
    QStringList& m_Log;
    std::function<void()> m_Action;
};
}  // namespace

TEST(Node, UpdatesOnlyWhileItAndItsParentsAreActive) {
    World world;
    QStringList log;
    Node& group = world.Root().AddChild("Group");
    Node& first = group.AddChild("first");
    first.Add<Probe>(log);
    group.AddChild("second").Add<Probe>(log);
    first.SetActive(false);
    world.Update(0.1f);
    group.SetActive(false);
    first.SetActive(true);
    world.Update(0.1f);
    EXPECT_EQ(log, QStringList({"second starts", "second"}));
    EXPECT_EQ(group.GetAllInChildren<Probe>().size(), 0u);
    EXPECT_EQ(group.GetAllInChildren<Probe>(Node::Include::All).size(), 2u);

    group.SetActive(true);
    world.Update(0.1f);
    EXPECT_EQ(log.mid(2), QStringList({"first starts", "first", "second"}));
}

TEST(Node, MayDestroyItselfAndOthersFromItsUpdate) {
    World world;
    QStringList log;
    Node& group = world.Root().AddChild("group");
    Ref<Node> self = group.AddChild("self");
    Ref<Node> later = group.AddChild("later");
    Ref<Probe> child = later->AddChild("child").Add<Probe>(log);
    later->SetPosition({0, 5, 0});
    self->Add<Probe>(log, [&, node = self.Get(), other = later.Get()] {
        group.Destroy();
        EXPECT_FALSE(self);
        EXPECT_FALSE(later);
        EXPECT_FALSE(child);
        ExpectNear(other->Position(), {0, 5, 0});
        node->AddChild("late").Add<Probe>(log);
        node->Destroy();
        world.Root().AddChild("new").Add<Probe>(log);
    });
    later->Add<Probe>(log);
    world.Update(0.1f);
    EXPECT_EQ(log, QStringList({"child starts", "self starts", "later starts", "child", "self"}));

    log.clear();
    world.Update(0.1f);
    EXPECT_EQ(log, QStringList({"new starts", "new"}));
    EXPECT_EQ(world.Root().Children().size(), 1u);
}

TEST(Node, UpdatesAlsoAfterAFaultyOne) {
    World world;
    QStringList log;
    world.Root().AddChild("faulty").Add<Probe>(log, [] { throw std::runtime_error("no such row"); });
    world.Root().AddChild("sound").Add<Probe>(log);
    const LogCapture errors;
    world.Update(0.1f);
    EXPECT_EQ(log, QStringList({"faulty starts", "sound starts", "faulty", "sound"}));
    EXPECT_TRUE(errors.Contains(LogLevel::Error, "no such row"));
}
