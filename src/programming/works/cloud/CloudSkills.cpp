#include "programming/works/cloud/CloudSkills.h"

#include "base/GameEntry.h"
#include "base/tips/ShowTip.h"
#include "cloud/data/StoredLogin.h"
#include "cloud/ExternalDataComponent.h"
#include "cloud/HttpComponent.h"
#include "engine/data/Log.h"
#include "engine/data/TextFormat.h"
#include "engine/frame/Now.h"
#include "programming/works/cloud/SkillMerge.h"

#include <algorithm>
#include <QtConcurrentRun>

static constexpr double ShortestRefresh = 1;  // seconds: what only flashes can't be read

CloudSkills::CloudSkills() : m_Requests([] { ShowTip("30133"); }) {}

void CloudSkills::Close() {
    if (m_Upload.IsRunning()) ShowTip("30121");  // it hasn't been sent yet
    StopRoutines();
    m_Requests.Forget();
    m_Lists.clear();
    m_RefreshingUntil = 0;
    m_IsMerging = false;
}

bool CloudSkills::HasUser() { return !GameEntry::ExternalData().UserDetailInfo().uid.isEmpty(); }

bool CloudSkills::CanBeAsked() {
    return GameEntry::Http().NetworkReachable && !StoredLogin::Sessid(GameEntry::Setting()).isEmpty();
}

bool CloudSkills::IsRefreshing() const {
    return m_Requests.IsWaiting() || m_IsMerging || SteadySeconds() < m_RefreshingUntil;
}

const ProgramInfo* CloudSkills::Find(SkillFormProgramMode mode, qint64 createTime) {
    const std::vector<ProgramInfo>& programInfos = m_Lists[mode].programInfos;
    const auto found = std::ranges::find(programInfos, createTime, &ProgramInfo::createTime);
    return found == programInfos.end() ? nullptr : &*found;
}

// ---- The list ----

void CloudSkills::GetSkillInfoList(SkillFormProgramMode mode) {
    if (CanBeAsked()) Start(Refresh(mode, nullptr));
}

// The tip tells about what came before, once the list shows it.
Routine CloudSkills::Refresh(SkillFormProgramMode mode, const char* tip) {
    m_Lists[mode].isCurrent = false;
    m_RefreshingUntil = SteadySeconds() + ShortestRefresh;
    const auto answer = m_Requests.Ask(GetSkillInfoListRequest(mode));
    std::optional<GetSkillInfoListResponse> response = co_await answer;
    if (!response) {
        ShowTip("30133");
    } else if (response->status != WebResponsePacketBase::Success) {
        ShowTip("30134");
    } else {
        std::erase_if(response->data, [mode](const ProgramInfo& info) { return info.skillType != int(mode); });
        m_Lists[mode] = {std::move(response->data), true};
        if (tip) ShowTip(tip);
    }
}

// ---- Sync ----

void CloudSkills::SyncServerProgramInfos(const SkillLibrary& library) {
    if (!CanBeAsked()) return ShowTip("30124");
    if (!m_IsMerging) Start(Sync(library));
}

Routine CloudSkills::Sync(SkillLibrary library) {
    const SkillFormProgramMode mode = library.Mode();
    co_await Refresh(mode, nullptr);
    if (!m_Lists[mode].isCurrent || m_IsMerging) co_return;
    if (m_Lists[mode].programInfos.empty()) {
        ShowTip("30125");
        co_return;
    }
    ShowTip("30119");
    m_IsMerging = true;
    const QDateTime now = WallTime();
    const auto merge = std::make_shared<SkillMerge>(library, m_Lists[mode].programInfos, now);
    const auto merging = QtConcurrent::run([merge] { return merge->Run(); });
    const std::optional<SkillLibrary::Records> records = co_await merging;
    m_IsMerging = false;
    if (!records) {
        ShowTip("90047");
        co_return;
    }
    Log::Info("根据编号同步服务器数据，覆写到本地!");
    onChanged.Invoke(mode, *records);
}

// ---- Upload ----

