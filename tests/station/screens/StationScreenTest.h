#pragma once
#include "base/ScreenTest.h"
#include "formation/WithProcedure.h"
#include "peers/station/SimulatedStation.h"
#include "station/StationModule.h"

// The screens of the base stations, with simulated stations around.
class StationScreenTest : public WithProcedure, public ScreenTest {
protected:
    explicit StationScreenTest(DeviceKind device = DeviceKind::Linux) : ScreenTest(device) {}

    static StationModule& Module() { return GameEntry::StationModule(); }
    ProcedureMain* Shared() { return &m_Procedure; }  // what the screens of a show share

    // They have reported when this returns.
    void Connect(int count = 4) {
        m_Station.State().stations = SimulatedStationState::Around(count, 5, 4);
        ASSERT_TRUE(m_Station.TurnOn());
        ASSERT_TRUE(Until(
            [] {
                Module().CallStations();
                return Module().IsStationOnline() && !Module().StationInfos().empty();
            },
            0.02));
    }
    bool Heard(StationCommand command, int times = 1) {
        return Until([&] { return m_Station.TimesHeard(command) >= times; });
    }
    // A tip comes in a later frame.
    bool Says(const QString& tip) {
        return Until([&] { return Tip() == tip; });
    }

    SimulatedStation m_Station{{.address = LoopbackAddress(100),
                                .beaconPort = m_Application.stationBeaconPort,
                                .applicationPort = m_Application.stationPort,
                                .interval = std::chrono::milliseconds(5)}};
};
