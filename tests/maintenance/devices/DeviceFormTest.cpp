#include "base/ScreenTest.h"
#include "cloud/ExternalDataComponent.h"
#include "engine/ui/RowList.h"
#include "Files.h"

class DeviceFormTest : public ScreenTest {
protected:
    // Announces itself, but nobody links it.
    std::unique_ptr<SimulatedDrone> Neighbour(quint16 id) {
        auto drone =
            std::make_unique<SimulatedDrone>(SimulatedDroneState{.address = LoopbackAddress(id),
                                                                 .announcePort = m_Application.dronePort,
                                                                 .id = id,
                                                                 .serial = "NEIGHBOUR" + QByteArray::number(id),
                                                                 .boundTo = 7});
        EXPECT_TRUE(drone->TurnOn());
        return drone;
    }
    const std::vector<Widget*>& Rows() const { return Find<RowList>("m_DeviceItemParent")->Rows(); }
    QString TextIn(int row, const char* label) const { return Rows()[row]->Find<Label>(label)->Text(); }
    int Selected() const {
        const auto row = std::ranges::find_if(Rows(), [](Widget* item) { return item->property("selected").toBool(); });
        return row == Rows().end() ? -1 : int(row - Rows().begin());
    }
    static QByteArray NamesFile() { return ReadFile(GameEntry::ExternalData().UserFolder() + "/DeviceInfos.json"); }
};

TEST_F(DeviceFormTest, ShowsTheLinkedDroneUntilAnotherIsChosen) {
    TestDrone drone(m_Application, {.address = LoopbackAddress(3), .firmwareVersion = 1203});
    const auto neighbour = Neighbour(2);
    Open(UIFormId::DeviceForm);
    ASSERT_TRUE(drone.Until([&] { return Rows().size() == 2; }));
    EXPECT_EQ(Selected(), 0) << "however many others there are";
    EXPECT_EQ(TextIn(0, "m_DroneNameText"), "Tavi-M0001");
    EXPECT_EQ(TextIn(0, "m_DeviceStatusText"), Text("41029"));
    EXPECT_EQ(TextIn(0, "m_FirmwareVersionText"), Text("41020") + "1.2.0.3");
    EXPECT_EQ(TextIn(1, "m_DeviceStatusText"), Text("41030"));
    EXPECT_EQ(TextIn(1, "m_FirmwareVersionText"), "") << "nobody knows it";
    m_Application.SavePicture("Device");

    Click(*Rows()[1]);
    m_Application.Frame();
    EXPECT_EQ(Selected(), 1);
    EXPECT_EQ(Typed("m_DroneNameInputField"), "Tavi-BOUR2");
    EXPECT_FALSE(Find("m_DroneNameInputField")->Interactable());
    EXPECT_FALSE(Find("m_FightOrUnfightButton")->Interactable());
}

TEST_F(DeviceFormTest, KeepsTheNameThatIsTypedForTheDroneThatTheFieldShowed) {
    TestDrone drone(m_Application, {.serial = "FIRST001"});
    auto* form = Open(UIFormId::DeviceForm);
    m_Application.Frame();
    Type("m_DroneNameInputField", "Maja");
    const auto neighbour = Neighbour(2);  // and a row more
    ASSERT_TRUE(drone.Until([&] { return Rows().size() == 2; }));
    EXPECT_EQ(Typed("m_DroneNameInputField"), "Maja");
    Click(*Rows()[1]);
    EXPECT_EQ(NamesFile(), "\xEF\xBB\xBF[{\"SNCode\":\"FIRST001\",\"DeviceName\":\"Maja\"}]");

    form->Close();
    Open(UIFormId::DeviceForm);
    m_Application.Frame();
    EXPECT_EQ(TextIn(0, "m_DroneNameText"), "Maja");
    Type("m_DroneNameInputField", "\r");
    m_Application.Frame();
    EXPECT_EQ(Typed("m_DroneNameInputField"), "Tavi-ST001");
}

TEST_F(DeviceFormTest, TellsWhichDroneWasLostInFlight) {
    TestDrone drone(m_Application);
    drone.Lift(100);
    ASSERT_TRUE(drone.Until([] { return GameEntry::DroneMgr().PilotInFlight(); }));
    Open(UIFormId::DeviceForm);
    drone.RefuseLinks();
    drone.EndLink();
    EXPECT_TRUE(drone.Until([&] { return Rows().size() == 1 && TextIn(0, "m_DeviceStatusText") == Text("50210"); }));
}

TEST_F(DeviceFormTest, LetsGoOfADroneOnTheGroundAndLinksItAgain) {
    TestDrone drone(m_Application);
    Open(UIFormId::DeviceForm);
    m_Application.Frame();
    drone.Lift(100);
    ASSERT_TRUE(drone.Until([] { return GameEntry::DroneMgr().PilotInFlight(); }));
    Click("m_FightOrUnfightButton");
    m_Application.Frame();
    EXPECT_EQ(Tip(), Text("90025"));
    EXPECT_TRUE(drone.Linked());
    GameEntry::DroneMgr().LinkedManager().Land();
    ASSERT_TRUE(drone.Until(
        [&] { return !drone.Flight().Airborne() && GameEntry::DroneMgr().LinkedPlane()->DroneStatus() == 0; }));

    Click("m_FightOrUnfightButton");
    ASSERT_TRUE(drone.Until([&] { return !drone.Linked() && Rows().size() == 1; }));
    EXPECT_EQ(Selected(), -1);
    EXPECT_FALSE(Find("m_FightOrUnfightButton")->Interactable());
    Click(*Rows()[0]);
    m_Application.Frame();
    Click("m_FightOrUnfightButton");
    ASSERT_TRUE(Until([&] {  // in no time
        drone.Advance(std::chrono::milliseconds(100));
        return GameEntry::DroneMgr().LinkedPlane() != nullptr;
    }));
    m_Application.Frame();
    Click("m_FightOrUnfightButton");
    m_Application.Frame();
    EXPECT_TRUE(GameEntry::DroneMgr().LinkedPlane()) << "the second tap wants it linked, too";
}

TEST_F(DeviceFormTest, WhoTapsConnectAsTheDroneIsLinkedByItselfKeepsIt) {
    Open(UIFormId::DeviceForm);
    TestDrone drone(m_Application);
    Click("m_FightOrUnfightButton");
    EXPECT_TRUE(GameEntry::DroneMgr().LinkedPlane());
    m_Application.Frames(2);
    Click("m_FightOrUnfightButton");
    EXPECT_FALSE(GameEntry::DroneMgr().LinkedPlane());
}
