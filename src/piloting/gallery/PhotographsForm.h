#pragma once
#include "base/drone/ChosenDrone.h"
#include "base/forms/UGuiForm.h"
#include "piloting/gallery/GarbagePanel.h"
#include "piloting/gallery/MediaDownloads.h"
#include "piloting/gallery/PhotoScrollView.h"
#include "piloting/gallery/PreviewPanel.h"

// The gallery of photos and films: those on the linked drone or, without one, those fetched to this device.
class PhotographsForm : public UGuiForm {
public:
    void OnInit(std::any userData) override;
    void OnOpen(std::any userData) override;
    void OnClose(bool isShutdown, std::any userData) override;
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;

    // ---- For the cells ----

    PhotoMode CurrentMode() const { return m_CurrentMode; }
    const MediaFolder& Folder() const { return m_Folder; }
    MediaDownloads& Downloads() { return m_Downloads; }
    QString DroneAddress() const;  // empty without a linked drone
    bool IsSelecting() const { return m_GarbagePanel->Root().Active(); }
    bool IsSelected(const SnapInfo& snapInfo) const { return ToggleOnSnapInfoDict.contains(snapInfo.name); }
    void ShowEditorPanel();
    void OnPhotoItemThumbToggleClickEvent(bool toggleOn, const SnapInfo& snapInfo);
    void OnPhotoItemThumbButtonClickEvent(const QString& downloadedFilePath);

private:
    static constexpr double m_DelayRefreshMaxTime = 2, m_DeleteMinWaitTime = 1, m_DeleteMaxWaitTime = 10;  // seconds

    bool IsOnDrone() const { return !m_Drone.SN().isEmpty(); }
    void UpdateAerialBattleAndPictureButtonSprite(PhotoMode selectedMode);
    void LoadLinkedPlaneMediaInfo();
    void LoadLocalDownloadedFiles();
    Routine SendVideoPhotoWebRequest(QString url);
    void AnalyzeDownloadHandlerText(const QByteArray& content);
    void ShowRecords(bool resetPosition);
    void ShowEmptyNotice(bool hasFailed);

    void OnGarbagePanelSelectMediaEvent(bool selectAll);
    void OnGarbagePanelRefreshToggleEvent(bool active);
    void OnSelectionChanged();
    Routine DeleteSelectedPhotoItems(std::vector<SnapInfo> selected);
    void OnOpenFolderButtonClickEvent();
    Routine OniOSSyncButtonClickEvent();

    Widget* m_ReturnButton = nullptr;
    std::vector<Widget*> m_PageButtons;  // in the order of the modes
    Widget* m_SourcePanel = nullptr;
    Widget* m_iOSSyncButton = nullptr;
    Widget* m_ListArea = nullptr;
    ScrollView* m_ListView = nullptr;
    Widget* m_EmptyPhotoRect = nullptr;
    Widget* m_RefreshingPanel = nullptr;
    Widget* m_EditorPanel = nullptr;
    std::unique_ptr<PhotoScrollView> m_PhotoScrollView;
    std::unique_ptr<GarbagePanel> m_GarbagePanel;
    std::unique_ptr<PreviewPanel> m_PreviewPanel;

    PhotoMode m_CurrentMode = PhotoMode::Aerial;
    MediaFolder m_Folder;
    MediaDownloads m_Downloads;
    std::vector<SnapInfo> SnapInfos;                   // that the list shows
    std::map<QString, SnapInfo> ToggleOnSnapInfoDict;  // those selected, by name
    int m_NextPage = 0;                                // of the drone's list
    RoutineHandle m_ListRequest;
    ChosenDrone m_Drone;  // whose page shows; with none, that of this device
    bool m_SynchingOniOS = false;
};
