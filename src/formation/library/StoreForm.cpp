#include "formation/library/StoreForm.h"

#include "base/forms/Ask.h"
#include "base/forms/UIExtension.h"
#include "base/GameEntry.h"
#include "base/tips/ShowMessageMgr.h"
#include "cloud/ExternalDataComponent.h"
#include "cloud/HttpComponent.h"
#include "engine/data/Log.h"
#include "engine/frame/Now.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "formation/preview/PreviewedShow.h"
#include "link/DroneManager.h"
#include "play/ProcedureMain.h"

#include <QDir>

static const std::map<StoreMode, QString> StoreButtons{{StoreMode::Universal, "m_UniversalButton"},
                                                       {StoreMode::Authorize, "m_AuthorizeButton"},
                                                       {StoreMode::Program, "m_ProgramButton"}};

void StoreForm::OnInit(std::any userData) {
    UGuiForm::OnInit(userData);
    m_ListArea = Find<Widget>("m_ListArea");
    m_ListView = Find<ScrollView>("m_StoreScrollView");
    m_NoticePanel = Find<Widget>("m_NoticePanel");
    m_RefreshingPanel = Find<Widget>("m_RefreshingPanel");
    m_NetworkText = Find<Label>("m_NetworkText");
    m_StoreScrollView = std::make_unique<StoreScrollView>(*this, *m_ListView);
    m_PlacementPanel = std::make_unique<PlacementPanel>(*this, *Find<Widget>("m_PlacementPanel"));
    m_FilmPanel = std::make_unique<FilmPanel>(*this, *Find<Widget>("m_GIFPanel"));
    m_Downloads.onEnded.ListenTo([this] {
        if (IsOpen()) m_StoreScrollView->RefreshScrollViewData();
    });

    for (const auto& [storeMode, button] : StoreButtons) OnClick(button, [this, mode = storeMode] { OpenStore(mode); });
    OnClick("m_RefreshButton", [this] { OpenStore(m_StoreMode); });
    OnClick("m_RetryButton", [this] { OpenStore(m_StoreMode); });
    OnClick("m_ReturnButton", [this] { Close(); });
}

void StoreForm::OnOpen(std::any userData) {
    UGuiForm::OnOpen(userData);
    m_ProcedureMain = UserDataAs<ProcedureMain*>(userData).value_or(nullptr);
    if (!m_ProcedureMain) Log::Warning("ProcedureMain is invalid when open StoreForm.");
    m_LocationMode = m_ProcedureMain ? m_ProcedureMain->LocationMode : LocationMode::QR;
    m_PlacementPanel->Initialize();
    m_FilmPanel->Hide();
    OpenStore(StoreMode::Universal);
}

// The console compares drones with the catalogue that was loaded last: it has to be that of the chosen show.
void StoreForm::OnClose(bool isShutdown, std::any userData) {
    UGuiForm::OnClose(isShutdown, userData);
    m_PlacementPanel->Shutdown();
    m_FilmPanel->Hide();
    if (m_ProcedureMain) GameEntry::ExternalData().LoadDanceStepInfos(m_ProcedureMain->StoreMode, m_LocationMode);
    m_ProcedureMain = nullptr;
}

void StoreForm::OnCover() {
    UGuiForm::OnCover();
    FadeOutAlpha(0.3f);
}

void StoreForm::OnReveal() {
    UGuiForm::OnReveal();
    FadeInAlpha(0.3f);
    m_StoreScrollView->RefreshScrollViewData();
}

void StoreForm::OnUpdate(float elapseSeconds, float realElapseSeconds) {
    UGuiForm::OnUpdate(elapseSeconds, realElapseSeconds);
    m_StoreScrollView->FitTo(*m_ListArea);
    ShowNetwork();
}

// For those who build drones.
void StoreForm::ShowNetwork() const {
    const HttpComponent& http = GameEntry::Http();
    m_NetworkText->SetActive(GameEntry::DroneMgr().DeveloperMode());
    if (!m_NetworkText->Active()) return;  // a new text draws the whole screen anew, even where nobody sees it
    m_NetworkText->SetText(
        Format("NetworkReachable={0}@{1}@{2:HH:mm:ss:fff}", http.NetworkReachable, http.AddressesLength, WallTime()));
}

// ---- The catalogues ----

void StoreForm::OpenStore(StoreMode storeMode) {
    m_StoreMode = storeMode;
    m_Downloads.ForgetFailedPreviews();
    for (const auto& [mode, button] : StoreButtons) Find<Widget>(button)->Set("chosen", mode == storeMode);
    // Until the answer comes, nobody takes what another catalogue has, or that it has nothing, for this one's.
    m_ListView->SetActive(false);
    m_ListView->ScrollToStart();
    m_NoticePanel->SetActive(false);
    m_Refreshing.Stop();  // what another tab has asked for isn't shown in this one
    m_Refreshing = Start(RefreshStore());
}

bool StoreForm::CanFetch() const { return m_StoreMode != StoreMode::Program && GameEntry::Http().NetworkReachable; }

