#pragma once
#include "AwaitNetwork.h"
#include "base/ScreenTest.h"
#include "cloud/ExternalDataComponent.h"
#include "engine/frame/StateMachine.h"
#include "formation/console/FormationForm.h"
#include "formation/folder/CreateDanceFile.h"
#include "formation/TestShow.h"
#include "WaitFor.h"

#include <deque>

// The console of shows with simulated drones around it, numbered from 0 and linked.
class SwarmTest : public ScreenTest {
protected:
    explicit SwarmTest(int droneCount) {
        for (int id = 0; id < droneCount; ++id) AddDrone(quint16(id));
        m_Form = Open<FormationForm>(UIFormId::FormationForm);
        EXPECT_TRUE(PassUntil([&] { return m_Form->SortedLinkedPlanes().size() == m_Drones.size(); }));
        Pass(3);  // until they know how they find their place, and have reported it
    }

    SimulatedDrone& AddDrone(quint16 id) {
        SimulatedDrone& drone = m_Drones.emplace_back(SimulatedDroneState{
            .address = LoopbackAddress(quint8(id + 1)), .announcePort = m_Application.dronePort, .id = id});
        EXPECT_TRUE(drone.TurnOn());
        return drone;
    }

    // The show of a team program: `drones` drones rise to a metre, stay there for a while, and land.
    void ChooseShow(int drones, float secondsUp = 1) {
        GameEntry::Setting().SetString("LabProgramName", "Fountain");
        ASSERT_TRUE(CreateDanceFile(ShortDance(drones, secondsUp), 1'700'000'000'123));
        m_Show = GameEntry::ExternalData().LoadDanceStepInfos(StoreMode::Program, m_Form->CurrentLocationMode()).at(0);
        ProcedureMain& main = *m_Form->ProcedureMain();
        main.StoreMode = StoreMode::Program;
        main.DanceStepInfo = m_Show;
        main.DanceStepFolderPath = GameEntry::ExternalData().UserFolder() + "/ScratchDanceSteps/" + m_Show.fileFullPath;
        Pass(0.2);
    }

    // Time in which the drones go on flying and reporting.
    void Pass(double seconds) {
        for (int step = 0; step < qRound(seconds * 20); ++step) {
            for (SimulatedDrone& drone : m_Drones) drone.Advance(std::chrono::milliseconds(50));
            QTest::qWait(1);
            AwaitNetwork(GameEntry::Network());
            m_Application.Frame(0.05);
        }
    }
    // The same, until something is so.
    bool PassUntil(const std::function<bool()>& isSo) {
        return WaitFor(isSo, [&] { Pass(0.05); });
    }

    // Of each drone.
    std::vector<int> TimesHeard(DroneCommand command) const {
        std::vector<int> times;
        for (const SimulatedDrone& drone : m_Drones) times.push_back(drone.TimesHeard(command));
        return times;
    }
    // Unix time in milliseconds, as the clock and the begin of a show are told.
    static qint64 MomentIn(const HeardCommand& order) { return qint64(order.param3) << 32 | quint32(order.param4); }

    // What the console's large dialog says; nothing while it is closed.
    QString Message() const {
        return Shows("m_LargeDialog") ? Find("m_LargeDialog")->property("message").toString() : "";
    }
    void ClickInDialog(const char* button) { Click(*Find("m_LargeDialog")->Find<Button>(button)); }

    FormationForm* m_Form = nullptr;
    DanceStepInfo m_Show;
    std::deque<SimulatedDrone> m_Drones;
};
