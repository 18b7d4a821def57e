#include "link/fleet/Fleet.h"

#include "link/LinkTest.h"

namespace {

using testing::ElementsAre;
using testing::IsEmpty;

struct Report {
    uint16_t planeId = 0, system = 0, firmware = 0;
    int dance = 0;
    int16_t x = 0, y = 0, z = 0;
};

Fleet FleetOf(const std::vector<Report>& reports) {
    static ManualClock clock;
    DroneTables::LinkedPlanes planes;
    for (const Report& report : reports) {
        const auto device = std::make_shared<NetDevice>(mavlink_broadcast_plane_status_t(), clock, nullptr);
        device->Update(mavlink_plane_status_t{.plane_id = report.planeId});
        device->Update(mavlink_report_stats_t{.x = report.x,
                                              .y = report.y,
                                              .z = report.z,
                                              .firmware_version = report.firmware,
                                              .system_version = report.system,
                                              .dance_name = QByteArray(1, char(report.dance))});
        planes[QString::number(planes.size())] = std::make_shared<LinkedPlane>(device);
    }
    return Fleet(planes);
}

TEST(FleetTest, FindsTheRangeOfNumbers) {
    const auto range = FleetOf({{3}, {1}, {2}}).GetZeroLinkedPlaneAndStartEndId();
    EXPECT_EQ(range.startId, 1);
    EXPECT_EQ(range.endId, 3);
    EXPECT_EQ(range.zeroPlane, nullptr);
    EXPECT_EQ(FleetOf({{3}, {0}}).GetZeroLinkedPlaneAndStartEndId().zeroPlane->PlaneID(), 0);
    EXPECT_EQ(FleetOf({}).GetZeroLinkedPlaneAndStartEndId().endId, 0);
}

TEST(FleetTest, FindsWhatMostDronesCarry) {
    const auto same = FleetOf({{1, 1507, 10, 5}, {2, 1600, 11, 6}, {1, 1507, 12, 6}, {1, 1600, 13}}).GetMaxSameValue();
    EXPECT_THAT(same.samePlaneIDList, ElementsAre(1));
    EXPECT_EQ(same.maxSameSystem, 1507);  // the first to occur twice
    EXPECT_EQ(same.maxSameFirmware, 0);   // all differ
    EXPECT_EQ(same.maxSameDanceFileID, "6");

    const auto single = FleetOf({{1, 1507, 10, 5}}).GetMaxSameValue();
    EXPECT_THAT(single.samePlaneIDList, IsEmpty());
    EXPECT_EQ(single.maxSameFirmware, 10);
    EXPECT_EQ(single.maxSameDanceFileID, "5");
}

TEST(FleetTest, TellsPositionsInMetresWithYUp) {
    const auto positions = FleetOf({{.planeId = 7, .x = 100, .y = -250, .z = 30}}).GetAllDronesPosition();
    ASSERT_EQ(positions.size(), 1u);
    EXPECT_EQ(positions[0].planeId, 7);
    EXPECT_EQ(positions[0].position, QVector3D(-2.5f, 0.3f, 1));
}

class LinkedFleetTest : public LinkTest {};

TEST_F(LinkedFleetTest, SpeaksToAllAtOnce) {
    m_DroneMgr.RefreshCurrentAppMode(AppMode::Formation);
    SimulatedDrone &first = Link(1), &second = Link(2);
    m_DroneMgr.TCP_GroupCastML(mavlink_console_t{.text = QByteArray("all")});
    for (const SimulatedDrone* drone : {&first, &second})
        EXPECT_TRUE(Until([&] { return drone->TimesHeard(DroneMessage::Console) == 1; }));
}

TEST_F(LinkedFleetTest, ReachesADroneWithoutALink) {
    SimulatedDrone& drone = TurnOn(1);
    m_DroneMgr.SendMLStructure(mavlink_console_t{.text = QByteArray("stop")}, Find(drone)->IPAddress());
    EXPECT_TRUE(Until([&] { return drone.TimesHeard(DroneMessage::Console) == 1; }));
}

TEST_F(LinkedFleetTest, KnowsToTheCentimetreWhereAShowBegins) {
    m_DanceStepOffset = {0.29f, -1.13f};
    const auto onAMat = m_DroneMgr.GetAuxSetUp("show", LocationMode::QR, StoreMode::Universal);
    EXPECT_EQ(onAMat.x, 29);
    EXPECT_EQ(onAMat.y, -113);
    const auto amongStations = m_DroneMgr.GetAuxSetUp("show", LocationMode::UWB, StoreMode::Universal);
    EXPECT_EQ(amongStations.x, 0) << "only the drone numbered 0 could tell";
    Find(Link(0))->Update(mavlink_report_stats_t{.lat = 12, .lon = -34, .alt = 56, .yaw = 78});
    const auto aroundZero = m_DroneMgr.GetAuxSetUp("show", LocationMode::UWB, StoreMode::Universal);
    EXPECT_EQ(std::tuple(aroundZero.x, aroundZero.y, aroundZero.z, aroundZero.yaw), std::tuple(12, -34, 56, 78));
}

TEST_F(LinkedFleetTest, RefusesDronesWithOldSoftware) {
    struct Case {
        uint16_t system, firmware;
        const char* forced;
        bool isTooOld;
    };
    const Case cases[] = {
        {1507, 1149, "", true},  {1507, 1150, "", false},
        {1600, 1000, "", false}, {999, 9999, "", false},
        {0, 0, "", false},       {1507, 1150, "1.5.0.7.1.1.5.1", true},
        {1507, 1149, "1", true}, {1600, 1000, "1.5.0.7", false},
    };
    for (const Case& test : cases) {
        SCOPED_TRACE(testing::Message() << test.system << ' ' << test.firmware << ' ' << test.forced);
        const auto device = std::make_shared<NetDevice>(mavlink_broadcast_plane_status_t(), m_Clock, nullptr);
        device->Update(mavlink_report_stats_t{.firmware_version = test.firmware, .system_version = test.system});
        m_ForcedVersion = test.forced;
        Settle();
        m_Tips.clear();
        EXPECT_EQ(m_DroneMgr.ForceDownloadAndUpgradePilotFirmware({nullptr, device}), test.isTooOld);
        Settle();
        EXPECT_EQ(m_Tips.size(), test.isTooOld);
    }
}

}  // namespace
