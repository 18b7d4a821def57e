#include "engine/scene/Behaviour.h"
#include "engine/scene/Collider.h"
#include "engine/scene/World.h"

#include <gtest/gtest.h>
#include <functional>

namespace {
// Writes down what touches its node, and does what a test wants.
struct Watcher : Behaviour {
    explicit Watcher(QStringList& log, std::function<void(Node&)> onEnter = {}) : m_Log(log), m_OnEnter(onEnter) {}
    void OnContactEnter(Collider& other) override {
        Write("meets", other);
        if (m_OnEnter) m_OnEnter(other.GetNode());
    }
    void OnContactStay(Collider& other) override { Write("keeps", other); }
    void OnContactExit(Collider& other) override { Write("leaves", other); }
    void Write(const QString& verb, Collider& other) {
        m_Log << GetNode().Name() + " " + verb + " " + other.GetNode().Name();
    }
    QStringList& m_Log;
    std::function<void(Node&)> m_OnEnter;
};

// A trigger as thin as paper across the way of a small ball that starts a metre before it.
class ContactsTest : public testing::Test {
protected:
    Node& AddBall(const QString& name, const QVector3D& position) {
        Node& ball = m_World.Root().AddChild(name);
        ball.Add<Collider>(0.05f);
        ball.SetPosition(position);
        return ball;
    }
    QStringList Update() {
        m_Log.clear();
        m_World.UpdateContacts();
        return m_Log;
    }

    ContactsTest() {
        m_Gate.Add<Collider>(QVector3D(1, 1, 0.001f)).SetTrigger(true);
        m_Gate.Add<Watcher>(m_Log);
        EXPECT_EQ(Update(), QStringList());
    }
    World m_World;
    QStringList m_Log;
    Node& m_Gate = m_World.Root().AddChild("gate");
    Node& m_Ball = AddBall("ball", {0, 0, -1});
};
}  // namespace

TEST_F(ContactsTest, BeginGoOnAndEnd) {
    m_Ball.Add<Watcher>(m_Log);
    m_Ball.SetPosition({0, 0, 0.02f});
    EXPECT_EQ(Update(), QStringList({"gate meets ball", "ball meets gate"}));
    EXPECT_EQ(Update(), QStringList({"gate keeps ball", "ball keeps gate"}));
    m_Ball.SetPosition({0, 0, 0.2f});
    EXPECT_EQ(Update(), QStringList({"gate leaves ball", "ball leaves gate"}));
    EXPECT_EQ(Update(), QStringList());
}

TEST_F(ContactsTest, NeedATrigger) {
    m_Gate.Get<Collider>()->SetTrigger(false);
    m_Ball.SetPosition({});
    EXPECT_EQ(Update(), QStringList());
    m_Ball.Get<Collider>()->SetTrigger(true);
    EXPECT_EQ(Update(), QStringList("gate meets ball"));
}

TEST_F(ContactsTest, AreNotJumpedOver) {
    m_Ball.SetPosition({0, 0, 9});
    EXPECT_EQ(Update(), QStringList("gate meets ball"));
    EXPECT_EQ(Update(), QStringList("gate leaves ball"));

    m_Ball.SetPosition({8, 0, -9});  // past the gate
    EXPECT_EQ(Update(), QStringList());
    m_Ball.SetPosition({0, 0, -1});
    Update();
    m_Ball.SetPosition({0, 0, 1});  // both are on their way, side by side
    m_Gate.SetPosition({0, 0, 2});
    EXPECT_EQ(Update(), QStringList());
}

TEST_F(ContactsTest, IgnoreTheWayOfWhatWasPlaced) {
    const std::vector<std::pair<const char*, std::function<void()>>> jumps{
        {"placed",
         [&] {
             m_Ball.Place({0, 0, 1}, {});
         }},
        {"placed with its parent",
         [&] {
             Node& group = m_World.Root().AddChild("group");
             m_Ball.SetParent(group);
             group.Place({0, 0, 2}, {});
         }},
        {"shown elsewhere",
         [&] {
             m_Ball.SetActive(false);
             m_Ball.SetPosition({0, 0, 1});
             m_Ball.SetActive(true);
         }},
        {"switched on elsewhere",
         [&] {
             m_Ball.Get<Collider>()->SetEnabled(false);
             m_Ball.SetPosition({0, 0, 1});
             m_Ball.Get<Collider>()->SetEnabled(true);
         }},
        {"new",
         [&] {
             AddBall("other", {0, 0, 1});
         }},
    };
    for (const auto& [name, jump] : jumps) {
        m_Ball.Place({0, 0, -1}, {});
        Update();
        jump();
        EXPECT_EQ(Update(), QStringList()) << name;
    }
}

TEST_F(ContactsTest, EndSilentlyWithWhatIsSwitchedOffOrGone) {
    const std::vector<std::function<void(Node&)>> ends{
        [](Node& ball) { ball.Get<Collider>()->SetEnabled(false); },
        [](Node& ball) { ball.SetActive(false); },
        [](Node& ball) { ball.Destroy(); },
    };
    for (const auto& end : ends) {
        Node& ball = AddBall("visitor", {});
        EXPECT_EQ(Update(), QStringList("gate meets visitor"));
        end(ball);
        EXPECT_EQ(Update(), QStringList());
    }
    m_Ball.SetPosition({});
    Update();
    m_Ball.SetActive(false);
    m_Ball.SetActive(true);  // as pooled things are: it is a new one now
    EXPECT_EQ(Update(), QStringList("gate meets ball"));
}

TEST_F(ContactsTest, LetTheFirstHandlerRemoveBothSides) {
    m_Gate.Add<Watcher>(m_Log, [&](Node& ball) {
        ball.Destroy();
        m_Gate.Destroy();
    });
    m_Ball.Add<Watcher>(m_Log);
    AddBall("second ball", {});
    m_Ball.SetPosition({});
    EXPECT_EQ(Update(), QStringList({"gate meets ball", "gate meets ball"}));
    m_World.Update(0.1f);
    EXPECT_EQ(Update(), QStringList());
}

TEST_F(ContactsTest, AreToldToAllInSpiteOfAFaultyHandler) {
    m_Gate.Add<Watcher>(m_Log, [](Node&) { throw std::runtime_error("no such row"); });
    m_Ball.Add<Watcher>(m_Log);
    m_Ball.SetPosition({});
    EXPECT_EQ(Update(), QStringList({"gate meets ball", "gate meets ball", "ball meets gate"}));
    m_Ball.Destroy();
    EXPECT_EQ(Update(), QStringList());
}
