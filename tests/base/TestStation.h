#pragma once
#include "base/TestApplication.h"
#include "peers/LoopbackAddress.h"
#include "peers/station/SimulatedStation.h"
#include "station/StationModule.h"
#include "WaitFor.h"

// Simulated base stations beside the whole application. They connect more often than real ones, and are slow only when
// a test says so.
class TestStation : public SimulatedStation {
public:
    explicit TestStation(TestApplication& application, SimulatedStationState state = {})
        : SimulatedStation(At(application, std::move(state))) {
        EXPECT_TRUE(TurnOn());
        EXPECT_TRUE(WaitFor([&] {
            GameEntry::StationModule().CallStations();
            application.Frame(0.02);  // the next beacon is soon due
            return GameEntry::StationModule().IsStationOnline() && !GameEntry::StationModule().StationInfos().empty();
        }));
    }

private:
    static SimulatedStationState At(const TestApplication& application, SimulatedStationState state) {
        state.address = LoopbackAddress(100);
        state.beaconPort = application.stationBeaconPort;
        state.applicationPort = application.stationPort;
        state.interval = std::chrono::milliseconds(5);
        return state;
    }
};
