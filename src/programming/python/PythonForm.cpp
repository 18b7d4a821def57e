#include "programming/python/PythonForm.h"

#include "base/drone/DroneInFlight.h"
#include "base/GameEntry.h"
#include "base/tips/ShowTip.h"
#include "engine/data/Log.h"
#include "engine/data/TextFormat.h"
#include "engine/frame/Now.h"
#include "engine/ui/Label.h"
#include "link/DroneManager.h"
#include "piloting/flight/HoldButton.h"
#include "programming/python/PythonMarkup.h"
#include "programming/single/SingleProgramming.h"

#include <QFile>

// The current drone; none after a word to the user.
static std::shared_ptr<LinkedPlane> FindDrone() {
    const DroneManager& drones = GameEntry::DroneMgr();
    auto plane = drones.LinkedPlane();
    if (!plane) ShowTip(NoDroneText(drones.NetDeviceDict().empty() ? "90019" : "90020"));
    return plane;
}

class RunButton : public HoldButton {
public:
    RunButton(FormLogic& form, std::function<void()> held) : HoldButton(form, "m_RunButton"), m_Held(std::move(held)) {}

private:
    void OnHeld() override { m_Held(); }
    const std::function<void()> m_Held;
};

PythonForm::PythonForm() = default;
PythonForm::~PythonForm() = default;

void PythonForm::OnInit(std::any userData) {
    UGuiForm::OnInit(userData);
    m_RunButton = std::make_unique<RunButton>(*this, [this] { TakeOffPilotInOfflineMode(); });
    m_PythonLargeDialog = std::make_unique<PythonLargeDialog>(*this);
    m_PythonLargeDialog->onRetry.ListenTo([this] { OnUploadButtonClickEvent(); });
    m_StopRepeats = std::make_unique<StopRepeats>(*this);
    OnClick("m_ReturnButton", [this] { Close(); });
    OnClick("m_UploadButton", [this] { OnUploadButtonClickEvent(); });
    OnClick("m_StopButton", [this] { OnStopButtonClickEvent(); });
}

void PythonForm::OnOpen(std::any userData) {
    UGuiForm::OnOpen(userData);
    m_SingleProgramming = UserDataAs<SingleProgramming*>(userData).value_or(nullptr);
    m_PythonLargeDialog->CloseDialog();
    if (!m_SingleProgramming) return Log::Warning("SingleProgramming is invalid when open PythonForm.");
    using Status = PythonLargeDialog::Status;
    m_Upload.emplace();
    m_Upload->onFinished.ListenTo([this](bool isThere) {
        m_PythonLargeDialog->RefreshLargeDialog(isThere ? Status::Success : Status::Failure);
        if (!isThere) m_DroneWithProgram.clear();
    });
    m_DroneWithProgram.clear();
    m_PlaneAckListener.emplace(&mavlink_plane_ack_t::cmd, false, true);
    Find<Label>("m_PythonNameText")->SetText(m_SingleProgramming->PythonName);
    Find<Label>("m_PythonContentText")->SetText(DisplayHighlightedPythonCode(m_SingleProgramming->PythonContent));
    m_StopRepeats->Reset();
}

void PythonForm::OnClose(bool isShutdown, std::any userData) {
    UGuiForm::OnClose(isShutdown, userData);
    m_Upload.reset();
    m_PlaneAckListener.reset();
    m_SingleProgramming = nullptr;
}

void PythonForm::OnUpdate(float elapseSeconds, float realElapseSeconds) {
    UGuiForm::OnUpdate(elapseSeconds, realElapseSeconds);
    if (m_Upload) m_Upload->Update();
    m_StopRepeats->SetActive(GameEntry::DroneMgr().DeveloperMode());
    // Any other drone would fly what it was given before, and not what is shown.
    const auto plane = GameEntry::DroneMgr().LinkedPlane();
    m_RunButton->Root().SetInteractable(plane && plane->SN() == m_DroneWithProgram);
}

void PythonForm::OnUploadButtonClickEvent() {
    if (!m_SingleProgramming) return;
    const QString& path = m_SingleProgramming->PythonFilePath;
    if (!QFile::exists(path)) {
        Log::Error(Format("Python界面上传按钮点击时Python文件不存在! {0:HH:mm:ss:fff}", WallTime()));
        return ShowTip("30205");
    }
    const auto plane = FindDrone();
    if (!plane) return;
    m_PythonLargeDialog->RefreshLargeDialog(PythonLargeDialog::Status::Working);
    m_Upload->Begin(*plane, path, m_SingleProgramming->PythonName);
    m_DroneWithProgram = plane->SN();  // the dialog covers the button until it is there
}

// ---- The drone runs it ----

void PythonForm::TakeOffPilotInOfflineMode() {
    Log::Info(Format("离线模式下开始运行MicroPython! {0:HH:mm:ss:fff}", WallTime()));
    const auto plane = FindDrone();
    if (!plane || !m_PlaneAckListener) return;
    const auto drone = plane->NetDevice();  // its link may have ended when the answer is heard
    DroneProgram::NoteStart(*drone);        // or "Stop" would go to the one before until the answer comes, if ever
    const auto answered = [drone](const mavlink_plane_ack_t& ack) {
        enum { Failed = 0, Started = 1, Refused = 2 };
        if (ack.result == Failed) ShowTip("90047");
        if (ack.result == Refused) ShowTip("30208");
        if (ack.result != Started) return;
        GameEntry::DroneMgr().Disconnect(drone, Unbind::RunsPython);
        ShowTip("30257");
    };
    GameEntry::DroneMgr().LinkedManager().Await(*m_PlaneAckListener, answered).MicroPython();
}

void PythonForm::OnStopButtonClickEvent() {
    Log::Info(Format("离线模式下停止运行MicroPython! {0:HH:mm:ss:fff}", WallTime()));
    const auto sequence = DroneProgram::Stop(m_StopRepeats->Messages());
    if (!sequence) return ShowTip("90019");
    m_StopRunningMicroPythonSequence.Stop();  // the one before
    m_StopRunningMicroPythonSequence = *sequence;
    ShowTip("30258");
}
