#include "levels/chapters/ChapterSync.h"

#include "base/forms/UIExtension.h"
#include "base/GameEntry.h"
#include "cloud/data/StoredLogin.h"
#include "cloud/ExternalDataComponent.h"
#include "cloud/http/WebRequestFailureEventArgs.h"
#include "cloud/HttpComponent.h"
#include "engine/data/Log.h"
#include "engine/data/Settings.h"
#include "engine/data/TextFormat.h"
#include "engine/frame/FrameLoop.h"
#include "engine/frame/Now.h"
#include "levels/chapters/ChapterInfoComponent.h"
#include "levels/chapters/ChapterMerge.h"
#include "play/Place.h"

#include <algorithm>
#include <limits>

static constexpr double SecondsBetweenChecks = 1;
static constexpr double SecondsAfterFailure = 20;
static constexpr double Never = std::numeric_limits<double>::infinity();

// These screens show the progress, or are about to change it.
static bool ValidUIForm() {
    return std::ranges::none_of(
        std::array{UIFormId::ChapterForm, UIFormId::SelectForm, UIFormId::LevelForm, UIFormId::SettlementForm},
        [](UIFormId form) { return UIExtension::HasUIForm(form); });
}

// Who has mastered the new things of the second chapter elsewhere needs no word about them here.
static void RememberHint(const std::vector<ChapterInfo>& chapters) {
    if (chapters.size() < 2 || chapters[1].LevelInfoList.empty()) return;
    GameEntry::Setting().Set(Place::HintOfSecondChapter, chapters[1].LevelInfoList[0].LevelStarNumber);
}

ChapterSync::ChapterSync(ChapterInfoComponent& progress)
    : m_Progress(progress), m_Requests([] {}), m_Events(GameEntry::Event()) {
    m_Events.Subscribe(this, &ChapterSync::OnLevelPassResponse);
    m_Events.Subscribe(this, &ChapterSync::OnWebRequestFailure);
}

void ChapterSync::Start() {
    StopRoutines();
    RoutineOwner::Start(SyncChapterInfos());
}

Routine ChapterSync::SyncChapterInfos() {
    for (m_DueTime = 0;; co_await RealSeconds(SecondsBetweenChecks)) {
        if (!GameEntry::Http().NetworkReachable) {
            m_DueTime = 0;
        } else if (SteadySeconds() >= m_DueTime && ValidUIForm()) {
            AskForChapterInfos();
        }
    }
}

void ChapterSync::AskForChapterInfos() {
    m_DueTime = Never;
    const Settings& settings = GameEntry::Setting();
    const QString userId = StoredLogin::UserId(settings);
    if (!m_Progress.LastWriteTime().isValid()) return;
    if (userId.isEmpty() || StoredLogin::Sessid(settings).isEmpty()) return;
    Log::Info(Format("闯关信息：用户{0}联网后获取服务器章节信息! {1:HH:mm:ss}", userId, WallTime()));
    m_Requests.Send(GetChapterInfosRequest(userId), [this, userId](const GetChapterInfosResponse& e) {
        if (userId != StoredLogin::UserId(GameEntry::Setting())) return;  // somebody else may be here by now
        if (ValidUIForm()) {
            OnGetChapterInfosResponse(e);
        } else {
            m_DueTime = 0;  // what is played meanwhile makes this answer an old one
        }
    });
}

void ChapterSync::OnGetChapterInfosResponse(const GetChapterInfosResponse& e) {
    Log::Info(Format("闯关信息：获取章节解锁信息的网络反馈! status: {0}, tips: {1}, data: {2}, uploadTimes: {3}",
                     e.status, e.tips, e.data.size(), e.uploadTimes));
    if (e.status != WebResponsePacketBase::Success) return;
    const std::vector<ChapterInfo> local = m_Progress.GetChapterStarList();
    const QDateTime localTime = m_Progress.LastWriteTime();
    const int newer = ChapterMerge::CompareToLocalInfo(local, e.data, quint64(localTime.toMSecsSinceEpoch()));
    Log::Info(Format("对比服务器和本地数据后的结果为{0},其中-1表示服务器最新,0表示相同,1表示本地最新! {1:HH:mm:ss}",
                     newer, WallTime()));
    if (newer == 0) return;

    const auto merged = newer < 0 ? ChapterMerge::SyncLocalChapterInfo(local, e.data)
                                  : ChapterMerge::SyncServerChapterInfo(local, e.data);
    if (newer < 0) {
        const QDateTime newest = QDateTime::fromMSecsSinceEpoch(qint64(ChapterMerge::NewestTime(e.data)));
        RememberHint(merged);
        m_Progress.OverWriteChapterInfos(merged, newest);
        Log::Info(Format("闯关信息：使用服务器闯关关卡数据并覆写本地文件,LastWriteTime={0}!", newest));
    } else {
        if (merged != local) m_Progress.OverWriteChapterInfos(merged, localTime);
        Log::Info("闯关信息：使用本地闯关关卡数据并将本地数据更新到服务器!");
    }
    const QString userId = StoredLogin::UserId(GameEntry::Setting());
    for (const auto& upload : ChapterMerge::Uploads(userId, merged, e.data)) GameEntry::Http().AddWebRequest(upload);
}

void ChapterSync::OnLevelPassResponse(const EventSender&, const LevelPassResponse& e) {
    Log::Info(Format("闯关游戏关卡通关的网络反馈! status: {0}, tips: {1}, data: {2}, uploadTimes: {3}", e.status,
                     e.tips, e.data, e.uploadTimes));
}

// The network is there, but the cloud is busy, or behind the sign-in page of the Wi-Fi.
void ChapterSync::OnWebRequestFailure(const EventSender&, const WebRequestFailureEventArgs& e) {
    const bool isOurs = e.IsFor<GetChapterInfosResponse>() || e.IsFor<LevelPassResponse>();
    if (isOurs) m_DueTime = SteadySeconds() + SecondsAfterFailure;
}
