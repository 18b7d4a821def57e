#pragma once
#include "base/forms/UGuiForm.h"
#include "formation/console/DronePreparation.h"
#include "formation/console/FlightMonitor.h"
#include "formation/console/FormationProgress.h"
#include "link/device/LinkedPlane.h"
#include "play/ProcedureMain.h"

class ConsoleButtons;
class DanceUpload;
class DetailSelection;
class DeveloperPanel;
class FormationItem;
class FormationLargeDialog;
class Label;
class LocationModePanel;
class SwarmTakeOff;
class SwarmTiles;
class TakeOffCheck;

// The console of a show: lists the drones that are linked, sends them the show, checks them, and starts and lands all
// of them together. Each step is a class of its own; what they share is here.
class FormationForm : public UGuiForm {
public:
    FormationForm();
    ~FormationForm() override;
    void OnInit(std::any userData) override;
    void OnOpen(std::any userData) override;
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;
    void OnClose(bool isShutdown, std::any userData) override;
    void OnCover() override;
    void OnReveal() override;

    FormationProgress CurrentFormationProgress() const { return m_Progress; }
    void UpdateFormationFormByFormationProgress(FormationProgress progress) { m_Progress = progress; }
    void StartSelfCheck();

    ::ProcedureMain* ProcedureMain() const { return &m_ProcedureMain; }  // what all screens of a show share
    const DanceStepInfo& StoreDanceStepInfo() const { return m_ProcedureMain.DanceStepInfo; }  // empty without a show
    ::LocationMode CurrentLocationMode() const { return m_ProcedureMain.LocationMode; }
    bool PilotInFlight() const { return m_PilotInFlight; }  // a drone that lands counts
    bool IsBusy() const;                                    // some fly, or a take-off has begun: all can be landed

    using LinkedPlanes = std::vector<std::shared_ptr<LinkedPlane>>;
    const LinkedPlanes& SortedLinkedPlanes() const;             // by number
    const std::vector<FormationItem*>& FormationItems() const;  // the tiles that show, those without a drone, too
    FormationLargeDialog& LargeDialog() const { return *m_LargeDialog; }

    void OnReturnButtonClickEvent();

private:
    Routine CloseLoadingForm();
    Routine WaitSelfCheckTimeOut();
    void FollowFlight();
    void FollowSelectedDance();
    void CompareStationsWithDance();
    void ShowProgress() const;
    const char* TipsKey() const;
    bool RefuseWhileFlying() const;
    void Leave();
    bool IsOwnGame() const;

    ::ProcedureMain& m_ProcedureMain;
    FormationProgress m_Progress = FormationProgress::Preparing;
    bool m_PilotInFlight = false;
    QString m_DanceFileId;          // of the show that the progress is about
    QString m_DanceStepFolderPath;  // of the show that the stations were compared with
    RoutineHandle m_SelfCheckSequence;

    DronePreparation m_DronePreparation;
    FlightMonitor m_FlightMonitor;
    std::unique_ptr<FormationLargeDialog> m_LargeDialog;
    std::unique_ptr<SwarmTiles> m_Tiles;
    std::unique_ptr<DetailSelection> m_DetailSelection;
    std::unique_ptr<LocationModePanel> m_LocationModePanel;
    std::unique_ptr<DeveloperPanel> m_DeveloperPanel;
    std::unique_ptr<DanceUpload> m_Upload;
    std::unique_ptr<TakeOffCheck> m_TakeOffCheck;
    std::unique_ptr<SwarmTakeOff> m_TakeOff;
    std::unique_ptr<ConsoleButtons> m_Buttons;
    Label* m_TipsText = nullptr;
    Label* m_DanceInformationText = nullptr;
    Widget* m_NoDronesPanel = nullptr;
    Widget* m_LoadingPanel = nullptr;
    Widget* m_TilePanel = nullptr;
};
