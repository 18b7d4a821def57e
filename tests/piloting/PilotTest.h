#pragma once
#include "AwaitNetwork.h"
#include "base/ScreenTest.h"
#include "piloting/flight/AerialForm.h"
#include "piloting/sticks/IOnScreenStick.h"

#include <QPointingDevice>

// Where the sticks stand. It outlives the screen, which lets go of them as it closes.
struct StickValues {
    QPointF m_LeftValue, m_RightValue;
};

// A pilot in the screen of free flight, with fingers, mouse and keys.
class PilotTest : protected StickValues, public ScreenTest {
protected:
    explicit PilotTest(DeviceKind device = DeviceKind::Linux) : ScreenTest(device) {
        StickValues* values = this;
        m_Left->onValueChanged.AddListener([values](QPointF value) { values->m_LeftValue = value; });
        m_Right->onValueChanged.AddListener([values](QPointF value) { values->m_RightValue = value; });
    }

    void PressKey(Qt::Key key) {
        QTest::keyPress(&m_Application.window, key);
        m_Application.Frame();
    }
    void ReleaseKey(Qt::Key key) {
        QTest::keyRelease(&m_Application.window, key);
        m_Application.Frame();
        m_Application.Frame();  // a release waits for a frame, since it may be a repeat
    }
    // Time in which the drone goes on reporting.
    void Pass(TestDrone& drone, double seconds) {
        for (int step = 0; step < qRound(seconds * 10); ++step) {
            drone.Advance(std::chrono::milliseconds(100));
            QTest::qWait(1);
            AwaitNetwork(GameEntry::Network());
            m_Application.Frame(0.1);
        }
    }
    QTest::QTouchEventSequence Touch() { return QTest::touchEvent(&m_Application.window, m_TouchScreen.get(), false); }

    AerialForm* m_Form = Open<AerialForm>(UIFormId::AerialForm);
    IOnScreenStick* m_Left = Find<IOnScreenStick>("m_LeftStick");
    IOnScreenStick* m_Right = Find<IOnScreenStick>("m_RightStick");
    std::unique_ptr<QPointingDevice> m_TouchScreen{QTest::createTouchDevice()};
};

// What the drone last heard of the sticks.
struct HeardSticks {
    explicit HeardSticks(const SimulatedDrone& drone) {
        const auto message = drone.Heard(DroneMessage::ManualControl);
        if (message)
            x = message->Get<qint16>(0), y = message->Get<qint16>(2), z = message->Get<qint16>(4),
            r = message->Get<qint16>(6);
    }
    HeardSticks(int x, int y, int z, int r) : x(x), y(y), z(z), r(r) {}
    bool operator==(const HeardSticks&) const = default;
    int x = 0, y = 0, z = 0, r = 0;
};
