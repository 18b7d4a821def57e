#include "maintenance/calibration/MagnetometerForm.h"

#include "base/tips/ShowTip.h"
#include "engine/data/Log.h"
#include "engine/ui/Label.h"

#include <map>

using enum MagnetometerForm::MagnetometerStatus;

void MagnetometerForm::OnInit(std::any userData) {
    UGuiForm::OnInit(userData);
    m_ExampleImage = Find<Widget>("m_ExampleImage");
    m_TipsText = Find<Label>("m_TipsText");
    m_CalibrateButton = Find<Widget>("m_CalibrateButton");
    OnClick("m_CalibrateButton", [this] { OnCalibrateButtonClickEvent(); });
    OnClick("m_CloseButton", [this] { Close(true, 0.3f); });
}

void MagnetometerForm::OnOpen(std::any userData) {
    UGuiForm::OnOpen(userData);
    m_NetDevice.Choose(UserDataAs<std::shared_ptr<NetDevice>>(userData).value_or(nullptr));
    m_Texts.Forget();
    m_MagnetometerStatus = Preparing;
    m_ExampleImage->Set("upright", false);
    UpdateMagnetometerStatus();
    FadeInAlpha(0.3f);
}

void MagnetometerForm::OnClose(bool isShutdown, std::any userData) {
    UGuiForm::OnClose(isShutdown, userData);
    if (m_Calibrating) m_NetDevice.Send(MAV_FORMATION_CMD::EXIT_CALMAG);
    m_Calibrating = false;
    m_Texts.Forget();
}

void MagnetometerForm::OnUpdate(float elapseSeconds, float realElapseSeconds) {
    UGuiForm::OnUpdate(elapseSeconds, realElapseSeconds);
    if (m_Calibrating && !m_NetDevice.IsLinked()) {
        m_Calibrating = false;
        m_MagnetometerStatus = Failure;
    }
    if (const auto text = m_Texts.TakeNew(m_NetDevice)) UpdateTips(text->id);
    UpdateMagnetometerStatus();
}

void MagnetometerForm::UpdateTips(uint32_t statusTextId) {
    struct Report {
        const char* tip;
        std::optional<MagnetometerStatus> status;  // none: as before
        bool calibrating;
    };
    static const std::map<uint32_t, Report> reports{
        {4, {"64005", Vertical, true}},     {5, {"64006", {}, true}},        {6, {"64007", Success, false}},
        {7, {"64008", {}, true}},           {50, {"64010", Success, false}}, {51, {"12140", Failure, false}},
        {109, {"64009", Preparing, false}},
    };
    const auto report = reports.find(statusTextId);
    if (report == reports.end()) return;
    const auto& [tip, status, calibrating] = report->second;
    ShowTip(tip);
    m_MagnetometerStatus = status.value_or(m_MagnetometerStatus);
    m_Calibrating = calibrating;
}

void MagnetometerForm::UpdateMagnetometerStatus() const {
    const bool isTurning = m_MagnetometerStatus == Horizontal || m_MagnetometerStatus == Vertical;
    if (m_MagnetometerStatus == Vertical) m_ExampleImage->Set("upright", true);
    if (m_MagnetometerStatus == Preparing || m_MagnetometerStatus == Horizontal) m_ExampleImage->Set("upright", false);
    m_CalibrateButton->SetActive(!isTurning);
    m_CalibrateButton->Set("text", m_MagnetometerStatus == Failure ? "12141" : "12109");
    static constexpr const char* Tips[] = {"64002", "64002", "64003", "64004", "64007"};
    m_TipsText->SetKeyOrText(Tips[int(m_MagnetometerStatus)]);
}

void MagnetometerForm::OnCalibrateButtonClickEvent() {
    if (m_MagnetometerStatus == Success) return Close(true, 0.3f);
    if (!m_NetDevice.IsLinked()) {
        Log::Error("飞机已断开连接，不能进行磁力计校准!");
        return ShowTip("90019");
    }
    m_Calibrating = true;
    m_MagnetometerStatus = Horizontal;
    m_Texts.Forget();
    m_NetDevice.Send(MAV_FORMATION_CMD::ENTER_CALMAG);
}
