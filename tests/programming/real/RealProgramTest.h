#pragma once
#include "base/tips/TipsForm.h"
#include "piloting/FreeDroneId.h"
#include "programming/ProgramTest.h"

// The same page and scene, and a real drone that is linked: a simulated one on the network.
class RealProgramTest : public ProgramTest {
protected:
    bool Until(const std::function<bool()>& isSo) override { return m_RealDrone.Until(isSo); }
    void Pass(double seconds) {
        const double end = m_Application.clock.Seconds() + seconds;
        Until([&] { return m_Application.clock.Seconds() >= end; });
    }
    void TakeOff() {
        ASSERT_TRUE(m_Adapter.PlayOnRealMachine());
        Run({{"FuncType", 1010001}});
        EXPECT_TRUE(Until([] { return GameEntry::DroneMgr().PilotInFlight(); }));
    }
    QString Tip() const { return m_Tips->NewestContent(TipsLevel::Black); }

    TipsForm* m_Tips = m_Application.Open<TipsForm>(UIFormId::TipsForm);
    TestDrone m_RealDrone{m_Application, {.id = FreeDroneId()}};
};
