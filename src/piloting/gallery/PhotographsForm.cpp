#include "piloting/gallery/PhotographsForm.h"

#include "base/GameEntry.h"
#include "base/tips/ShowTip.h"
#include "base/utility/FolderUtility.h"
#include "cloud/ExternalDataComponent.h"
#include "engine/data/Log.h"
#include "engine/device/Device.h"
#include "engine/net/WebRequests.h"
#include "link/command/HttpAddresses.h"
#include "link/DroneManager.h"

#include <algorithm>
#include <QFile>
#include <QSet>

void PhotographsForm::OnInit(std::any userData) {
    UGuiForm::OnInit(userData);
    m_ReturnButton = Find<Widget>("m_ReturnButton");
    m_SourcePanel = Find<Widget>("m_SourcePanel");
    m_iOSSyncButton = Find<Widget>("m_iOSSyncButton");
    m_ListArea = Find<Widget>("m_ListArea");
    m_ListView = Find<ScrollView>("m_PhotoScrollView");
    m_EmptyPhotoRect = Find<Widget>("m_EmptyPhotoRect");
    m_RefreshingPanel = Find<Widget>("m_RefreshingPanel");
    m_EditorPanel = Find<Widget>("m_EditorPanel");
    m_PhotoScrollView = std::make_unique<PhotoScrollView>(*this, *m_ListView, *Find<WidgetTemplate>("m_PhotoItem"));
    m_GarbagePanel = std::make_unique<GarbagePanel>(*this, *Find<Widget>("m_GarbagePanel"));
    m_PreviewPanel = std::make_unique<PreviewPanel>(*this, *Find<Widget>("m_PreviewPanel"));

    const auto showPage = [this](PhotoMode mode) {
        m_GarbagePanel->ShowOrHideGarbagePanel(false);
        UpdateAerialBattleAndPictureButtonSprite(mode);
    };
    for (const char* name : {"m_AerialButton", "m_BattleButton", "m_PictureButton"}) {
        const auto mode = PhotoMode(m_PageButtons.size());
        m_PageButtons.push_back(Find<Widget>(name));
        OnClick(name, [showPage, mode] { showPage(mode); });
    }
    OnClick("m_RetryButton", [this, showPage] { showPage(m_CurrentMode); });
    OnClick("m_ReturnButton", [this] { Close(); });
    OnClick("m_CloseEditorPanelButton", [this] { m_EditorPanel->SetActive(false); });
    OnClick("m_OpenFolderButton", [this] { OnOpenFolderButtonClickEvent(); });
    OnClick("m_BatchDeleteButton", [this] {
        m_EditorPanel->SetActive(false);
        m_GarbagePanel->ShowOrHideGarbagePanel(true);
    });
    OnClick("m_iOSSyncButton", [this] {
        if (!m_SynchingOniOS) Start(OniOSSyncButtonClickEvent());
    });
    m_iOSSyncButton->SetActive(Device::Current().Info().kind == DeviceKind::IPhone);
    Find<Widget>("m_OpenFolderButton")->SetActive(Device::Current().IsDesktop());

    m_GarbagePanel->SelectMediaEvent.ListenTo([this](bool selectAll) { OnGarbagePanelSelectMediaEvent(selectAll); });
    m_GarbagePanel->RefreshToggleEvent.ListenTo([this](bool active) { OnGarbagePanelRefreshToggleEvent(active); });
    m_GarbagePanel->DeleteMediaEvent.ListenTo([this] {
        if (m_Drone.RefuseAnother()) return;
        std::vector<SnapInfo> selected;
        for (const auto& [name, snapInfo] : ToggleOnSnapInfoDict) selected.push_back(snapInfo);
        std::erase_if(SnapInfos, [this](const SnapInfo& snapInfo) { return IsSelected(snapInfo); });
        m_PhotoScrollView->Refresh(false);
        m_ListRequest.Stop();
        m_ListRequest = Start(DeleteSelectedPhotoItems(selected));
    });
    m_PhotoScrollView->AtBottomEvent.ListenTo([this] {
        if (!IsOnDrone() || m_ListRequest.IsRunning()) return;
        Log::Info(Format("循环列表拖拽到底部的事件!{0:HH:mm:ss:fff}", QDateTime::currentDateTime()));
        LoadLinkedPlaneMediaInfo();
    });
    m_Downloads.onEnded.ListenTo([this](const QString& filePath) {
        const bool isThumbnail = filePath.contains("/thumb/");
        if (!isThumbnail && Device::Current().Info().kind == DeviceKind::Android) FolderUtility::RefreshMedia(filePath);
        if (IsOpen()) m_PhotoScrollView->RefreshScrollViewData();
    });
}

void PhotographsForm::OnOpen(std::any userData) {
    UGuiForm::OnOpen(userData);
    FadeInAlpha(0.3f);
    m_Folder = MediaFolder(GameEntry::ExternalData().UserFolder());
    m_SynchingOniOS = false;
    m_PreviewPanel->Shutdown();
    m_GarbagePanel->ShowOrHideGarbagePanel(false);
    UpdateAerialBattleAndPictureButtonSprite(PhotoMode::Aerial);
}

