#include "cloud/data/DanceFolderReader.h"
#include "formation/SwarmTest.h"
#include "link/command/FormationCommands.h"

#include <gmock/gmock.h>

using enum DroneCommand;

namespace {

class OldDance : public SwarmTest {
protected:
    OldDance() : SwarmTest(3) {}

    // The same program, made into a show again: its creation time names it. Each drone rises to a height of its own.
    void Generate(double height) {
        std::vector<ScratchDanceInfo> drones;
        for (int id = 0; id < 3; ++id) {
            ScratchDanceInfo& drone = drones.emplace_back(id);
            drone.SetInitialPosition(id * 0.5, 0);
            drone.TakeOff();
            drone.Move(ScratchDanceInfo::Direction::Up, height + 0.2 * id, 1);
            drone.WaitSeconds(5);
            drone.Landing();
        }
        GameEntry::Setting().SetString("LabProgramName", "Fountain");
        ASSERT_TRUE(CreateDanceFile(drones, 1'700'000'000'123));
        m_Show = GameEntry::ExternalData().LoadDanceStepInfos(StoreMode::Program, m_Form->CurrentLocationMode()).at(0);
        ProcedureMain& main = *m_Form->ProcedureMain();
        main.StoreMode = StoreMode::Program;
        main.DanceStepInfo = m_Show;
        main.DanceStepFolderPath = GameEntry::ExternalData().UserFolder() + "/ScratchDanceSteps/" + m_Show.fileFullPath;
        Pass(0.2);
    }

    void Upload() {
        Click("m_UploadButton");
        ASSERT_TRUE(PassUntil([&] { return Message().contains("Succeeded"); }));
        ClickInDialog("m_ConfirmButton");
        Pass(1.5);
    }

    FormationProgress AfterCheck() {
        Click("m_TakeOffCheckButton");
        Click("m_ConfirmPlacementButton");
        EXPECT_TRUE(PassUntil([&] { return Find("m_LargeDialog")->Find<Button>("m_RetryButton")->Active(); }));
        ClickInDialog("m_ConfirmButton");
        m_Application.Frame();
        return m_Form->CurrentFormationProgress();
    }

    void ExpectRefusalAfter(const std::function<void()>& fail) {
        Generate(0.5);
        Upload();
        m_Form->UpdateFormationFormByFormationProgress(
            FormationProgress::UploadDance);  // as when the console opens anew
        Pass(0.2);
        Generate(1.5);
        fail();
        Upload();
        EXPECT_EQ(AfterCheck(), FormationProgress::TakeOffCheck) << "a drone would fly the old dance";
    }
};

TEST_F(OldDance, OfADroneThatRefusesTheNewOne) {
    ExpectRefusalAfter([&] { m_Drones[1].Answer(AcceptFile, 5); });
}
TEST_F(OldDance, OfADroneThatIsSilent) {
    ExpectRefusalAfter([&] { m_Drones[1].Ignore(AcceptFile); });
}

TEST_F(OldDance, OfDronesThatSwapTheirNumbers) {
    Generate(0.5);
    Upload();
    for (const auto& [from, to] : {std::pair{1, 9}, std::pair{2, 1}, std::pair{9, 2}}) {
        for (const auto& plane : m_Form->SortedLinkedPlanes()) {
            if (plane->PlaneID() != from) continue;
            plane->TCP_SendML(CommunicationMgr::MavLink::GetFormationCmd_CHANGE_ID(uint16_t(from), int16_t(to)));
        }
        Pass(2);
    }
    EXPECT_EQ(AfterCheck(), FormationProgress::TakeOffCheck) << "each would fly the other's part";
}

}  // namespace
