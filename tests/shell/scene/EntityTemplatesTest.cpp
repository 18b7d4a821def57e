/*
 * Shows what the drone, bullet, effect and balloon tables list and checks that it appears without
 * errors in the log. ShowAll creates the entities of one table through the function it is given
 * and returns them for further checks. Balloons are instantiated straight from their template
 * instead.
 */
#include "engine/data/DataTable.h"
#include "engine/data/Log.h"
#include "engine/scene/Camera.h"
#include "engine/scene/SceneManager.h"
#include "shell/entity/Bullet.h"
#include "shell/entity/Drone.h"
#include "shell/entity/Effect.h"
#include "shell/entity/EntityExtension.h"
#include "shell/entity/EntityManager.h"
#include "shell/scene/CameraManager.h"
#include "shell/scene/EmissionComponent.h"
#include "shell/tables/DRBalloon.h"
#include "shell/tables/DRBullet.h"
#include "shell/tables/DRDrone.h"
#include "shell/tables/DREffect.h"
#include "shell/TestApplication.h"

// Every row of the tables has a template with looks that can be shown.
class EntityTemplatesTest : public testing::Test {
protected:
    EntityTemplatesTest() {
        // The camera takes in all layers, so that no entity is left out because of the layer it is
        // on.
        const auto everything = LayerMask::All();
        CameraManager(GameEntry::Scene()).InitMainCamera(true, false, false).SetLayers(everything);
    }

    // Row selects the table, and Data follows from the parameter of the show function. Further
    // arguments go to Data::Create behind the row id, as CampType::Player does for drones.
    template <class Row, class Data, class... Arguments>
    std::vector<Entity*> ShowAll(void (*show)(std::unique_ptr<Data>), Arguments... arguments) {
        std::vector<Entity*> shown;
        for (const auto& [rowId, row] : GameEntry::DataTable().GetDataTable<Row>()->Rows()) {
            auto data = Data::Create(rowId, arguments...);
            // The id must be read before the move, which leaves data empty.
            const int entityId = data->EntityId;
            show(std::move(data));
            m_Application.Frame();
            shown.push_back(GameEntry::Entity().GetEntity(entityId));
            EXPECT_TRUE(shown.back()) << rowId;
        }
        return shown;
    }

    // Members are built in this order, so the capture begins when the application already stands
    // and still covers the camera set-up in the constructor.
    TestApplication m_Application;
    LogCapture m_Log;
};

TEST_F(EntityTemplatesTest, ShowADroneWithLightNumberAndWarning) {
    for (Entity* entity : ShowAll<DRDrone>(EntityExtension::ShowDrone, CampType::Player)) {
        auto& drone = static_cast<Drone&>(*entity);
        drone.ShowOrHideDanceID(true);
        ASSERT_TRUE(drone.EmissionComponent());
        EXPECT_TRUE(drone.EmissionComponent()->EmissionTween(Qt::red, 1).IsActive());
        drone.EmissionComponent()->ShowOrHideSphere(true);
        EXPECT_TRUE(drone.GetNode().Find("WarningSphere")->ActiveInHierarchy());
        m_Application.Frame();
    }
    EXPECT_FALSE(m_Log.Contains(LogLevel::Error, ""));
}

TEST_F(EntityTemplatesTest, ShowWhatGamesShootAndWhatBursts) {
    ShowAll<DRBullet>(EntityExtension::ShowBullet);
    ShowAll<DREffect>(EntityExtension::ShowEffect);
    for (const auto& [rowId, row] : GameEntry::DataTable().GetDataTable<DRBalloon>()->Rows()) {
        const QString asset = AssetUtility::GetEntityAsset("Balloon", static_cast<const DRBalloon&>(*row).AssetName);
        const Node* balloon =
            GameEntry::Scene().GetTemplates().Instantiate(asset, GameEntry::Scene().GetWorld().Root());
        ASSERT_TRUE(balloon);
        EXPECT_EQ(balloon->Tag(), "Balloon");
    }
    // Runs a frame with the new nodes in the world, so that errors from showing them reach the log
    // before it is read.
    m_Application.Frame();
    EXPECT_FALSE(m_Log.Contains(LogLevel::Error, ""));
}
