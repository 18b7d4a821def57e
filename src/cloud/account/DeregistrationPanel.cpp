#include "cloud/account/DeregistrationPanel.h"

#include "base/GameEntry.h"
#include "base/localization/Text.h"
#include "base/tips/ShowTip.h"
#include "engine/ui/Label.h"
#include "engine/ui/ToggleGroup.h"
#include "link/DroneManager.h"

DeregistrationPanel::DeregistrationPanel(FormLogic& form, Widget& root)
    : Panel(form, root),
      m_ReasonToggles(Find<ToggleGroup>("m_ReasonGroup")->Toggles()),
      m_SNCodeText(Find<Label>("m_SNCodeText")),
      m_OperateGroup(Find<Widget>("m_OperateGroup")),
      m_AppDownloadGroup(Find<Widget>("m_AppDownloadGroup")),
      m_OperateDialog(Find<Widget>("m_OperateDialog")),
      m_OperateImage(Find<Widget>("m_OperateImage")),
      m_DescriptionText(Find<Label>("m_DescriptionText")),
      m_OperateButtons(Find<Widget>("m_OperateButtons")) {
    OnClick("m_DeregistrationButton", [this] { ShowOrHideOperateDialog(OperateDialog::Question); });
    OnClick("m_CancelOperateDialogButton", [this] { ShowOrHideOperateDialog(OperateDialog::Hidden); });
    OnClick("m_ConfirmOperateDialogButton", [this] { ConfirmOperateDialogButtonClickEvent.Invoke(); });
    OnClick("m_AppButton", [this] { ShowAppDownloadGroup(true); });
    OnClick("m_ReturnButton", [this] { OnReturnButtonClickEvent(); });
    for (const char* name : {"m_iOSAppDownloadButton", "m_AndroidAppDownloadButton"})
        OnClick(name, [] { ShowTip("20055"); });
}

void DeregistrationPanel::Initialize() {
    for (Toggle* toggle : m_ReasonToggles) toggle->SetIsOn(toggle == m_ReasonToggles.front());
    m_SNCodeText->SetText({});
    ShowAppDownloadGroup(false);
    ShowOrHideOperateDialog(OperateDialog::Hidden);
    SetActive(false);
}

void DeregistrationPanel::OpenDeregistrationPanel() {
    ShowAppDownloadGroup(false);
    ShowOrHideOperateDialog(OperateDialog::Hidden);
    SetActive(true);
}

void DeregistrationPanel::ShowOrHideOperateDialog(OperateDialog state) {
    static constexpr const char* Descriptions[] = {"Registration.Question", "Registration.Question",
                                                   "Registration.Cancelling", "Registration.Cancelled",
                                                   "Registration.NotCancelled"};
    const bool isWorking = state == OperateDialog::Working;
    m_OperateDialog->SetActive(state != OperateDialog::Hidden);
    m_DescriptionText->SetKeyOrText(Descriptions[int(state)]);
    m_DescriptionText->SetAnchoredPosition({0, isWorking ? 40.0 : 10.0});
    m_OperateImage->SetActive(isWorking);
    m_OperateButtons->SetActive(!isWorking);
}

void DeregistrationPanel::OnUpdate(float, float) {
    const auto drone = GameEntry::DroneMgr().LinkedPlane();
    const QString serial = drone ? drone->NetDevice()->SN() : GameEntry::DroneMgr().DisconnectedPlaneSN();
    m_SNCodeText->SetText(serial.isEmpty() ? Text("Registration.NoDrone") : "SN: " + serial);
}

void DeregistrationPanel::ShowAppDownloadGroup(bool active) {
    m_OperateGroup->SetActive(!active);
    m_AppDownloadGroup->SetActive(active);
}

void DeregistrationPanel::OnReturnButtonClickEvent() {
    m_AppDownloadGroup->Active() ? ShowAppDownloadGroup(false) : Initialize();
}
