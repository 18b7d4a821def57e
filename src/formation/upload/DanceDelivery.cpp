/*
 * Uploads a show in two phases and counts how many of its files arrived.
 * SendDanceInfoToLinkedPlanes checks the header, then announces the files to the drones with their
 * numbers; the replies come to OnFileResponse on the network thread and move the states of the
 * files. Update starts the content uploads when no file is left Announced, and ends when nothing
 * is open or time is up. m_Mutex guards m_Files and m_DanceStatus; End, HasAny and the other
 * helpers of Update expect the caller to hold it, and locking again inside them would deadlock.
 */
#include "formation/upload/DanceDelivery.h"

#include "base/files/FileUtility.h"
#include "cloud/data/DanceFile.h"
#include "engine/data/Log.h"
#include "engine/data/TextFormat.h"
#include "engine/frame/Routine.h"
#include "link/command/FormationCommands.h"
#include "link/dispatch/MavlinkMessageMgr.h"
#include "link/upload/FileResponse.h"

#include <algorithm>
#include <QFile>

static constexpr UploadPace Pace{.pause = std::chrono::milliseconds(10)};  // leaves the network time for other drones

// The lines of a show's header, which may have been written on Windows; none without the file.
static QStringList ReadHeader(const QString& folder) {
    QFile file(folder + '/' + DanceFile::HeaderName);
    if (!file.open(QFile::ReadOnly)) return {};
    // An empty file still gives one empty line, so the caller's check for an empty list catches
    // just a file that can't be opened.
    return QString::fromUtf8(file.readAll()).remove('\r').trimmed().split('\n');
}

// Takes the uploads by value, so that the coroutine owns them and they live until none is
// Uploading, looked at once a second.
static Routine FinishUploads(std::vector<UploadingFile> uploads) {
    const auto isUnderWay = [](const UploadingFile& upload) {
        return upload.CurrentState() == UploadingFile::State::Uploading;
    };
    while (std::ranges::any_of(uploads, isUnderWay)) co_await RealSeconds(1);
}

// m_OnFileResponse is the last member, so the mutex and the files that its callback uses are built
// before a reply can come in.
DanceDelivery::DanceDelivery(NetworkThread& network, const Clock& clock)
    : m_Network(network),
      m_Clock(clock),
      m_OnFileResponse(CommunicationMgr::MavLink::AddMLMsgListener<mavlink_file_response_info_t>(
          [this](const mavlink_file_response_info_t& info, const EndPoint& sender) { OnFileResponse(info, sender); },
          false)) {}

QString DanceDelivery::SendDanceInfoToLinkedPlanes(const Show& show, LinkedPlanes linkedPlanes) {
    const QStringList header = ReadHeader(show.folder);
    if (header.isEmpty()) {
        Log::Error("当前路径下找不到名为dancestep_header.dac的文件,路径:" + show.folder);
        return "60008";
    }
    if (show.danceStepIds.empty()) {
        Log::Error("当前路径下无法获取舞步文件编号,路径:" + show.folder);
        return "60008";
    }
    const auto commonHeads = MavlinkCUtil::GenerateHeadInfo(header);
    if (!commonHeads) return "60049";
    std::map<uint32_t, File> files;
    for (const uint32_t planeId : show.danceStepIds) {
        // The hashes start at the fourth line, in the order of danceStepIds: for the numbers 2, 5
        // and 9 the map holds 0, 1 and 2 entries here, so indices 3, 4 and 5 are read. The numbers
        // must differ, since a repeat adds no entry and shifts the rest. An index beyond the end
        // reads as empty text.
        const auto md5 = MavlinkCUtil::ToMD5Bytes(header.value(3 + int(files.size())));
        if (!md5 || md5->size() != 16) return "60049";
        mavlink_file_heads_t heads = *commonHeads;
        heads.plane_id = uint16_t(planeId);
        heads.md5 = *md5;
        heads.file_name = "dancestep0.dac|" + show.fileId.toLatin1();
        files[planeId].heads = heads;
    }

    // The checks above may fail and leave the previous upload as it was; from here on it is
    // replaced.
    m_Uploads.clear();
    m_Show = show;
    m_LinkedPlaneUploadList = std::move(linkedPlanes);
    m_StartTime = m_Clock.Seconds();
    // Held until the drones are told, so a quick reply waits and finds its file with the state
    // that Announce gave it.
    const std::lock_guard lock(m_Mutex);
    m_DanceStatus = DanceStatus::BroadDanceInfo;
    m_Files = std::move(files);
    Log::Info(Format("向{0}架飞机上传舞步信息!", std::min(m_Files.size(), m_LinkedPlaneUploadList.size())));
    for (auto& [planeId, file] : m_Files) Announce(planeId, file);
    return {};
}

