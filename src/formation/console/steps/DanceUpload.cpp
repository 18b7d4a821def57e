#include "formation/console/steps/DanceUpload.h"

#include "base/forms/Ask.h"
#include "base/forms/Entrance.h"
#include "base/GameEntry.h"
#include "base/localization/Text.h"
#include "base/tips/ShowTip.h"
#include "cloud/ExternalDataComponent.h"
#include "engine/data/Log.h"
#include "engine/frame/Now.h"
#include "engine/ui/InputField.h"
#include "formation/console/FormationForm.h"
#include "formation/dialogs/FormationLargeDialog.h"
#include "play/ProcedureMain.h"

static constexpr int DefaultTimeout = 20;
static constexpr double SecondsBeforeCancel = 6;

DanceUpload::DanceUpload(FormationForm& form)
    : m_Form(form),
      m_Delivery(GameEntry::Network(), GameEntry::Base().GetClock()),
      m_UploadTimeoutInputField(form.Root()->Find<InputField>("m_UploadTimeoutInputField")) {
    m_UploadTimeoutInputField->onEndEdit.ListenTo(
        [this](const QString& text) { OnUploadTimeoutInputFieldEndEdit(text); });
}

void DanceUpload::OnOpen() {
    ShowTimeout(DefaultTimeout);
    m_Form.ProcedureMain()->LacksDance = [this](const NetDevice& drone) { return m_Delivery.LacksFile(drone); };
}

void DanceUpload::OnClose() {
    m_Form.ProcedureMain()->LacksDance = nullptr;
    Forget();
}

void DanceUpload::OnUploadTimeoutInputFieldEndEdit(const QString& text) {
    bool isNumber = false;
    const int seconds = text.toInt(&isNumber);
    ShowTimeout(isNumber ? seconds : DefaultTimeout);
}

void DanceUpload::ShowTimeout(int seconds) {
    m_UploadTimeout = seconds;
    m_UploadTimeoutInputField->SetText(QString::number(seconds));
}

void DanceUpload::UploadDanceStepInfo() {
    const DanceStepInfo& dance = m_Form.StoreDanceStepInfo();
    if (m_Form.SortedLinkedPlanes().empty()) return ShowTip("90019");
    if (m_Form.PilotInFlight()) return ShowTip("60042");
    if (dance.fileId.isEmpty()) return Entrance::Enter(UIFormId::StoreForm, m_Form.ProcedureMain());
    if (m_Form.SortedLinkedPlanes().size() >= dance.dronenum) return SendDanceInfoToLinkedPlanes();
    Ask("60003", Text("60046", dance.dronenum, dance.dronenum), [this] { SendDanceInfoToLinkedPlanes(); });
}

void DanceUpload::SendDanceInfoToLinkedPlanes() {
    m_Form.UpdateFormationFormByFormationProgress(FormationProgress::UploadDance);
    const QString folder = m_Form.ProcedureMain()->DanceStepFolderPath;
    const QString obstacle =
        m_Delivery.SendDanceInfoToLinkedPlanes({.folder = folder,
                                                .fileId = m_Form.StoreDanceStepInfo().fileId,
                                                .danceStepIds = ExternalDataComponent::GetDanceStepIds(folder)},
                                               m_Form.SortedLinkedPlanes());
    if (!obstacle.isEmpty()) return ShowTip(obstacle);
    OpenFormationUploadDialogWhenStartUpload();
}

void DanceUpload::OnUpdate() {
    if (const auto result = m_Delivery.Update(m_UploadTimeout)) OpenFormationUploadDialogWhenUploadComplete(*result);
}

void DanceUpload::OpenFormationUploadDialogWhenStartUpload() {
    const DanceStepInfo& dance = m_Form.StoreDanceStepInfo();
    m_Form.LargeDialog().RefreshLargeDialog(
        {.Status = DialogStatus::Working,
         .Title = Text("60052"),
         .Message = Text("60053", GameEntry::ExternalData().GetDanceStepName(dance), dance.dronenum),
         .CancelButtonText = Text("90001"),
         .OnClickCancel = [this] { m_Delivery.Cancel(); },
         .MayCancelFrom = SteadySeconds() + SecondsBeforeCancel});
}

void DanceUpload::OpenFormationUploadDialogWhenUploadComplete(const DanceDelivery::Result& result) {
    const auto [successCount, failureCount] = result;
    const DanceStepInfo& dance = m_Form.StoreDanceStepInfo();
    const QString name = GameEntry::ExternalData().GetDanceStepName(dance);
    Log::Info(Format("打开上传舞步结束的对话框！droneNumber:{0},successCount:{1},failureCount:{2}", dance.dronenum,
                     successCount, failureCount));
    m_Form.LargeDialog().RefreshLargeDialog(
        {.Status = failureCount > 0 ? DialogStatus::Failure : DialogStatus::Success,
         .Title = Text(failureCount > 0 ? "60104" : "60103"),
         .Message = Text("60055", name, dance.dronenum, successCount, failureCount),
         .RetryButtonText = Text("12329"),
         .ConfirmButtonText = Text("90002"),
         .OnClickRetry = [this] { UploadDanceStepInfo(); },
         .OnClickConfirm = [this] { m_Form.UpdateFormationFormByFormationProgress(FormationProgress::TakeOffCheck); }});
}
