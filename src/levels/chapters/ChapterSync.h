#pragma once
#include "cloud/http/CloudRequests.h"
#include "cloud/packets/ChapterPackets.h"

class ChapterInfoComponent;

// Brings the progress on this device and the one in the cloud together, each time the network comes back. While the
// user looks at levels or plays one, that waits. What gets no answer is tried again later.
class ChapterSync : RoutineOwner {
public:
    explicit ChapterSync(ChapterInfoComponent& progress);
    void Start();  // anew, for the user whose progress was just opened

private:
    Routine SyncChapterInfos();
    void AskForChapterInfos();
    void OnGetChapterInfosResponse(const GetChapterInfosResponse& e);
    void OnLevelPassResponse(const EventSender& sender, const LevelPassResponse& e);
    void OnWebRequestFailure(const EventSender& sender, const WebRequestFailureEventArgs& e);

    ChapterInfoComponent& m_Progress;
    double m_DueTime = 0;  // when both are brought together again
    CloudRequests m_Requests;
    EventSubscriptions m_Events;
};
