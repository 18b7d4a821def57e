#pragma once
#include "engine/ui/Button.h"
#include "piloting/flight/AerialForm.h"
#include "piloting/sticks/IOnScreenStick.h"
#include "shell/TestDrone.h"
#include "shell/tips/TipsForm.h"

#include <QPointingDevice>

// A pilot in the screen of free flight, with fingers, mouse and keys.
class PilotTest : public testing::Test {
protected:
    explicit PilotTest(DeviceKind device = DeviceKind::Linux) {
        m_Device.info.kind = device;
        m_Application.Open<TipsForm>(UIFormId::TipsForm);
        m_Form = m_Application.Open<AerialForm>(UIFormId::AerialForm);
        m_Left = Find<IOnScreenStick>("m_LeftStick");
        m_Right = Find<IOnScreenStick>("m_RightStick");
        m_Left->onValueChanged.AddListener([this](QPointF value) { m_LeftValue = value; });
        m_Right->onValueChanged.AddListener([this](QPointF value) { m_RightValue = value; });
    }
    ~PilotTest() override { Device::SetCurrent(nullptr); }

    template <class T>
    T* Find(const char* name) const {
        return m_Form->Root()->Find<T>(name);
    }

    static QPoint Centre(const QQuickItem& item) {
        return item.mapToScene({item.width() / 2, item.height() / 2}).toPoint();
    }

    void Press(QPoint point) { QTest::mousePress(&m_Application.window, Qt::LeftButton, {}, point); }
    void MoveTo(QPoint point) {
        QTest::mouseMove(&m_Application.window, point);
        m_Application.Frame();
    }
    void Release(QPoint point) {
        QTest::mouseRelease(&m_Application.window, Qt::LeftButton, {}, point);
        m_Application.Frame();
    }
    void PressKey(Qt::Key key) {
        QTest::keyPress(&m_Application.window, key);
        m_Application.Frame();
    }
    void ReleaseKey(Qt::Key key) {
        QTest::keyRelease(&m_Application.window, key);
        m_Application.Frame();
    }
    // Time in which the drone goes on reporting.
    void Pass(TestDrone& drone, double seconds) {
        for (int step = 0; step < qRound(seconds * 10); ++step) {
            drone.Advance(std::chrono::milliseconds(100));
            QTest::qWait(1);
            m_Application.Frame(0.1);
        }
    }
    QTest::QTouchEventSequence Touch() { return QTest::touchEvent(&m_Application.window, m_TouchScreen.get(), false); }

    static QString Tip(TipsLevel level = TipsLevel::Black) {
        return static_cast<TipsForm*>(UIExtension::GetUIForm(UIFormId::TipsForm))->NewestContent(level);
    }
    static QString Text(const QString& key) { return GameEntry::Localization().GetString(key); }

    RecordingDevice& m_Device = InstallDeviceWithNetwork();
    TestApplication m_Application;
    AerialForm* m_Form = nullptr;
    IOnScreenStick* m_Left = nullptr;
    IOnScreenStick* m_Right = nullptr;
    QPointF m_LeftValue, m_RightValue;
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