void PhotographsForm::OnClose(bool isShutdown, std::any userData) {
    UGuiForm::OnClose(isShutdown, userData);
    m_PreviewPanel->Shutdown();
    ToggleOnSnapInfoDict.clear();
    SnapInfos.clear();
    m_PhotoScrollView->Refresh(true);
}

void PhotographsForm::OnUpdate(float elapseSeconds, float realElapseSeconds) {
    UGuiForm::OnUpdate(elapseSeconds, realElapseSeconds);
    m_PhotoScrollView->FitTo(*m_ListArea);
    const bool isBusy = m_SynchingOniOS || m_EditorPanel->Active() || IsSelecting();
    if (!m_Drone.IsCurrent() && !isBusy) UpdateAerialBattleAndPictureButtonSprite(m_CurrentMode);
    m_iOSSyncButton->SetAnchoredPosition({IsSelecting() ? -220.0 : -60.0, -60});
}

QString PhotographsForm::DroneAddress() const {
    const auto plane = GameEntry::DroneMgr().LinkedPlane();
    return plane ? plane->IPAddressString() : QString();
}

// ---- The pages ----

void PhotographsForm::UpdateAerialBattleAndPictureButtonSprite(PhotoMode selectedMode) {
    m_CurrentMode = selectedMode;
    for (size_t page = 0; page < m_PageButtons.size(); ++page)
        m_PageButtons[page]->Set("chosen", PhotoMode(page) == selectedMode);
    m_Drone = ChosenDrone();
    m_SourcePanel->Set("onDrone", IsOnDrone());
    m_NextPage = 0;
    ToggleOnSnapInfoDict.clear();
    SnapInfos.clear();
    m_PhotoScrollView->Refresh(true);
    m_EditorPanel->SetActive(false);
    m_ListView->SetActive(false);
    m_EmptyPhotoRect->SetActive(false);
    m_ListRequest.Stop();
    IsOnDrone() ? LoadLinkedPlaneMediaInfo() : LoadLocalDownloadedFiles();
}

void PhotographsForm::LoadLinkedPlaneMediaInfo() {
    const QString query = Format("media_type={0}&page={1}", m_CurrentMode == PhotoMode::Aerial ? 1 : 0, m_NextPage);
    const bool isOnDrone = m_CurrentMode != PhotoMode::Battle;  // which keeps no films of battles
    m_ListRequest = Start(
        SendVideoPhotoWebRequest(isOnDrone ? CommunicationMgr::HTTP::AlbumAddress(DroneAddress(), query) : QString()));
}

void PhotographsForm::LoadLocalDownloadedFiles() {
    m_RefreshingPanel->SetActive(false);
    SnapInfos = m_Folder.RecordsOf(m_CurrentMode);
    ShowRecords(false);
}

Routine PhotographsForm::SendVideoPhotoWebRequest(QString url) {
    m_RefreshingPanel->SetActive(true);
    const Answer<HttpReply> answer;
    url.isEmpty() ? answer({}) : void(GameEntry::WebRequest().Send({.url = url}, answer));
    const HttpReply reply = co_await answer;
    co_await RealSeconds(m_DelayRefreshMaxTime);
    m_RefreshingPanel->SetActive(false);
    if (reply.IsSuccess())
        AnalyzeDownloadHandlerText(reply.body);
    else if (SnapInfos.empty())
        ShowEmptyNotice(true);
}

void PhotographsForm::AnalyzeDownloadHandlerText(const QByteArray& content) {
    if (content.isEmpty()) return ShowRecords(false);
    const bool isFirstPage = m_NextPage++ == 0;
    try {
        QSet<QString> known;
        for (const SnapInfo& snapInfo : SnapInfos) known.insert(snapInfo.name);
        for (const SnapInfo& snapInfo : FromJsonText<SnapInfoList>(content).snaplist) {
            if (!snapInfo.name.isEmpty() && known.contains(snapInfo.name)) continue;
            known.insert(snapInfo.name);
            SnapInfos.push_back(snapInfo);
        }
    } catch (const JsonError& error) {
        Log::Error(Format("拍摄视频和照片列表解析异常,Exception={0}", QString::fromUtf8(error.what())));
        if (SnapInfos.empty()) ShowEmptyNotice(true);
        return;
    }
    std::ranges::stable_sort(SnapInfos, std::greater(), &SnapInfo::date);
    ShowRecords(isFirstPage);
}

void PhotographsForm::ShowRecords(bool resetPosition) {
    m_PhotoScrollView->Initialize(SnapInfos, resetPosition);
    if (SnapInfos.empty()) return ShowEmptyNotice(false);
    m_EmptyPhotoRect->SetActive(false);
    m_ListView->SetActive(true);
}

