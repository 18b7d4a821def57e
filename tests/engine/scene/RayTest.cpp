#include "engine/scene/Collider.h"
#include "engine/scene/World.h"

#include <gtest/gtest.h>

namespace {
// Three posts of half a metre in a row ahead: at 1, 2 and 3 metres.
class Rays : public testing::Test {
protected:
    Node& AddPost(const QString& name, float distance) {
        Node& post = m_World.Root().AddChild(name);
        post.SetPosition({0, 0, distance});
        post.Add<Collider>(QVector3D(0.5f, 0.5f, 0.5f));
        return post;
    }
    QString Hit(const RayFilter& filter = {}, float length = 500) {
        const auto hit = m_World.CastRay({{0, 0, 0}, {0, 0, 2}}, length, filter);
        return hit ? hit->node->Name() : "nothing";
    }

    World m_World;
    Node& m_Third = AddPost("third", 3);
    Node& m_First = AddPost("first", 1);
    Node& m_Second = AddPost("second", 2);
};
}  // namespace

TEST_F(Rays, HitTheNearestOrAll) {
    const auto hit = m_World.CastRay({{0, 0, 0}, {0, 0, 2}}, 500);
    ASSERT_TRUE(hit);
    EXPECT_EQ(hit->node, &m_First);
    EXPECT_FLOAT_EQ(hit->distance, 0.75f);
    EXPECT_EQ(hit->point, QVector3D(0, 0, 0.75f));
    EXPECT_EQ(hit->normal, QVector3D(0, 0, -1));

    EXPECT_EQ(Hit({}, 0.7f), "nothing");
    EXPECT_FALSE(m_World.CastRay({{0, 0, 0}, {0, 0, 0}}, 500));
}

TEST_F(Rays, SkipWhatTheFilterLeavesOutAndWhereTheyStart) {
    m_First.SetLayer(LayerId("UI"));
    m_Second.Get<Collider>()->SetTrigger(true);
    EXPECT_EQ(Hit({LayerMask::AllBut({LayerId("UI")})}), "second");
    EXPECT_EQ(Hit({LayerMask::AllBut({LayerId("UI")}), false}), "third");
    EXPECT_EQ(Hit({LayerMask::Only({LayerId("UI")}), false}), "first");
    m_First.SetPosition({0, 0, 0.2f});  // contains the origin now
    EXPECT_EQ(Hit(), "second");
}

TEST_F(Rays, SeeEveryChangeAtOnce) {
    Collider& collider = *m_First.Get<Collider>();
    collider.SetEnabled(false);
    EXPECT_EQ(Hit(), "second");
    collider.SetEnabled(true);
    EXPECT_EQ(Hit(), "first");
    m_First.SetActive(false);
    EXPECT_EQ(Hit(), "second");
    m_Second.SetPosition({1, 0, 2});
    EXPECT_EQ(Hit(), "third");
    m_Third.SetLocalScale({0, 0, 0});
    EXPECT_EQ(Hit(), "nothing");
    m_First.SetActive(true);
    EXPECT_EQ(Hit(), "first");
    m_First.Destroy();
    EXPECT_EQ(Hit(), "nothing");
}

TEST_F(Rays, FindNoGapBetweenTiles) {
    for (int x = 0; x < 8; ++x) {
        for (int z = 0; z < 8; ++z) {
            Node& tile = m_World.Root().AddChild("Tile");
            tile.SetPosition({x * 0.5f, -1, z * 0.5f});
            tile.SetRotation(QQuaternion::fromEulerAngles(0, (x + z) % 4 * 90.f, 0));
            tile.Add<Collider>(QVector3D(0.5f, 0.1f, 0.5f));
        }
    }
    for (int x = 0; x < 14; ++x) {
        for (int z = 0; z < 14; ++z) {
            EXPECT_TRUE(m_World.CastRay({{x * 0.25f, -0.5f, z * 0.25f}, {0, -1, 0}}, 500)) << x << ", " << z;
        }
    }
}
