/*
 * Follows entities through their whole life in a running application: data is created, a show
 * request is made, the entity appears in the next frame, and hiding keeps it for later use. The
 * tests cover reuse, groups, destroyed parents, scene changes, damage, life spans and failures,
 * and end with a player whose weapon fires. Small templates written by the fixture replace the
 * shipped ones, so the tests know exactly which child nodes exist.
 */
#include "base/entity/Bullet.h"
#include "base/entity/Drone.h"
#include "base/entity/Effect.h"
#include "base/entity/EntityExtension.h"
#include "base/entity/EntityManager.h"
#include "base/entity/GameBase.h"
#include "base/entity/Layers.h"
#include "base/entity/Player.h"
#include "base/TestApplication.h"
#include "base/TestAssets.h"
#include "engine/data/DataTable.h"
#include "engine/data/Log.h"
#include "engine/scene/Look.h"

#include <gmock/gmock.h>

class EntityTest : public testing::Test {
protected:
    EntityTest() {
        const QString folder = "Assets/GameMain/Entities/";
        m_Assets.Write(folder + "Drone/Drone.json", R"({"children": [{"name": "IDText", "Look": "IDText"}]})");
        m_Assets.Write(folder + "Bullet/BalloonBullet.json", "{}");
        m_Assets.Write(folder + "Effect/BalloonBurst.json", R"({"children": [{"name": "Spark"}]})");
    }

    // Shows it and waits until it is there.
    template <class Data>
    Entity* Show(void (*show)(std::unique_ptr<Data>), std::unique_ptr<Data> data) {
        // The id has to be read before the data is moved away; afterwards it is the one way to
        // find the entity.
        const int id = data->EntityId;
        show(std::move(data));
        m_Application.Frame();
        return GameEntry::Entity().GetEntity(id);
    }
    Drone& ShowDrone(int danceId = -1) {
        auto data = DroneData::Create(30000, CampType::Player);
        data->DanceID = danceId;
        return static_cast<Drone&>(*Show(EntityExtension::ShowDrone, std::move(data)));
    }

    // Members are built in this order, so the application starts with the changed asset folder,
    // and it is gone before the shipped folder is set again.
    TestAssets m_Assets;
    TestApplication m_Application;
};

TEST_F(EntityTest, AppearsWithItsDataInTheNextFrame) {
    auto data = DroneData::Create(30000, CampType::Enemy);
    const int id = data->EntityId;
    EXPECT_LT(id, 0);
    // Ids are negative and count down, and effects draw from the same sequence as drones.
    EXPECT_EQ(EffectData::Create(70002)->EntityId, id - 1);
    data->Position = {1, 2, 3};
    data->SetRotation(QQuaternion::fromEulerAngles(0, 90, 0));
    data->LocalScale = {2, 2, 2};
    EntityExtension::ShowDrone(std::move(data));
    EXPECT_FALSE(GameEntry::Entity().GetEntity(id));
    m_Application.Frame();

    auto* drone = dynamic_cast<Drone*>(GameEntry::Entity().GetEntity(id));
    ASSERT_TRUE(drone);
    const Node& node = drone->GetNode();
    EXPECT_EQ(node.Name(), QString("Drone@%1").arg(id));
    EXPECT_EQ(node.Position(), QVector3D(1, 2, 3));
    // A turn of 90 degrees about the y axis takes forward from +z to +x; the tolerance allows for
    // rounding.
    EXPECT_NEAR(node.Forward().x(), 1, 1e-5);
    EXPECT_EQ(node.LocalScale(), QVector3D(2, 2, 2));
    EXPECT_EQ(node.Children()[0]->Layer(), Layers::TargetableObject());
    EXPECT_EQ(drone->GetImpactData().Camp, CampType::Enemy);
    EXPECT_EQ(drone->GetImpactData().HP, 100);
    EXPECT_EQ(drone->DroneData().DanceID, -1);
}

