#include "base/ScreenTest.h"
#include "engine/ui/RowList.h"
#include "formation/library/StoreForm.h"
#include "formation/TestShow.h"

// The plan as the library shows it, of shows whose drones stand half a metre apart.
class PlacementPanelTest : public ScreenTest {
protected:
    void ShowPlan(int droneCount, LocationMode locationMode, int dronesInRow = 8) {
        const QString folder = m_Application.folder.filePath(QString::number(droneCount));
        std::vector<ScratchDanceInfo> drones;
        for (int id = 0; id < droneCount; ++id) {
            drones.emplace_back(id).SetInitialPosition(id % dronesInRow * 0.5, id / dronesInRow * 0.5);
            drones.back().TakeOff();
        }
        QDir().mkpath(folder);
        WriteDanceFolder(drones, folder);
        Show(folder, droneCount, locationMode);
    }
    void Show(const QString& folder, int droneCount, LocationMode locationMode) {
        if (!m_Form) m_Form = Open<StoreForm>(UIFormId::StoreForm);
        DanceStepInfo info;
        info.dronenum = quint16(droneCount);
        info.positionType = quint8(locationMode);
        m_Form->ShowPlacement(info, {.folder = folder});
        m_Application.Frame();
    }
    QPointF PlaceOf(int id) const { return Drone(id)->AnchoredPosition(); }
    Widget* Drone(int id) const { return Find(Format("PlacementItem@{0:D3}", id).toUtf8()); }
    QPointF FromFirst(int id) const { return PlaceOf(id) - PlaceOf(0); }

    StoreForm* m_Form = nullptr;
};

TEST_F(PlacementPanelTest, ShowsOnWhichCodeOfTheMatEachDroneStands) {
    ShowPlan(10, LocationMode::QR);
    EXPECT_EQ(PlaceOf(0), QPointF(102, 102));
    EXPECT_EQ(PlaceOf(9), QPointF(102 + 0.5 * 480, 102 + 0.5 * 480));
    EXPECT_EQ(Drone(9)->Find<Label>("m_PlaneIDText")->Text(), "9");
    EXPECT_EQ(TextOf("m_LengthText"), "3.50m");
    EXPECT_EQ(Find("m_FlightRange")->SizeDelta(), QSizeF(3.5 * 480 + 4, 0.5 * 480 + 4));
    m_Application.SavePicture("formation/placement-mat");

    Click("m_ClosePlacementButton");
    EXPECT_FALSE(Shows("m_PlacementPanel"));
}

TEST_F(PlacementPanelTest, SpreadsTheDronesBetweenTheStations) {
    ShowPlan(6, LocationMode::UWB, 3);
    EXPECT_EQ(FromFirst(1), QPointF(1050, 0));
    EXPECT_EQ(FromFirst(5), QPointF(2100, 1750));
    const auto barText = [this](const char* bar) { return Find(bar)->Find<Label>("m_DistanceText")->Text(); };
    EXPECT_EQ(barText("m_DroneToDroneInX"), "0.50m");
    EXPECT_EQ(barText("m_StationToDroneInY"), "0.50m") << "drones keep away from stations";
    EXPECT_EQ(Find("m_DroneToDroneInX")->SizeDelta(), QSizeF(1050, 10));
    m_Application.SavePicture("formation/placement-stations");
}

TEST_F(PlacementPanelTest, FindsRoomForManyColumnsAndForASingleOne) {
    ShowPlan(40, LocationMode::UWB, 20);
    EXPECT_GT(FromFirst(1).x(), 100);
    EXPECT_LT(PlaceOf(19).x(), 4096);
    ShowPlan(3, LocationMode::UWB, 1);
    EXPECT_EQ(FromFirst(2).x(), 0);
    EXPECT_FALSE(Shows("m_DroneToDroneInX"));
    EXPECT_TRUE(Shows("m_DroneToDroneInY"));
    ShowPlan(1, LocationMode::UWB);
    EXPECT_TRUE(std::isfinite(Find("m_FlightRange")->SizeDelta().width()));
}

TEST_F(PlacementPanelTest, NumbersFourSixOrEightStations) {
    ShowPlan(4, LocationMode::UWB);
    const auto numberOf = [this](int station) {
        const auto* image = Find(Format("m_StationImage{0}", station).toUtf8());
        return image->Active() ? image->Find<Label>("m_StationIDText")->Text() : QString();
    };
    EXPECT_EQ(numberOf(3), "3");
    EXPECT_EQ(numberOf(5), "");
    EXPECT_EQ(Find("m_StationImage1")->AnchorMin(), QPointF(1, 0)) << "the check measures the length from 0 to 1";
    Click("m_Toggle6");
    EXPECT_EQ(numberOf(4), "");
    EXPECT_EQ(numberOf(7), "5");
    EXPECT_EQ(Find("m_Distances6")->Find<Label>("m_DistanceText1")->Text(), "1.00m") << "half of the least side";
    Click("m_Toggle8");
    EXPECT_EQ(numberOf(4), "4");
    EXPECT_EQ(numberOf(7), "7");
}

TEST_F(PlacementPanelTest, FollowsTheWheelAndTheMouseToItsEdges) {
    ShowPlan(8, LocationMode::QR);
    const Widget& plan = *Find("m_PlacementImage");
    const double all = plan.scale();
    EXPECT_NEAR(all, 1080 / 4096., 1e-6);

    const QPointF middle(960, 540);
    for (int notch = 0; notch < 5; ++notch) {
        QWheelEvent wheel(middle, middle, {}, {0, 120}, Qt::NoButton, {}, Qt::NoScrollPhase, false);
        QCoreApplication::sendEvent(&m_Application.window, &wheel);
        m_Application.Frame();
    }
    EXPECT_GT(plan.scale(), 2 * all);
    const QPointF before = plan.AnchoredPosition();
    Press({900, 500});
    m_Application.Frame();
    MoveTo({950, 500});
    EXPECT_NEAR(plan.AnchoredPosition().x() - before.x(), 50, 1) << "it keeps up with the mouse";
    for (int i = 0; i < 20; ++i) MoveTo({i % 2 ? 1900 : 20, 500});
    Release({1900, 500});
    EXPECT_LE(plan.AnchoredPosition().x(), plan.scale() * 2048 + 1e-3);
}

TEST_F(PlacementPanelTest, TellsOfAShowThatHasNotAllItsDrones) {
    const QString folder = m_Application.folder.filePath("show");
    WriteShowFolder(folder, 3);
    for (const int promised : {2, 5}) {
        Show(folder, promised, promised == 2 ? LocationMode::QR : LocationMode::UWB);
        m_Application.Frame();
        EXPECT_EQ(Tip(), "The show file is damaged. Please download it again.");
        EXPECT_EQ(Find<RowList>("m_PlacementItems")->Count(), 0);
    }
}
