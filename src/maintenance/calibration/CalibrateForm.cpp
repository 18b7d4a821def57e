#include "maintenance/calibration/CalibrateForm.h"

#include "base/localization/Text.h"
#include "base/tips/ShowTip.h"
#include "engine/data/Log.h"
#include "engine/ui/Label.h"
#include "engine/ui/Slider.h"

#include <algorithm>

using enum CalibrateForm::IMUCalibrateStatus;

void CalibrateForm::OnInit(std::any userData) {
    UGuiForm::OnInit(userData);
    m_ExampleImage = Find<Widget>("m_ExampleImage");
    m_PointsImage = Root()->FindAll<Widget>("m_PointsImage");
    m_ProgressBackground = Find<Widget>("m_ProgressBackground");
    m_ProgressImage = Find<Slider>("m_ProgressImage");
    m_TipsText = Find<Label>("m_TipsText");
    m_CalibrateButton = Find<Widget>("m_CalibrateButton");
    OnClick("m_CalibrateButton", [this] { OnCalibrateButtonClickEvent(); });
    OnClick("m_CloseButton", [this] { Close(); });
}

void CalibrateForm::OnOpen(std::any userData) {
    UGuiForm::OnOpen(userData);
    m_NetDevice.Choose(UserDataAs<std::shared_ptr<NetDevice>>(userData).value_or(nullptr));
    InitCalibrateForm();
    FadeInAlpha(0.3f);
}

void CalibrateForm::OnClose(bool isShutdown, std::any userData) {
    UGuiForm::OnClose(isShutdown, userData);
    if (m_CalibrateButtonClicked) m_NetDevice.Send(MAV_FORMATION_CMD::EXIT_CALACC);
    m_CalibrateButtonClicked = false;
    m_Texts.Forget();
}

void CalibrateForm::OnUpdate(float elapseSeconds, float realElapseSeconds) {
    UGuiForm::OnUpdate(elapseSeconds, realElapseSeconds);
    const bool isUnderWay = m_Status == Calibrating || m_Status == Success;
    if (isUnderWay && !m_NetDevice.IsLinked()) return Fail();
    // A drone that was lost may go on with the sides that are left, while the user is asked to begin again.
    if (const auto text = m_Texts.TakeNew(m_NetDevice); text && m_Status != Failure)
        UpdateStepsImageAndProgress(text->content);
}

void CalibrateForm::InitCalibrateForm() {
    m_Status = Preparing;
    m_Texts.Forget();
    ForgetFaces();
    m_ProgressBackground->SetActive(false);
    m_ProgressImage->SetValue(0);
    m_TipsText->SetText({});
    m_CalibrateButton->Set("text", "12109");
    m_CalibrateButton->SetActive(true);
}

void CalibrateForm::OnCalibrateButtonClickEvent() {
    if (!m_NetDevice.IsLinked()) return ShowTip("90019");
    m_Status = Calibrating;
    m_Texts.Forget();
    m_CalibrateButton->SetActive(false);
    m_ProgressBackground->SetActive(true);
    ShowFaceCounter();
    m_NetDevice.Send(MAV_FORMATION_CMD::ENTER_CALACC);
    m_CalibrateButtonClicked = true;
}

void CalibrateForm::UpdateStepsImageAndProgress(const QString& content) {
    Log::Info("加速度计校准提醒消息: text=" + content);
    if (content == "acc_cal_hold_still") {
        ShowFaceCounter();
        m_CalibrateButton->SetActive(false);
    } else if (content.endsWith("_ok")) {
        FaceIsDone(content);
    } else if (content == "acc_cal_failed") {
        Fail();
    } else if (content == "acc_cal_passed") {
        m_Status = Complete;
        m_CalibrateButton->SetActive(false);
        m_TipsText->SetKeyOrText("12142");
    }
}

// The text has the number of the face in it.
void CalibrateForm::FaceIsDone(const QString& content) {
    QString digits = content;
    digits.removeIf([](QChar character) { return character < '0' || character > '9'; });
    bool isNumber = false;
    const int face = digits.toInt(&isNumber);
    m_Status = Success;
    if (isNumber && face < int(m_Calibrated.size())) {
        m_Calibrated[face] = true;
        m_PointsImage[face]->Set("done", true);
        if (face == m_AskedFace && NextFace() >= 0) AskForFace(NextFace());
    }
    ShowFaceCounter();
    m_CalibrateButton->SetActive(false);
}

void CalibrateForm::Fail() {
    m_Status = Failure;
    ForgetFaces();
    m_TipsText->SetKeyOrText("12140");
    m_CalibrateButton->Set("text", "12141");
    m_CalibrateButton->SetActive(true);
}

void CalibrateForm::ForgetFaces() {
    m_Calibrated.assign(m_PointsImage.size(), false);
    for (Widget* point : m_PointsImage) point->Set("done", false);
    AskForFace(0);
}

void CalibrateForm::AskForFace(int face) {
    m_AskedFace = face;
    m_ExampleImage->Set("face", face);
}

void CalibrateForm::ShowFaceCounter() {
    const int faces = int(m_PointsImage.size());
    const int current = std::min(DoneFaces() + 1, faces);  // the last one is followed by the result
    m_TipsText->SetText(Text("12139", current));
    m_ProgressImage->SetValue(float(current) / faces);
}

int CalibrateForm::DoneFaces() const { return int(std::ranges::count(m_Calibrated, true)); }

int CalibrateForm::NextFace() const {
    const auto face = std::ranges::find(m_Calibrated, false);
    return face == m_Calibrated.end() ? -1 : int(face - m_Calibrated.begin());
}
