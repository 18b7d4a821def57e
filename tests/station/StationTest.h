#pragma once
#include "base/TestApplication.h"
#include "engine/frame/FrameLoop.h"
#include "engine/net/NetworkThread.h"
#include "FreePort.h"
#include "peers/LoopbackAddress.h"
#include "peers/station/SimulatedStation.h"
#include "station/StationModule.h"
#include "WaitFor.h"

#include <gtest/gtest.h>

// The station module as the application runs it, a simulated station that looks for it, and a clock that only tests
// move.
class StationTest : public testing::Test {
protected:
    // Everyone works on until something is so, however long it takes. The clock hardly moves, unless frames are longer.
    bool Until(const std::function<bool()>& isSo, double frame = 0.001) {
        return WaitFor(isSo, [&] { Frame(frame); });
    }
    void Frame(double seconds = 0.001) {
        QCoreApplication::processEvents();
        m_Clock.Advance(seconds);
        m_Frames.Step();
    }
    bool Connect() {
        EXPECT_TRUE(m_Station.TurnOn());
        return Until([this] { return m_Module.IsStationOnline() && !m_Module.StationInfos().empty(); }, 0.02);
    }

    SimulatedStationState Nearby() const {
        return {.address = LoopbackAddress(100),
                .beaconPort = m_BeaconPort,
                .applicationPort = m_Port,
                .interval = std::chrono::milliseconds(5)};
    }

    const quint16 m_Port = FreePort(), m_BeaconPort = FreePort();
    ManualClock m_Clock;
    FrameLoop m_Frames{m_Clock};
    NetworkThread m_Network;
    QString m_FirmwareMD5;
    StationModule m_Module{{.network = m_Network,
                            .clock = m_Clock,
                            .beaconTargets = [] { return std::vector{QHostAddress("127.255.255.255")}; },
                            .firmwareMD5 = [this] { return m_FirmwareMD5; },
                            .port = m_Port,
                            .beaconPort = m_BeaconPort}};
    SimulatedStation m_Station{Nearby()};
    const FrameLoop::Connection m_Work = m_Frames.Add(FrameStage::Components, [this](const FrameTime&) {
        if (m_AreNeeded) m_Module.CallStations();
        m_Module.Update();
    });
    bool m_AreNeeded = true;  // by a screen

    StationTest() { m_Module.StartUwbSever(); }
};