TEST_F(EntityTest, IsKeptWhileHiddenAndUsedAgain) {
    Drone& first = ShowDrone();
    first.Hide();
    EXPECT_FALSE(first.GetNode().ActiveInHierarchy());
    EXPECT_EQ(first.EntityId(), 0);
    Drone& second = ShowDrone();
    EXPECT_EQ(&second, &first);
    EXPECT_TRUE(second.GetNode().ActiveInHierarchy());
    // The only drone is showing again by now, so a further request has to make a new one.
    EXPECT_NE(&ShowDrone(), &first);
}

TEST_F(EntityTest, IsListedInItsGroupWhileItShows) {
    EntityManager& entities = GameEntry::Entity();
    Drone& first = ShowDrone();
    Drone& second = ShowDrone();
    Show(EntityExtension::ShowEffect, EffectData::Create(70002));
    EXPECT_THAT(entities.GetEntities("Drone"), testing::UnorderedElementsAre(&first, &second));
    first.Hide();
    EXPECT_THAT(entities.GetEntities("Drone"), testing::ElementsAre(&second));

    // These references become empty when their node is destroyed, which tells a destroyed entity
    // from one that is merely hidden.
    const Ref<Node> hidden = first.GetNode(), shown = second.GetNode();
    // Clearing the effects must leave the hidden drone alone.
    entities.DestroyHiddenEntities("Effect");
    EXPECT_TRUE(hidden);
    entities.DestroyHiddenEntities("Drone");
    EXPECT_FALSE(hidden);
    EXPECT_TRUE(shown);
    m_Application.Frame();
    // The destroyed drone must no longer be offered for reuse.
    EXPECT_TRUE(ShowDrone().GetNode().ActiveInHierarchy());
}

TEST_F(EntityTest, IsForgottenWhenTheNodeItHangsOnIsDestroyed) {
    Node& drum = GameEntry::Scene().AddNode("Drum");
    Drone& drone = ShowDrone();
    const int id = drone.EntityId();
    drone.GetNode().SetParent(drum);
    drum.Destroy();
    EXPECT_FALSE(GameEntry::Entity().GetEntity(id));
    EXPECT_TRUE(GameEntry::Entity().GetEntities("Drone").empty());
    m_Application.Frame();
    // Must not touch the drone that went down with its parent.
    GameEntry::Entity().HideAllEntities();  // as every change of scene does
    EXPECT_TRUE(ShowDrone().GetNode().ActiveInHierarchy());
}

TEST_F(EntityTest, GoesWithItsScene) {
    ShowDrone();
    // No frame passes after this request, so hiding everything has to stop a pending entity from
    // appearing too.
    EntityExtension::ShowEffect(EffectData::Create(70002));
    GameEntry::Entity().HideAllEntities();
    m_Application.Frame();
    for (const Node* node : GameEntry::Scene().GetWorld().Root().Children()) EXPECT_FALSE(node->Active());
}

TEST_F(EntityTest, DiesWithoutHP) {
    Drone& drone = ShowDrone();
    // A drone starts with 100 HP: 99 leaves it alive with 1, and the next point of damage brings
    // it to 0 and hides it.
    drone.ApplyDamage(nullptr, 99);
    EXPECT_FALSE(drone.IsDead());
    drone.ApplyDamage(nullptr, 1);
    EXPECT_FALSE(drone.GetNode().Active());
}

TEST_F(EntityTest, ShowsTheNumberOfADroneInAShow) {
    Drone& drone = ShowDrone(12);
    const auto* label = drone.GetNode().Find("IDText")->Get<Look>();
    EXPECT_TRUE(label->GetNode().Active());
    EXPECT_EQ(label->Value("text"), "12");
    drone.Hide();
    // This reuses the hidden drone, so the label pointer still holds. Its number is now -1, which
    // must clear the label left over from number 12.
    ShowDrone();
    EXPECT_FALSE(label->GetNode().Active());
    drone.ShowOrHideDanceID(true);
    EXPECT_TRUE(label->GetNode().Active());
    EXPECT_EQ(label->Value("text"), "-1");
}