void PhotographsForm::ShowEmptyNotice(bool hasFailed) {
    m_ListView->SetActive(false);
    m_EmptyPhotoRect->Set("failed", hasFailed);
    m_EmptyPhotoRect->SetActive(true);
}

void PhotographsForm::OnPhotoItemThumbButtonClickEvent(const QString& downloadedFilePath) {
    m_PreviewPanel->Initialize(m_CurrentMode, downloadedFilePath);
}

void PhotographsForm::ShowEditorPanel() {
    if (!IsSelecting()) m_EditorPanel->SetActive(true);
}

void PhotographsForm::OnOpenFolderButtonClickEvent() {
    Device::Current().OpenFolder(m_Folder.Of(m_CurrentMode));
    m_EditorPanel->SetActive(false);
}

// ---- Selection and deletion ----

void PhotographsForm::OnGarbagePanelSelectMediaEvent(bool selectAll) {
    ToggleOnSnapInfoDict.clear();
    if (selectAll) {
        for (const SnapInfo& snapInfo : SnapInfos)
            if (!snapInfo.name.isEmpty())
                ToggleOnSnapInfoDict[snapInfo.name] = snapInfo.ConvertSnapInfo(DroneAddress());
    }
    OnSelectionChanged();
}

void PhotographsForm::OnPhotoItemThumbToggleClickEvent(bool toggleOn, const SnapInfo& snapInfo) {
    if (snapInfo.name.isEmpty()) return Log::Error("视频或照片名称为空值!");
    if (toggleOn)
        ToggleOnSnapInfoDict[snapInfo.name] = snapInfo;
    else
        ToggleOnSnapInfoDict.erase(snapInfo.name);
    m_GarbagePanel->RefreshSelectButtonSprite(ToggleOnSnapInfoDict.size() == SnapInfos.size());
    OnSelectionChanged();
}

void PhotographsForm::OnGarbagePanelRefreshToggleEvent(bool active) {
    m_ReturnButton->SetActive(!active);
    for (Widget* button : m_PageButtons) button->SetInteractable(!active);
    ToggleOnSnapInfoDict.clear();
    OnSelectionChanged();
}

void PhotographsForm::OnSelectionChanged() {
    m_GarbagePanel->RefreshGarbageButton(!ToggleOnSnapInfoDict.empty());
    m_PhotoScrollView->RefreshScrollViewData();
}

static Routine AllAnswered(std::shared_ptr<size_t> answers, size_t count, double delay) {
    co_await Until([&] { return *answers == count; });
    co_await RealSeconds(delay);  // the drone needs a moment until its list is right
}

// Both here and on the drone. One that doesn't answer is not waited for much longer; what it kept shows again.
Routine PhotographsForm::DeleteSelectedPhotoItems(std::vector<SnapInfo> selected) {
    m_RefreshingPanel->SetActive(true);
    const bool isOnDrone = IsOnDrone() && m_CurrentMode != PhotoMode::Battle;
    const auto answers = std::make_shared<size_t>(isOnDrone ? 0 : selected.size());
    const auto address = m_CurrentMode == PhotoMode::Aerial ? CommunicationMgr::HTTP::DeleteVideoAddress
                                                            : CommunicationMgr::HTTP::DeletePictureAddress;
    for (const SnapInfo& snapInfo : selected) {
        for (const QString& path : {m_Folder.FilePath(snapInfo), m_Folder.ThumbnailPath(snapInfo)})
            if (!path.isEmpty()) QFile::remove(path);
        if (isOnDrone) {
            GameEntry::WebRequest().Send({.url = address(DroneAddress(), snapInfo.name)},
                                         [answers](const HttpReply&) { ++*answers; });
        }
    }
    const double delay = IsOnDrone() ? m_DelayRefreshMaxTime : m_DeleteMinWaitTime;
    co_await WithTimeout(m_DeleteMaxWaitTime, AllAnswered(answers, selected.size(), delay));
    // The pages of a drone begin elsewhere now. Who tidies up this device goes on where they were.
    IsOnDrone() ? UpdateAerialBattleAndPictureButtonSprite(m_CurrentMode) : LoadLocalDownloadedFiles();
}

// ---- The photo album of a phone ----

Routine PhotographsForm::OniOSSyncButtonClickEvent() {
    const std::vector<SnapInfo> files = m_Folder.RecordsOf(m_CurrentMode);
    if (files.empty()) {
        Log::Warning("文件夹内不存在文件,文件夹路径:" + m_Folder.Of(m_CurrentMode));
        co_return;
    }
    m_SynchingOniOS = true;
    m_RefreshingPanel->SetActive(true);
    bool isSaved = true;
    for (const SnapInfo& file : files) {
        isSaved &= Device::Current().AnnounceMedia(m_Folder.Of(m_CurrentMode) + '/' + file.name);
        co_await NextFrame{};
    }
    co_await RealSeconds(m_DelayRefreshMaxTime);
    m_SynchingOniOS = false;
    m_RefreshingPanel->SetActive(false);
    ShowTip(isSaved ? "11209" : "90047");
}