void DanceDelivery::Announce(uint32_t planeId, File& file) {
    const auto plane = FindLinkedPlane(planeId);
    const QString path = PathOf(planeId);
    file.heads.file_size = uint32_t(FileUtility::GetFileSize(path));
    if (!plane) {
        Log::Info(Format("上传舞步信息失败的飞机PlaneID:{0}", planeId));
        file.state = FileState::Failed;
    } else if (!file.heads.file_size) {
        Log::Error(
            Format("文件不存在,向飞机上传舞步信息失败,PlaneID:{0},SN:{1},FilePath:{2}", planeId, plane->SN(), path));
        file.state = FileState::Failed;
    } else {
        Log::Info(Format("向飞机上传舞步信息,PlaneID:{0},SN:{1},FileName:{2},FileSize={3},MD5={4}!", planeId,
                         plane->SN(), DanceFile::Name(planeId), file.heads.file_size,
                         QString(file.heads.md5.ToBytes().toHex())));
        // Kept for LacksFile: a different drone that later takes this number has another serial
        // number and counts as lacking the file.
        file.receiver = plane->SN();
        plane->TCP_SendML(file.heads);
    }
}

std::optional<DanceDelivery::Result> DanceDelivery::Update(double timeout) {
    if (!IsRunning()) return {};
    const std::lock_guard lock(m_Mutex);
    // Comes first, so that a drone just lost no longer holds back the second phase, and its loss
    // already counts when the upload ends.
    SettleDropOuts();
    if (m_Clock.Seconds() - m_StartTime >= timeout) return End();
    // With files that are Wanted, Arrived and Failed the content phase starts and uploads the
    // first. When none is Wanted or Refused, the same call ends the upload. Refused doesn't hold
    // this phase back, but keeps the upload open until a later reply, a lost link or the timeout.
    if (m_DanceStatus == DanceStatus::BroadDanceInfo && !HasAny({FileState::Announced}))
        UploadDanceFileToLinkedPlanes();
    const bool isComplete = !HasAny({FileState::Announced, FileState::Wanted, FileState::Refused});
    return isComplete ? std::optional(End()) : std::nullopt;
}

// Files that haven't arrived count as failures, whatever their state. m_Files stays, since
// LacksFile judges by it afterwards.
DanceDelivery::Result DanceDelivery::End() {
    m_DanceStatus = DanceStatus::None;
    m_Uploads.clear();
    const auto hasArrived = [](const auto& file) { return file.second.state == FileState::Arrived; };
    const int successCount = int(std::ranges::count_if(m_Files, hasArrived));
    return {.successCount = successCount, .failureCount = int(m_Files.size()) - successCount};
}

bool DanceDelivery::LacksFile(const NetDevice& drone) {
    const std::lock_guard lock(m_Mutex);
    if (IsRunning() || m_Files.empty()) return false;
    // After an upload of files 1 to 3, drone 4 lacks one, too.
    const auto file = m_Files.find(drone.PlaneID());
    return file == m_Files.end() || file->second.state != FileState::Arrived || file->second.receiver != drone.SN();
}

void DanceDelivery::Cancel() {
    if (!IsRunning()) return;
    {
        const std::lock_guard lock(m_Mutex);
        End();
        // Without files LacksFile finds nothing lacking after a cancelled upload. The lock is
        // released before the erase commands go out.
        m_Files.clear();
    }
    for (const auto& plane : m_LinkedPlaneUploadList)
        plane->TCP_SendML(CommunicationMgr::MavLink::GetFormationCmd_ERASE_DANCE(plane->PlaneID()));
}

void DanceDelivery::Leave() {
    // The uploads must be moved out before End, which would clear them.
    if (!m_Uploads.empty()) RunFree(FinishUploads(std::move(m_Uploads)));
    const std::lock_guard lock(m_Mutex);
    End();
    m_Files.clear();
}

QString DanceDelivery::PathOf(uint32_t planeId) const { return m_Show.folder + '/' + DanceFile::Name(planeId); }

