#pragma once
#include "base/TestApplication.h"
#include "engine/device/RecordingDevice.h"
#include "link/DroneManager.h"
#include "peers/LoopbackAddress.h"
#include "peers/SimulatedDrone.h"
#include "WaitFor.h"

// A simulated drone beside the whole application. Make the device first, so that the application finds its network.
inline RecordingDevice& InstallDeviceWithNetwork() {
    RecordingDevice& device = RecordingDevice::Install();
    device.networkInterfaces = {{.name = "wlan0",
                                 .address = LoopbackAddress(10),
                                 .broadcast = QHostAddress("127.255.255.255"),
                                 .isWireless = true}};
    return device;
}

class TestDrone : public SimulatedDrone {
public:
    explicit TestDrone(TestApplication& application, SimulatedDroneState state = {})
        : SimulatedDrone(At(application, std::move(state))), m_Application(application) {
        EXPECT_TRUE(TurnOn());
        Link();
    }

    // It has reported when this returns, and the application has told of it.
    void Link() {
        EXPECT_TRUE(Until([this] { return Device() != nullptr; }));
        GameEntry::DroneMgr().TryConnect(Device());
        EXPECT_TRUE(Until([this] {
            const auto plane = GameEntry::DroneMgr().LinkedPlane();
            return plane && plane->NetDevice() == Device() && plane->NetDevice()->HasStats();
        }));
        // The news is taken in one frame, its event in the next.
        for (int frame = 0; frame < 2; ++frame) m_Application.Frame();
    }

    // A drone that was just linked is told the user's settings. When this returns it has answered all of them, so that
    // none of these answers passes for one to something else.
    void TakeSettings() {
        EXPECT_TRUE(Until([this] { return Heard(DroneCommand::SetParameters).has_value(); }));
        Warn(1, "Settings taken");
        EXPECT_TRUE(
            Until([] { return GameEntry::DroneMgr().StatusTexts().StatusTextContent.contains("Settings taken"); }));
    }

    // Lets drone and application work until something is so.
    bool Until(const std::function<bool()>& isSo) {
        return WaitFor(isSo, [&] {
            Advance(std::chrono::milliseconds(100));
            m_Application.Frame(0.1);
        });
    }

private:
    // As the application knows it.
    std::shared_ptr<NetDevice> Device() {
        for (const auto& [address, device] : GameEntry::DroneMgr().NetDeviceDict())
            if (device->SN() == QString(State().serial)) return device;
        return {};
    }

    // A second one needs another address.
    static SimulatedDroneState At(const TestApplication& application, SimulatedDroneState state) {
        if (state.address == SimulatedDroneState().address) state.address = LoopbackAddress(1);
        state.announcePort = application.dronePort;
        return state;
    }
    TestApplication& m_Application;
};