TEST_F(EntityTest, EndsByItselfWhenItIsAnEffectOrABullet) {
    Entity* effect = Show(EntityExtension::ShowEffect, EffectData::Create(70002));  // for a second
    Entity* bullet = Show(EntityExtension::ShowBullet, BulletData::Create(50000));  // for three
    EXPECT_EQ(effect->GetNode().Children()[0]->Layer(), Layers::Paddle());
    // The effect is checked just before and after its one second, at about 0.9 and 1.1 seconds;
    // the bullet is checked after about 3.1, past its three.
    m_Application.Frames(0.9);
    EXPECT_TRUE(effect->GetNode().Active());
    m_Application.Frames(0.2);
    EXPECT_FALSE(effect->GetNode().Active());
    EXPECT_TRUE(bullet->GetNode().Active());
    m_Application.Frames(2);
    EXPECT_FALSE(bullet->GetNode().Active());
}

TEST_F(EntityTest, IsNotShownWithoutRowDataOrTemplate) {
    struct : GameBase {
        ::GameMode GameMode() const override { return ::GameMode::Survival; }
    } game;
    game.Initialize();
    const LogCapture log;
    EXPECT_FALSE(DroneData::Create(5, CampType::Player));
    EXPECT_TRUE(log.Contains(LogLevel::Error, "Drone表格内不存在编号为5的数据!"));
    // Called directly, since Show would read the id from data that is null here.
    EntityExtension::ShowDrone(nullptr);
    EXPECT_TRUE(log.Contains(LogLevel::Warning, "Data is invalid."));
    // No drone has appeared in this test, so there is no hidden one to reuse and the missing
    // template is noticed.
    m_Assets.Remove("Assets/GameMain/Entities/Drone/Drone.json");
    EXPECT_FALSE(Show(EntityExtension::ShowDrone, DroneData::Create(30000, CampType::Player)));
    EXPECT_TRUE(log.Contains(LogLevel::Warning, "Show entity failure with error message"));
    game.Shutdown();
}

TEST_F(EntityTest, FiresAPlayersWeaponOnceItIsThere) {
    QString error;
    // Player 1 uses the template Hero and weapon 2. That weapon uses Blaster, hangs on Grip and
    // fires bullet 50000 every 0.5 seconds.
    GameEntry::DataTable().Load("GameMain.DRPlayer", {}, "\t1\t\tHero\t2", error);
    GameEntry::DataTable().Load("GameMain.DRWeapon", {}, "\t2\t\tBlaster\tGrip\t0.5\t50000", error);
    ASSERT_EQ(error, "");
    m_Assets.Write("Assets/GameMain/Entities/Player/Hero.json",
                   R"({"BindingPoint": ["Hand/Grip"],
                       "children": [{"name": "Hand", "children": [{"name": "Grip", "position": [0, 1, 0]}]}]})");
    m_Assets.Write("Assets/GameMain/Entities/Weapon/Blaster.json", "{}");
    const auto bullets = [] { return GameEntry::Scene().GetWorld().Root().GetAllInChildren<Bullet>().size(); };

    // The button is already down when the player appears and stays down, so one press has to yield
    // both shots.
    QTest::mousePress(&m_Application.window, Qt::LeftButton, {}, {100, 100});
    Entity* player = Show(EntityExtension::ShowPlayer, PlayerData::Create(1, CampType::Player));
    m_Application.Frames(0.1);
    EXPECT_EQ(bullets(), 1);
    const Node* weapon = player->GetNode().Find("Hand/Grip")->Children()[0];
    // Grip lies one unit up and the weapon adds no offset of its own.
    EXPECT_EQ(weapon->Position(), QVector3D(0, 1, 0));
    // About 0.6 seconds have passed: enough for a second shot after the 0.5 second pause, too few
    // for a third. Bullets last three seconds, so the first still counts.
    m_Application.Frames(0.5);
    EXPECT_EQ(bullets(), 2);
    QTest::mouseRelease(&m_Application.window, Qt::LeftButton, {}, {100, 100});
    player->Hide();
    // Active is the weapon's own flag, so hiding the player must hide the weapon itself and not
    // just its parent.
    EXPECT_FALSE(weapon->Active());
}
