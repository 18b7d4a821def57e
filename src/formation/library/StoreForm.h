#pragma once
#include "base/forms/UGuiForm.h"
#include "cloud/http/CloudRequests.h"
#include "formation/library/DanceDownloads.h"
#include "formation/library/FilmPanel.h"
#include "formation/library/StoreScrollView.h"
#include "formation/placement/PlacementPanel.h"
#include "link/LocationMode.h"

class Label;
class ProcedureMain;

// The library of shows: those of the cloud, for everybody or made to order, and the user's own. It opens with the
// ProcedureMain that gets the chosen show.
class StoreForm : public UGuiForm {
public:
    void OnInit(std::any userData) override;
    void OnOpen(std::any userData) override;
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;
    void OnClose(bool isShutdown, std::any userData) override;
    void OnCover() override;
    void OnReveal() override;

    // ---- For the cells ----

    DanceDownloads& Downloads() { return m_Downloads; }
    bool IsChosen(const DanceStepPaths& paths) const;
    void Choose(const DanceStepInfo& danceStepInfo, const DanceStepPaths& paths);
    void ShowPlacement(const DanceStepInfo& danceStepInfo, const DanceStepPaths& paths);
    void ShowFilm(const DanceStepInfo& danceStepInfo, const DanceStepPaths& paths);
    void ShowIn3D(const DanceStepInfo& danceStepInfo, const DanceStepPaths& paths);
    void Delete(const DanceStepInfo& danceStepInfo, const DanceStepPaths& paths);

private:
    void OpenStore(StoreMode storeMode);
    bool CanFetch() const;  // the catalogue and its shows; never the user's own
    Routine RefreshStore();
    void OnGetDanceInfoList(const GetDanceInfoListResponse& response);
    void ShowLocalDanceStepInfos();
    // `failure` is the key of a text that says what the user reads if there are none; empty: there just are none.
    void ShowDanceStepInfos(std::vector<DanceStepInfo> danceStepInfos, const char* failure = "");
    void PutIntoProcedure(const DanceStepInfo& danceStepInfo, const QString& folder);
    void ShowNetwork() const;

    CloudRequests m_Requests{[] {}};
    DanceDownloads m_Downloads;
    std::unique_ptr<StoreScrollView> m_StoreScrollView;
    std::unique_ptr<PlacementPanel> m_PlacementPanel;
    std::unique_ptr<FilmPanel> m_FilmPanel;
    ScrollView* m_ListView = nullptr;
    Widget* m_ListArea = nullptr;
    Widget* m_NoticePanel = nullptr;
    Widget* m_RefreshingPanel = nullptr;
    Label* m_NetworkText = nullptr;

    ProcedureMain* m_ProcedureMain = nullptr;
    LocationMode m_LocationMode = LocationMode::QR;
    StoreMode m_StoreMode = StoreMode::Universal;
    std::vector<DanceStepInfo> m_DanceStepInfos;  // that the list shows
    RoutineHandle m_Refreshing;
};
