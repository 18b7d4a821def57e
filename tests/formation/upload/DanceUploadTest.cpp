#include "engine/data/Log.h"
#include "Files.h"
#include "formation/SwarmTest.h"

#include <gmock/gmock.h>

using testing::Each;

namespace {

class DanceUploadTest : public SwarmTest {
protected:
    DanceUploadTest() : SwarmTest(3) { ChooseShow(3); }

    // Presses the button and waits for the result.
    QString Upload() {
        Click("m_UploadButton");
        return Result();
    }
    QString Result() {
        EXPECT_TRUE(Until([&] { return Message().contains("Succeeded"); }));
        return Message();
    }
    std::vector<int> FilesOnDrones() const {
        std::vector<int> files;
        for (const SimulatedDrone& drone : m_Drones) files.push_back(int(drone.Files().size()));
        return files;
    }
    QString Succeeded(int succeeded, int failed) const {
        return Text("60055", "Fountain", m_Show.dronenum, succeeded, failed);
    }
    // No drone answers to a header, so that the upload waits.
    void HoldAnswers() {
        for (SimulatedDrone& drone : m_Drones) drone.Ignore(DroneCommand::AcceptFile);
    }
};

TEST_F(DanceUploadTest, EveryDroneGetsTheFileWithItsNumber) {
    EXPECT_EQ(Upload(), Succeeded(3, 0));
    for (const SimulatedDrone& drone : m_Drones) {
        ASSERT_EQ(drone.Files().size(), 1u);
        const QString file =
            QString("%1/dancestep%2.dac").arg(m_Form->ProcedureMain()->DanceStepFolderPath).arg(drone.State().id);
        ASSERT_TRUE(QFile::exists(file));
        EXPECT_EQ(drone.Files()[0].content, ReadFile(file));
        EXPECT_EQ(QString::number(drone.State().danceId), m_Show.fileId);
    }
    ClickInDialog("m_ConfirmButton");
    EXPECT_EQ(m_Form->CurrentFormationProgress(), FormationProgress::TakeOffCheck);
}

TEST_F(DanceUploadTest, WhoHasTheFileGetsNoOther) {
    Upload();
    ClickInDialog("m_RetryButton");
    EXPECT_EQ(Result(), Succeeded(3, 0));
    EXPECT_THAT(FilesOnDrones(), Each(1));
    EXPECT_EQ(m_Drones[0].TimesHeard(DroneMessage::FileHeader), 2);
}

TEST_F(DanceUploadTest, AsksFirstWhenDronesAreMissing) {
    ChooseShow(5);
    Click("m_UploadButton");
    EXPECT_EQ(Message(), "") << "nothing is under way yet";
    Answer(true);
    EXPECT_EQ(Result(), Succeeded(3, 2));
}

TEST_F(DanceUploadTest, WhoRefusesOrFallsSilentFailsAloneAfterTheTimeout) {
    m_Drones[1].Answer(DroneCommand::AcceptFile, 5);
    m_Drones[2].Ignore(DroneCommand::CheckFile);
    Click("m_UploadButton");
    ASSERT_TRUE(Until([&] { return FilesOnDrones() == std::vector{1, 0, 1}; }));
    Pass(15);
    EXPECT_EQ(Message(), Text("60053", "Fountain", 3));
    Pass(5.5);
    EXPECT_EQ(Message(), Succeeded(1, 2));
}

TEST_F(DanceUploadTest, WhoDropsOutKeepsNobodyWaiting) {
    m_Drones[1].Ignore(DroneCommand::AcceptFile);
    Click("m_UploadButton");
    ASSERT_TRUE(Until([&] { return m_Drones[1].TimesHeard(DroneMessage::FileHeader) == 1; }));
    m_Drones[1].TurnOff();
    EXPECT_EQ(Result(), Succeeded(2, 1));
}

TEST_F(DanceUploadTest, ASpareDroneThatDropsOutChangesNothing) {
    ChooseShow(2);
    HoldAnswers();
    Click("m_UploadButton");
    ASSERT_TRUE(Until([&] { return m_Drones[1].TimesHeard(DroneMessage::FileHeader) == 1; }));
    m_Drones[2].TurnOff();
    m_Drones[0].AnswerAsUsual(DroneCommand::AcceptFile);
    m_Drones[0].Acknowledge(DroneCommand::AcceptFile, 3);
    ASSERT_TRUE(Until([&] { return m_Form->SortedLinkedPlanes().size() == 2; }));
    EXPECT_EQ(Message(), Text("60053", "Fountain", 2)) << "drone 1 has yet to answer";
    m_Drones[1].Acknowledge(DroneCommand::AcceptFile, 3);
    EXPECT_EQ(Result(), Succeeded(2, 0));
}

TEST_F(DanceUploadTest, CancellingErasesTheShow) {
    HoldAnswers();
    Click("m_UploadButton");
    ClickInDialog("m_CancelButton");
    EXPECT_NE(Message(), "") << "nobody cancels by a second touch";
    Pass(6);
    ClickInDialog("m_CancelButton");
    EXPECT_TRUE(Until([&] {
        return std::ranges::all_of(m_Drones,
                                   [](const auto& drone) { return drone.Heard(DroneCommand::EraseShow).has_value(); });
    }));
    Pass(20);
    EXPECT_EQ(Message(), "");
}

TEST_F(DanceUploadTest, FilesThatAreUnderWayArriveAfterTheConsoleHasClosed) {
    const LogCapture log;
    ChooseShow(3, 60);
    Click("m_UploadButton");
    ASSERT_TRUE(Until([&] { return log.Contains(LogLevel::Info, "开始向IPAddress"); }));
    m_Form->Close();
    EXPECT_TRUE(Until([&] { return FilesOnDrones() == std::vector{1, 1, 1}; }));
}

TEST_F(DanceUploadTest, TakesAShowWhoseHeaderComesFromWindows) {
    QFile header(m_Form->ProcedureMain()->DanceStepFolderPath + "/dancestep_header.dac");
    ASSERT_TRUE(header.open(QFile::ReadWrite));
    const QByteArray lines = header.readAll().replace("\n", "\r\n");
    header.seek(0);
    header.write(lines);
    header.close();
    Click("m_UploadButton");
    EXPECT_EQ(Result(), Succeeded(3, 0));
}

TEST_F(DanceUploadTest, ADamagedShowIsSentToNobody) {
    const QString header = m_Form->ProcedureMain()->DanceStepFolderPath + "/dancestep_header.dac";
    struct Case {
        const char* fault;
        std::function<void()> damage;
        const char* tip;
    };
    const Case cases[]{
        {"the MD5 of a file is missing", [&] { QFile::resize(header, QFileInfo(header).size() - 20); }, "60049"},
        {"there is no header", [&] { QFile::remove(header); }, "60008"},
    };
    for (const auto& [fault, damage, tip] : cases) {
        damage();
        Click("m_UploadButton");
        Pass(0.2);
        EXPECT_EQ(Tip(), Text(tip)) << fault;
        EXPECT_EQ(Message(), "") << fault;
    }
    EXPECT_EQ(m_Drones[0].TimesHeard(DroneMessage::FileHeader), 0);
}

}  // namespace
