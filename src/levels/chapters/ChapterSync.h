#pragma once
#include "cloud/http/CloudRequests.h"
#include "cloud/packets/ChapterPackets.h"

class ChapterInfoComponent;

// Brings the progress on this device and the one in the cloud together, each time the network comes back. While the
// user looks at levels or plays one, that waits. What goes wrong is made good the next time.
class ChapterSync : RoutineOwner {
public:
    explicit ChapterSync(ChapterInfoComponent& progress);
    void Start();  // anew, for the user whose progress was just opened

private:
    Routine SyncChapterInfos();
    void AskForChapterInfos();
    void OnGetChapterInfosResponse(const GetChapterInfosResponse& e);
    void OnLevelPassResponse(const EventSender& sender, const LevelPassResponse& e);

    ChapterInfoComponent& m_Progress;
    bool m_IsDue = true;  // nothing was brought together since the network was gone
    CloudRequests m_Requests;
    EventSubscriptions m_Events;
};