// The user has gone on with the project on another device.
static bool IsFromElsewhere(const ProgramInfo& stored, const SkillInfo& skillInfo, const QString& program) {
    return stored.blockJsonData != program && !skillInfo.CloudPrograms.contains(FingerprintOf(stored.blockJsonData));
}

void CloudSkills::Upload(const SkillLibrary& library, const SkillInfo& skillInfo) {
    if (!CanBeAsked()) {
        Log::Error("网络未连接,不能上传作品!");
        return ShowTip("30124");
    }
    m_Upload = Start(UploadOnce(library, skillInfo.CreateTime));
}

// Who doesn't know what the cloud has would store the project there a second time.
Routine CloudSkills::UploadOnce(SkillLibrary library, qint64 createTime) {
    co_await Until([this] { return !m_Requests.IsWaiting() && !m_IsMerging; });  // it may be on its way already
    co_await Refresh(library.Mode(), nullptr);  // another device may have changed something just now
    if (!m_Lists[library.Mode()].isCurrent) co_return;

    const SkillLibrary::Records records = library.LoadSkillInfos();
    const auto own = std::ranges::find(records, createTime, &SkillInfo::CreateTime);
    if (own == records.end() || own->Synchronized) co_return;  // the first of two taps has uploaded it
    const std::optional<QString> program = library.ReadProgram(*own);
    program ? Send(library, records, *own, *program) : ShowTip("30121");  // it would take the place of a good one
}

void CloudSkills::Send(const SkillLibrary& library, const SkillLibrary::Records& records, const SkillInfo& own,
                       const QString& program) {
    SkillInfo skillInfo = own;
    const ProgramInfo* stored = Find(library.Mode(), own.CreateTime);
    if (stored && IsFromElsewhere(*stored, own, program)) {
        // Both versions stay: this one becomes a project of its own.
        skillInfo.CreateTime = SkillLibrary::FreeCreateTime(records, WallTime().toMSecsSinceEpoch());
        stored = nullptr;
    }
    // From now on the cloud may have either program: its answer may never be heard.
    skillInfo.CloudPrograms = (stored ? FingerprintOf(stored->blockJsonData) : QString()) + FingerprintOf(program);
    const auto changed = library.Update([&](auto& current) { std::ranges::replace(current, own, skillInfo); });
    if (!changed) return ShowTip("90047");
    onChanged.Invoke(library.Mode(), *changed);
    const OrderedJson body = RequestSkillBody(skillInfo, program, library.Mode(), stored ? stored->infoId : 0);
    const auto request =
        stored ? WebRequestPacketBase(ModifySkillInfoRequest(body)) : WebRequestPacketBase(AddSkillInfoRequest(body));
    m_Requests.Add(request, [this, library, skillInfo](const WebResponsePacketBase& e) {
        OnUploaded(library, skillInfo, e.status);
    });
}

void CloudSkills::OnUploaded(const SkillLibrary& library, const SkillInfo& skillInfo, qint32 status) {
    if (status != WebResponsePacketBase::Success) return ShowTip("30121");
    // What has changed on the way isn't in the cloud.
    const auto records = library.Update([&](SkillLibrary::Records& records) {
        const auto uploaded = std::ranges::find(records, skillInfo);
        if (uploaded != records.end()) uploaded->Synchronized = true;
    });
    if (records) onChanged.Invoke(library.Mode(), *records);
    Start(Refresh(library.Mode(), "30120"));
}

// ---- Deletion ----

void CloudSkills::SendDeleteSkillInfoRequest(SkillFormProgramMode mode, const SkillInfo& skillInfo) {
    const ProgramInfo* stored = Find(mode, skillInfo.CreateTime);
    if (!stored) {
        return Log::Error(Format("服务器编程作品内找不到CreateTime={0}的数据,不能发送删除请求!", skillInfo.CreateTime));
    }
    m_Requests.Send(DeleteSkillInfoRequest(stored->infoId), [this, mode](const DeleteSkillInfoResponse& e) {
        if (e.status != WebResponsePacketBase::Success) return ShowTip("30123");
        Start(Refresh(mode, "30122"));
    });
}
