#include "ar/dodge/props/ARAvoidingProp.h"
#include "ar/dodge/track/TrackSpawner.h"
#include "base/entity/EntityManager.h"
#include "base/TestApplication.h"
#include "engine/scene/Node.h"

struct SpawnCase {
    const char* name;
    const char* lanes;  // the first ones
    const char* asset;
    QVector3D position;
    float pitch;
    float scale;
};

// Shows the first row of a track and looks for the one thing on it.
class TrackSpawnerTest : public testing::TestWithParam<SpawnCase> {
protected:
    static std::vector<Node*> ShowFirstRow(const QString& lanes) {
        TrackSpawner spawner;
        spawner.Use(DodgeTrack::ReadListJson(Format("{{{0}}}", lanes).toUtf8()));
        EXPECT_TRUE(spawner.HasTrack());
        spawner.StartFromFirstRow();
        spawner.InitAvoiding(0, 1);
        GameEntry::Entity().Update();
        std::vector<Node*> things;
        for (const Entity* entity : GameEntry::Entity().GetEntities("ARAvoiding")) {
            Node& node = entity->GetNode();
            if (!node.Name().startsWith("Tower") && !node.Name().startsWith("LaneMark")) things.push_back(&node);
        }
        return things;
    }
    TestApplication m_Application;
};

static const SpawnCase SpawnCases[] = {
    {"ThreeRows",
     R"("TrackID_1": [0, 0, 0, 0], "TrackID_2": [2001, 2001, 2001, 0])",
     "Obstacle_Box3",
     {3, 14.6f, -45},
     -4.2f,
     1},
    {"EightRows",
     R"("TrackID_1": [2001, 2001, 2001, 2001, 2001, 2001, 2001, 2001, 0])",
     "Obstacle_Box6",
     {6, 14.1f, -50.3f},
     -10.5f,
     1},
    {"WideInTheSecondLane",
     R"("TrackID_1": [0, 0, 0], "TrackID_2": [2002, 2002, 0])",
     "Obstacle_Arch2",
     {-1.5f, 14.3f, -43.14f},
     -2,
     1.3f},
    {"SwayOfTheFirstLaneWins",
     R"("TrackID_1": [2004, 0], "TrackID_2": [2004, 0], "TrackID_3": [2004, 0])",
     "Obstacle_Sway",
     {1.5f, 14.6f, -41},
     0,
     3.8f},
    {"Tunnel", R"("TrackID_1": [2005, 2005, 0])", "Obstacle_Tunnel", {0, 11.37f, -56.7f}, -18.49f, 1}};
INSTANTIATE_TEST_SUITE_P(, TrackSpawnerTest, testing::ValuesIn(SpawnCases),
                         [](const auto& info) { return info.param.name; });

TEST_P(TrackSpawnerTest, PutsAnObstacleInItsPlace) {
    const auto things = ShowFirstRow(GetParam().lanes);
    ASSERT_EQ(things.size(), 1);
    EXPECT_TRUE(things[0]->Name().startsWith(GetParam().asset)) << things[0]->Name().toStdString();
    EXPECT_LT((things[0]->Position() - GetParam().position).length(), 0.001f);
    EXPECT_NEAR(things[0]->Rotation().toEulerAngles().x(), GetParam().pitch, 0.01f);
    EXPECT_FLOAT_EQ(things[0]->LocalScale().x(), GetParam().scale);
}

TEST_F(TrackSpawnerTest, TakesTheLastThingForAnUnknownOneAndNothingBelowThousand) {
    const auto things = ShowFirstRow(
        R"("TrackID_1": [1001], "TrackID_2": [1007], "TrackID_3": [500], "TrackID_4": [-3], "TrackID_5": [1004])");
    ASSERT_EQ(things.size(), 3);
    for (const Node* thing : things) {
        const bool isStar = thing->Position().x() > 0;
        EXPECT_TRUE(thing->Name().startsWith(isStar ? "Star_avoid" : "Bomb_avoid"));
        EXPECT_FLOAT_EQ(thing->LocalScale().x(), isStar ? 1.68f : 3.15f);
        EXPECT_TRUE(thing->Position().y() == 16.5f || thing->Position().y() == 18);
    }
}
