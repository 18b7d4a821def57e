#pragma once
#include "link/device/LinkedPlane.h"
#include "link/dispatch/MavlinkListener.h"
#include "link/upload/UploadingFile.h"

#include <map>
#include <mutex>
#include <optional>
#include <vector>

// Brings the files of a show to the drones that have their numbers: each is told about its file first, and gets it
// unless it has it already. All at the same time, so that none waits for another. Main thread.
class DanceDelivery {
public:
    using LinkedPlanes = std::vector<std::shared_ptr<LinkedPlane>>;
    DanceDelivery(NetworkThread& network, const Clock& clock);

    struct Show {
        QString folder;
        QString fileId;                      // drones report it once they have the show
        std::vector<uint32_t> danceStepIds;  // the numbers of its files, ascending
    };
    // Returns the key of a text that says why it can't begin; empty when it has.
    QString SendDanceInfoToLinkedPlanes(const Show& show, LinkedPlanes linkedPlanes);

    struct Result {
        int successCount = 0, failureCount = 0;  // of the show's files; those of missing drones have failed
    };
    std::optional<Result> Update(double timeout);  // once a frame; the result when it ends

    void Cancel();  // no drone keeps a part of the show
    void Leave();   // what is under way still arrives

    // Whether the latest upload has ended without a word from this drone that it holds the file with its number. A show
    // that is made again keeps its name, so what drones report doesn't tell. Nobody lacks anything before an upload.
    bool LacksFile(const NetDevice& drone);

    bool IsRunning() const { return m_DanceStatus != DanceStatus::None; }

private:
    enum class DanceStatus { None, BroadDanceInfo, UploadDanceFile };
    enum class FileState { Announced, Wanted, Refused, Failed, Arrived };
    struct File {
        mavlink_file_heads_t heads;
        FileState state = FileState::Announced;
        QString receiver;  // the serial number of the drone that was told of it
    };

    QString PathOf(uint32_t planeId) const;
    std::shared_ptr<LinkedPlane> FindLinkedPlane(uint32_t planeId) const;
    void Announce(uint32_t planeId, File& file);
    void UploadDanceFileToLinkedPlanes();
    void SettleDropOuts();
    bool HasAny(std::initializer_list<FileState> states) const;
    Result End();

    void OnFileResponse(const mavlink_file_response_info_t& info, const EndPoint& sender);  // on the network thread

    NetworkThread& m_Network;
    const Clock& m_Clock;
    Show m_Show;
    LinkedPlanes m_LinkedPlaneUploadList;
    double m_StartTime = 0;
    std::vector<UploadingFile> m_Uploads;

    std::mutex m_Mutex;  // of what the network thread reads and changes, too
    DanceStatus m_DanceStatus = DanceStatus::None;
    std::map<uint32_t, File> m_Files;  // by the number of their drone

    MavlinkListener m_OnFileResponse;
};