Routine StoreForm::RefreshStore() {
    static constexpr double LeastSeconds = 1;  // so that one sees that something happens
    const Clock& clock = GameEntry::Base().GetClock();
    const double start = clock.Seconds();
    m_RefreshingPanel->SetActive(true);
    if (CanFetch()) {
        const auto answer = m_Requests.Ask(GetDanceInfoListRequest(quint8(m_StoreMode)));
        const std::optional<GetDanceInfoListResponse> response = co_await answer;
        response ? OnGetDanceInfoList(*response) : ShowLocalDanceStepInfos();
    } else {
        ShowLocalDanceStepInfos();
    }
    co_await RealSeconds(std::max(0.0, start + LeastSeconds - clock.Seconds()));
    m_RefreshingPanel->SetActive(false);
}

void StoreForm::OnGetDanceInfoList(const GetDanceInfoListResponse& response) {
    Log::Info(Format("获取舞步信息列表的网络反馈! status: {0}, tips: {1}, data: {2}, uploadTimes: {3}", response.status,
                     response.tips, response.data.dancestep.size(), response.uploadTimes));
    if (response.status != GetDanceInfoListResponse::Success) return ShowDanceStepInfos({}, "90047");
    std::vector<DanceStepInfo> danceStepInfos = response.data.dancestep;
    std::erase_if(danceStepInfos, [this](const DanceStepInfo& info) {
        return LocationMode(info.positionType) != m_LocationMode || StoreMode(info.bookType) != m_StoreMode;
    });
    GameEntry::ExternalData().OverWriteDanceStepInfos(danceStepInfos, m_StoreMode, m_LocationMode);
    ShowDanceStepInfos(std::move(danceStepInfos));
}

// The user's own, or what is left of the others while the cloud can't be reached.
void StoreForm::ShowLocalDanceStepInfos() {
    const bool isOwn = m_StoreMode == StoreMode::Program;
    const char* failure = isOwn ? "" : GameEntry::Http().NetworkReachable ? "30133" : "30124";
    ShowDanceStepInfos(GameEntry::ExternalData().LoadDanceStepInfos(m_StoreMode, m_LocationMode), failure);
}

void StoreForm::ShowDanceStepInfos(std::vector<DanceStepInfo> danceStepInfos, const char* failure) {
    m_DanceStepInfos = std::move(danceStepInfos);
    m_StoreScrollView->Initialize(m_DanceStepInfos, false);
    m_ListView->SetActive(!m_DanceStepInfos.empty());
    m_NoticePanel->Set("hint", m_StoreMode == StoreMode::Program ? "Shows.EmptyHint" : "");
    m_NoticePanel->Set("failure", failure);
    m_NoticePanel->SetActive(m_DanceStepInfos.empty());
}

// ---- What cells ask for ----

bool StoreForm::IsChosen(const DanceStepPaths& paths) const {
    return m_ProcedureMain && m_ProcedureMain->DanceStepFolderPath == paths.folder;
}

void StoreForm::PutIntoProcedure(const DanceStepInfo& danceStepInfo, const QString& folder) {
    if (!m_ProcedureMain) return;
    m_ProcedureMain->DanceStepInfo = danceStepInfo;
    m_ProcedureMain->DanceStepFolderPath = folder;
    m_ProcedureMain->StoreMode = m_StoreMode;
}

void StoreForm::Choose(const DanceStepInfo& danceStepInfo, const DanceStepPaths& paths) {
    PutIntoProcedure(danceStepInfo, paths.folder);
    GameEntry::ShowMessageMgr().ShowBlackTipFormat_L(
        "60075", 2.5f, GameEntry::ExternalData().GetDanceStepName(danceStepInfo), danceStepInfo.dronenum);
    Close();
}

void StoreForm::ShowPlacement(const DanceStepInfo& danceStepInfo, const DanceStepPaths& paths) {
    m_PlacementPanel->RefreshPlacementPanel(paths.folder, m_StoreMode, danceStepInfo,
                                            PlacementPanel::Alignment::Centre);
}

void StoreForm::ShowFilm(const DanceStepInfo&, const DanceStepPaths& paths) { m_FilmPanel->Show(paths.preview); }

void StoreForm::ShowIn3D(const DanceStepInfo& danceStepInfo, const DanceStepPaths& paths) {
    UIExtension::OpenUIForm(UIFormId::SimulationForm, PreviewedShow{danceStepInfo, paths.folder, m_StoreMode});
}

void StoreForm::Delete(const DanceStepInfo& danceStepInfo, const DanceStepPaths& paths) {
    if (paths.folder.isEmpty()) return;
    const auto remove = [this, paths] {
        if (IsChosen(paths)) PutIntoProcedure({}, {});
        if (!paths.zip.isEmpty()) QFile::remove(paths.zip);
        QDir(paths.folder).removeRecursively();
        CanFetch() ? m_StoreScrollView->RefreshScrollViewData() : ShowLocalDanceStepInfos();
    };
    if (CanFetch()) return remove();
    Ask("Gallery.Delete", Text("Shows.DeleteQuestion", GameEntry::ExternalData().GetDanceStepName(danceStepInfo)),
        remove);  // it can't be fetched again
}
