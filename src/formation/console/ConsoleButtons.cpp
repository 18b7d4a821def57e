#include "formation/console/ConsoleButtons.h"

#include "base/Deployment.h"
#include "base/forms/Entrance.h"
#include "base/GameEntry.h"
#include "base/utility/WiFiUtility.h"
#include "engine/device/Device.h"
#include "engine/ui/Button.h"
#include "formation/console/steps/DanceUpload.h"
#include "formation/console/steps/SwarmTakeOff.h"
#include "formation/console/steps/TakeOffCheck.h"
#include "link/DroneManager.h"
#include "station/StationModule.h"

ConsoleButtons::ConsoleButtons(FormationForm& form, DanceUpload& upload, TakeOffCheck& check, SwarmTakeOff& takeOff)
    : m_Form(form),
      m_StoreButton(form.Root()->Find<Widget>("m_StoreButton")),
      m_AdjustButton(form.Root()->Find<Widget>("m_AdjustButton")),
      m_ReUploadButton(form.Root()->Find<Widget>("m_ReUploadButton")),
      m_ReTakeOffCheckButton(form.Root()->Find<Widget>("m_ReTakeOffCheckButton")),
      m_ConnectButton(form.Root()->Find<Widget>("m_ConnectButton")),
      m_UploadButton(form.Root()->Find<Widget>("m_UploadButton")),
      m_TakeOffCheckButton(form.Root()->Find<Widget>("m_TakeOffCheckButton")),
      m_TakeOffButton(form.Root()->Find<Widget>("m_TakeOffButton")),
      m_LocationModeButton(form.Root()->Find<Widget>("m_LocationModeButton")),
      m_StationButton(form.Root()->Find<Widget>("m_StationButton")),
      m_WiFiButton(form.Root()->Find<Widget>("m_WiFiButton")) {
    const auto bind = [&form](const char* button, std::function<void()> click) {
        form.Root()->Find<Button>(button)->onClick.ListenTo(std::move(click));
    };
    bind("m_ReturnButton", [&form] { form.OnReturnButtonClickEvent(); });
    bind("m_HelpButton", [] { Entrance::Enter(UIFormId::HelpForm); });
    bind("m_WiFiButton", WiFiUtility::OpenWiFiSettings);
    bind("m_ConnectButton", WiFiUtility::OpenWiFiSettings);
    bind("m_RouterHelperButton", [] { Device::Current().OpenUrl(Deployment().routerHelpPage); });
    bind("m_StationButton", [&form] { Entrance::Enter(UIFormId::StationForm, form.ProcedureMain()); });
    bind("m_AdjustButton", [&form] { Entrance::Enter(UIFormId::AdjustForm, form.ProcedureMain()); });
    bind("m_StoreButton", [&form] { Entrance::Enter(UIFormId::StoreForm, form.ProcedureMain()); });
    bind("m_UploadButton", [&upload] { upload.UploadDanceStepInfo(); });
    bind("m_ReUploadButton", [&upload] { upload.UploadDanceStepInfo(); });
    bind("m_TakeOffCheckButton", [&check] { check.OnTakeOffCheckButtonClickEvent(); });
    bind("m_ReTakeOffCheckButton", [&check] { check.OnTakeOffCheckButtonClickEvent(); });
    bind("m_TakeOffButton", [&takeOff] { takeOff.OnTakeOffButtonClickEvent(); });
}

// Whatever the step is, a swarm that flies or is about to can be landed: the button for that takes the place of the
// next thing to do.
void ConsoleButtons::OnUpdate() const {
    using enum FormationProgress;
    const FormationProgress progress = m_Form.CurrentFormationProgress();
    const bool isBusy = m_Form.IsBusy();
    const bool isChecking = progress == TakeOffCheck || progress == AbortTakeOffCheck;
    m_AdjustButton->SetActive(progress >= UploadDance);
    m_ReUploadButton->SetActive(progress >= TakeOffCheck);
    m_ReTakeOffCheckButton->SetActive(progress >= TakeOffCheck);
    m_ConnectButton->SetActive(progress == Preparing && !isBusy);
    m_UploadButton->SetActive(progress == UploadDance && !isBusy);
    m_TakeOffCheckButton->SetActive(isChecking && !isBusy);
    m_TakeOffButton->SetActive(progress == Allready || isBusy);
    m_TakeOffButton->Set("flying", isBusy);
    for (Widget* button : {m_StoreButton, m_AdjustButton, m_ReUploadButton, m_ReTakeOffCheckButton})
        button->SetInteractable(!isBusy);

    const bool usesStations = m_Form.CurrentLocationMode() == LocationMode::UWB;
    m_LocationModeButton->SetInteractable(progress <= UploadDance);
    m_LocationModeButton->Set("usesStations", usesStations);
    m_StationButton->SetActive(usesStations);
    StationModule& stations = GameEntry::StationModule();
    if (usesStations) stations.CallStations();
    m_StationButton->Set("normal", stations.StationInfos().size() >= 4 && stations.CheckAllStationStatus().IsWell());
    m_WiFiButton->Set("connected", GameEntry::DroneMgr().NetworkAlive());
}
