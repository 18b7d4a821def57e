#include "programming/python/PythonUpload.h"

#include "base/files/FileUtility.h"
#include "base/GameEntry.h"
#include "engine/data/Log.h"
#include "engine/data/TextFormat.h"
#include "engine/frame/Now.h"
#include "link/device/LinkedPlane.h"
#include "link/dispatch/MavlinkMessageMgr.h"
#include "link/upload/FileResponse.h"

#include <QTextBoundaryFinder>

static constexpr double UploadTimeout = 15;
static constexpr uint8_t PythonFile = 3;

PythonUpload::PythonUpload()
    : m_FileResponses(CommunicationMgr::MavLink::AddMLMsgListener<mavlink_file_response_info_t>(
          [this](const auto& response, const EndPoint& sender) { OnFileResponse(response, sender); }, true)) {}

QByteArray PythonUpload::FileNameFor(const QString& name) {
    constexpr int Room = 50;
    const QByteArray extension = ".py";
    QString stem = name.endsWith(extension) ? name.chopped(extension.size()) : name;
    QTextBoundaryFinder letters(QTextBoundaryFinder::Grapheme, stem);
    letters.toEnd();
    while (stem.toUtf8().size() + extension.size() > Room) stem.truncate(letters.toPreviousBoundary());
    return stem.toUtf8() + extension;
}

void PythonUpload::Begin(const LinkedPlane& plane, const QString& filePath, const QString& name) {
    End();
    m_Step = Step::Announced;
    m_Drone = plane.IPAddress();
    m_FilePath = filePath;
    m_Deadline = SteadySeconds() + UploadTimeout;
    plane.TCP_SendML(mavlink_file_heads_t{.file_size = uint32_t(FileUtility::GetFileSize(filePath)),
                                          .plane_id = plane.PlaneID(),
                                          .file_type = PythonFile,
                                          .md5 = FileUtility::GetFileMD5(filePath),
                                          .file_name = FileNameFor(name)});
}

void PythonUpload::OnFileResponse(const mavlink_file_response_info_t& response, const EndPoint& sender) {
    if (m_Step == Step::None || sender.address != m_Drone) return;
    Log::Info(Format("Drone {0} at {1} says {2} about the Python program", response.plane_id, sender.ToString(),
                     response.target_info));
    if (m_Step == Step::Sending) {
        const auto answer = FileContentResponse(response.target_info);
        if (answer <= FileContentResponse::NoReceiver) Finish(answer == FileContentResponse::Received);
        return;
    }
    switch (FileHeadsResponse(response.target_info)) {
        case FileHeadsResponse::SendContent:
            m_Step = Step::Sending;
            m_Transfer.emplace(GameEntry::Network(), m_FilePath, m_Drone);
            break;
        case FileHeadsResponse::AlreadyHere:
            return Finish(true);
        case FileHeadsResponse::NoReceiver:
        case FileHeadsResponse::DanceFileIsOpen:
            return Finish(false);
    }
}

// An answer that comes later begins nothing any more.
void PythonUpload::Update() {
    if (m_Step != Step::None && SteadySeconds() >= m_Deadline) Finish(false);
}

void PythonUpload::End() {
    m_Step = Step::None;
    m_Transfer.reset();
}

void PythonUpload::Finish(bool isThere) {
    End();
    onFinished.Invoke(isThere);
}
