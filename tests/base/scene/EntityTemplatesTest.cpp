/*
 * Brings the rows of the drone, bullet, effect and balloon tables into the scene and expects no
 * logged errors. ShowAll creates the data for a row, hands it to the given show function, runs a
 * frame and fetches the entity by its id. Balloons are instantiated straight from their templates
 * instead. The log capture is declared after the application, so it doesn't hold what was logged
 * at the start.
 */
#include "base/entity/Bullet.h"
#include "base/entity/Drone.h"
#include "base/entity/Effect.h"
#include "base/entity/EntityExtension.h"
#include "base/entity/EntityManager.h"
#include "base/scene/CameraManager.h"
#include "base/scene/EmissionComponent.h"
#include "base/tables/DRBalloon.h"
#include "base/tables/DRBullet.h"
#include "base/tables/DRDrone.h"
#include "base/tables/DREffect.h"
#include "base/TestApplication.h"
#include "engine/data/DataTable.h"
#include "engine/data/Log.h"
#include "engine/scene/Camera.h"
#include "engine/scene/SceneManager.h"

// Every row of the tables has a template with looks that can be shown.
class EntityTemplatesTest : public testing::Test {
protected:
    EntityTemplatesTest() {
        const auto everything = LayerMask::All();
        // InitMainCamera leaves some layers out of the view. Setting all of them lets the frames
        // cover looks on those layers too.
        CameraManager(GameEntry::Scene()).InitMainCamera(true, false, false).SetLayers(everything);
    }

    // Only Row has to be named: Data follows from the parameter of the show function, and further
    // arguments go to Data::Create behind the row id, such as the camp of a drone.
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

    TestApplication m_Application;
    LogCapture m_Log;
};

TEST_F(EntityTemplatesTest, ShowADroneWithLightNumberAndWarning) {
    for (Entity* entity : ShowAll<DRDrone>(EntityExtension::ShowDrone, CampType::Player)) {
        // The cast holds because ShowDrone is what created these entities.
        auto& drone = static_cast<Drone&>(*entity);
        drone.ShowOrHideDanceID(true);
        ASSERT_TRUE(drone.EmissionComponent());
        EXPECT_TRUE(drone.EmissionComponent()->EmissionTween(Qt::red, 1).IsActive());
        drone.EmissionComponent()->ShowOrHideSphere(true);
        // ActiveInHierarchy also needs the parents of the sphere to be active, so this says more
        // than its own switch.
        EXPECT_TRUE(drone.GetNode().Find("WarningSphere")->ActiveInHierarchy());
        // Another frame with number, light and sphere switched on, so that errors from drawing
        // them reach the log as well.
        m_Application.Frame();
    }
    EXPECT_FALSE(m_Log.Contains(LogLevel::Error, ""));
}

TEST_F(EntityTemplatesTest, ShowWhatGamesShootAndWhatBursts) {
    ShowAll<DRBullet>(EntityExtension::ShowBullet);
    ShowAll<DREffect>(EntityExtension::ShowEffect);
    for (const auto& [rowId, row] : GameEntry::DataTable().GetDataTable<DRBalloon>()->Rows()) {
        // The cast holds because the rows come from the table of DRBalloon. The row has just the
        // name, from which AssetUtility makes the path of the template.
        const QString asset = AssetUtility::GetEntityAsset("Balloon", static_cast<const DRBalloon&>(*row).AssetName);
        const Node* balloon =
            GameEntry::Scene().GetTemplates().Instantiate(asset, GameEntry::Scene().GetWorld().Root());
        ASSERT_TRUE(balloon);
        EXPECT_EQ(balloon->Tag(), "Balloon");
    }
    m_Application.Frame();
    EXPECT_FALSE(m_Log.Contains(LogLevel::Error, ""));
}
