/*
 * Uploads a real file to a simulated drone and checks how the transfer ends on both sides.
 * Announce() has to come first, since it tells the drone the size and MD5 to expect, and an upload
 * without it fails. UploadingFile then reports its own state, while the drone's verdict on the
 * content arrives as a separate message that the fixture collects in m_Responses. Sent therefore
 * doesn't mean that the drone accepted the file.
 */
#include "link/upload/UploadingFile.h"

#include "base/files/FileUtility.h"
#include "engine/data/Log.h"
#include "link/LinkTest.h"
#include "link/upload/FileResponse.h"

using namespace std::chrono_literals;

namespace {

using testing::ElementsAre;
using testing::IsEmpty;
using enum UploadingFile::State;

class UploadingFileTest : public LinkTest {
protected:
    UploadingFileTest() {
        QFile file(m_FilePath);
        EXPECT_TRUE(file.open(QFile::WriteOnly));
        // The digits of 0 to 19999 make 88,890 bytes. The file is closed when the constructor
        // ends, before a test reads it.
        for (int i = 0; i < 20'000; ++i) file.write(QByteArray::number(i));
    }

    // Tells the drone about the file and waits until it has agreed to take it.
    void Announce(uint32_t size, const QByteArray& md5) {
        m_DroneMgr.LinkedManager().FirmwareFileHeads(
            {.file_size = size, .file_type = 3, .md5 = md5, .file_name = QByteArray("program.py")});
        ASSERT_TRUE(Until([&] { return m_Responses.size() == 1; }));
        EXPECT_EQ(FileHeadsResponse(m_Responses.front()), FileHeadsResponse::SendContent);
        // The agreement must not remain, or ContentResponse() would take it for the verdict on the
        // content.
        m_Responses.clear();
    }
    void Announce() { Announce(FileUtility::GetFileSize(m_FilePath), FileUtility::GetFileMD5(m_FilePath)); }

    UploadingFile Upload(UploadPace pace = {.maxRetryAttempts = 2, .retryDelay = 1ms}) {
        return UploadingFile(m_Network, m_FilePath, m_Drone.State().address, pace);
    }
    UploadingFile::State ResultOf(const UploadingFile& upload) {
        EXPECT_TRUE(Until([&] { return upload.CurrentState() != Uploading; }));
        return upload.CurrentState();
    }
    FileContentResponse ContentResponse() {
        EXPECT_TRUE(Until([&] { return !m_Responses.empty(); }));
        // Takes the latest response and leaves the list as it is, so a test can still count the
        // responses.
        return FileContentResponse(m_Responses.back());
    }

    const QString m_FilePath = m_Folder.filePath("program.py");
    SimulatedDrone& m_Drone = Link(1);
    std::vector<int> m_Responses;
    // Declared after m_Responses and so destroyed before it, as its callback writes there.
    MavlinkListener m_Listener = CommunicationMgr::MavLink::AddMLMsgListener<mavlink_file_response_info_t>(
        [this](const auto& response, const EndPoint&) { m_Responses.push_back(response.target_info); }, true);
};

TEST_F(UploadingFileTest, BringsTheFileToTheDrone) {
    Announce();
    const UploadingFile upload = Upload();
    EXPECT_EQ(ResultOf(upload), Sent);
    EXPECT_EQ(upload.Progress(), 1);
    EXPECT_EQ(ContentResponse(), FileContentResponse::Received);
    ASSERT_EQ(m_Drone.Files().size(), 1u);
    EXPECT_EQ(m_Drone.Files()[0].content.size(), FileUtility::GetFileSize(m_FilePath));
}

TEST_F(UploadingFileTest, TheDroneTellsWhenTheContentIsAnother) {
    // The size is right and the MD5 is not, so the transfer runs to its end and the drone objects
    // only then.
    Announce(FileUtility::GetFileSize(m_FilePath), QByteArray(16, 'x'));
    EXPECT_EQ(ResultOf(Upload()), Sent);
    EXPECT_EQ(ContentResponse(), FileContentResponse::WrongMD5);
    EXPECT_THAT(m_Drone.Files(), IsEmpty());
}

TEST_F(UploadingFileTest, FailsAfterSomeAttemptsWhenTheDroneBreaksItOff) {
    const LogCapture log;
    Announce(10, QByteArray(16, 'x'));  // it has had enough after 10 bytes
    // The number includes the first attempt: the log tells of a second failure but not of a third.
    EXPECT_EQ(ResultOf(Upload({.pause = 1ms, .maxRetryAttempts = 2, .retryDelay = 1ms})), Failed);
    EXPECT_TRUE(log.Contains(LogLevel::Error, "第2次上传文件失败"));
    EXPECT_FALSE(log.Contains(LogLevel::Error, "第3次上传文件失败"));
}

TEST_F(UploadingFileTest, FailsWithoutAReceiverOrAFile) {
    // Nothing was announced yet, so the drone expects no file.
    EXPECT_EQ(ResultOf(Upload()), Failed);
    Announce();
    QFile::remove(m_FilePath);
    EXPECT_EQ(ResultOf(Upload()), Failed);
}

TEST_F(UploadingFileTest, FailsWhenTheFileBecomesShorter) {
    Announce();
    const UploadingFile upload = Upload({.pause = 1ms, .maxRetryAttempts = 1});
    // The file must shrink during the transfer, not before it. The pause keeps the upload from
    // finishing first.
    EXPECT_TRUE(Until([&] { return upload.Progress() > 0; }));
    QFile::resize(m_FilePath, 1);
    EXPECT_EQ(ResultOf(upload), Failed);
    // The drone was promised 88,890 bytes and got fewer.
    EXPECT_EQ(ContentResponse(), FileContentResponse::WrongSize);
}

TEST_F(UploadingFileTest, EndsWithItsObject) {
    Announce();
    // Without a delay a further attempt would follow at once, so one that outlived the object
    // would show up below. The upload is moved into the pointer after it was created.
    auto upload = std::make_unique<UploadingFile>(Upload({.pause = 1ms, .retryDelay = 0ms}));
    EXPECT_TRUE(Until([&] { return upload->Progress() > 0; }));
    upload.reset();
    EXPECT_EQ(ContentResponse(), FileContentResponse::WrongSize);
    // Leaves time for a second response, which would mean another attempt.
    Settle();
    EXPECT_THAT(m_Responses, ElementsAre(1)) << "it doesn't try again";
}

}  // namespace