std::shared_ptr<LinkedPlane> DanceDelivery::FindLinkedPlane(uint32_t planeId) const {
    const auto found = std::ranges::find_if(m_LinkedPlaneUploadList, [planeId](const auto& plane) {
        return plane->ConncetState() == LinkState::Connected && plane->PlaneID() == planeId;
    });
    return found == m_LinkedPlaneUploadList.end() ? nullptr : *found;
}

void DanceDelivery::UploadDanceFileToLinkedPlanes() {
    m_DanceStatus = DanceStatus::UploadDanceFile;
    Log::Info(Format("向{0}架飞机上传舞步文件!", std::min(m_Files.size(), m_LinkedPlaneUploadList.size())));
    for (const auto& [planeId, file] : m_Files) {
        const auto plane = FindLinkedPlane(planeId);
        if (!plane || file.state != FileState::Wanted) continue;
        Log::Info(Format("向飞机上传舞步文件,PlaneID:{0},SN:{1},FileName:{2}!", planeId, plane->SN(),
                         DanceFile::Name(planeId)));
        m_Uploads.emplace_back(m_Network, PathOf(planeId), plane->IPAddress(), Pace);
    }
}

// Who has lost its link can't answer any more.
void DanceDelivery::SettleDropOuts() {
    for (const auto& plane : m_LinkedPlaneUploadList) {
        if (plane->ConncetState() != LinkState::Idle) continue;
        const auto file = m_Files.find(plane->PlaneID());
        if (file != m_Files.end() && file->second.state != FileState::Arrived) file->second.state = FileState::Failed;
    }
}

bool DanceDelivery::HasAny(std::initializer_list<FileState> states) const {
    return std::ranges::any_of(
        m_Files, [states](const auto& file) { return std::ranges::find(states, file.second.state) != states.end(); });
}

void DanceDelivery::OnFileResponse(const mavlink_file_response_info_t& info, const EndPoint& sender) {
    struct Meaning {
        FileState state;
        const char* logLine;
    };
    using Heads = FileHeadsResponse;
    static const std::map<Heads, Meaning> toHeads{
        {Heads::SendContent, {FileState::Wanted, "舞步文件头部信息验证成功,PlaneID:{0},EndPoint:{1}!"}},
        {Heads::AlreadyHere, {FileState::Arrived, "舞步文件已存在,PlaneID:{0},EndPoint:{1}!"}},
        {Heads::NoReceiver, {FileState::Refused, "发送舞步信息时,飞机建立Tcp失败,PlaneID:{0},EndPoint:{1}!"}},
        {Heads::DanceFileIsOpen, {FileState::Refused, "飞机需要关闭舞步文件,PlaneID:{0},EndPoint:{1}!"}}};
    using Content = FileContentResponse;
    static const std::map<Content, Meaning> toContent{
        {Content::TransferError, {FileState::Failed, "飞机的舞步文件传输错误,PlaneID:{0},EndPoint:{1}!"}},
        {Content::WrongSize, {FileState::Failed, "飞机传输舞步文件大小不一致,PlaneID:{0},EndPoint:{1}!"}},
        {Content::WrongMD5, {FileState::Failed, "飞机传输舞步文件md5不一致,PlaneID:{0},EndPoint:{1}!"}},
        {Content::Received, {FileState::Arrived, "飞机传输舞步文件成功,PlaneID:{0},EndPoint:{1}!"}},
        {Content::NoReceiver, {FileState::Failed, "上传舞步文件时,飞机建立Tcp失败,PlaneID:{0},EndPoint:{1}!"}}};
    const auto find = [](const auto& meanings, auto response) {
        const auto found = meanings.find(response);
        return found == meanings.end() ? nullptr : &found->second;
    };

    const std::lock_guard lock(m_Mutex);
    const auto file = m_Files.find(info.plane_id);
    if (file == m_Files.end() || m_DanceStatus == DanceStatus::None) return;
    const bool isAboutHeads = m_DanceStatus == DanceStatus::BroadDanceInfo;
    const Meaning* meaning =
        isAboutHeads ? find(toHeads, Heads(info.target_info)) : find(toContent, Content(info.target_info));
    if (meaning) Log::Info(Format(meaning->logLine, info.plane_id, sender.ToString()));
    const FileState unknown = isAboutHeads ? FileState::Wanted : FileState::Failed;
    // Arrived is final, so a late or repeated answer can't undo it. Answers without an entry in
    // the table count as Wanted for heads, which sends the content, and as Failed for content.
    if (file->second.state != FileState::Arrived) file->second.state = meaning ? meaning->state : unknown;
}
