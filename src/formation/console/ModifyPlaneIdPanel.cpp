#include "formation/console/ModifyPlaneIdPanel.h"

#include "base/GameEntry.h"
#include "base/localization/Text.h"
#include "base/timing/TweenUtility.h"
#include "engine/ui/InputField.h"
#include "engine/ui/Label.h"
#include "link/DroneManager.h"

#include <algorithm>

static constexpr int GreatestPlaneId = 999;

static bool IsUsed(int planeId) {
    const auto planes = GameEntry::DroneMgr().UdpPlaneDict();
    return std::ranges::any_of(planes, [&](const auto& entry) { return entry.second->PlaneID() == planeId; });
}

ModifyPlaneIdPanel::ModifyPlaneIdPanel(FormLogic& form)
    : Panel(form, *form.Root()->Find<Widget>("m_ModifyPlaneIdPanel")),
      m_NewIdInputField(Find<InputField>("m_NewIdInputField")),
      m_TipsText(Find<Label>("m_TipsText")) {
    m_NewIdInputField->onEndEdit.ListenTo([this](const QString& text) { OnNewIdInputFieldEndEdit(text); });
    OnClick("m_CancelButton", [this] { Close(); });
    OnClick("m_ConfirmButton", [this] { OnConfirmButtonClickEvent(); });
}

void ModifyPlaneIdPanel::Open(std::shared_ptr<NetDevice> netDevice) {
    m_NetDevice = std::move(netDevice);
    Forget();
    m_TipsTween.Kill();
    m_TipsText->SetText({});
    m_NewIdInputField->SetText(QString::number(m_NetDevice->PlaneID()));
    SetActive(true);
}

void ModifyPlaneIdPanel::Close() {
    SetActive(false);
    m_NetDevice.reset();
}

void ModifyPlaneIdPanel::OnNewIdInputFieldEndEdit(const QString& text) {
    if (!m_NetDevice) return;
    if (text.isEmpty()) return Forget();
    const int planeId = std::clamp(text.toInt(), 0, GreatestPlaneId);
    if (planeId == m_NetDevice->PlaneID()) return Refuse(Text("60037"));
    if (IsUsed(planeId)) return Refuse(Text("60038", planeId));
    m_NewPlaneId = int16_t(planeId);
    m_NewIdInputField->SetText(QString::number(planeId));
}

void ModifyPlaneIdPanel::Forget() {
    m_NewPlaneId.reset();
    m_Obstacle = Text("60039");
}

void ModifyPlaneIdPanel::Refuse(const QString& tip) {
    m_NewPlaneId.reset();
    m_Obstacle = tip;
    m_NewIdInputField->SetText({});
    m_TipsTween.Kill();
    m_TipsTween = TweenUtility::TextFadeOutTweenTo(m_TipsText, tip, 2);
}

void ModifyPlaneIdPanel::OnConfirmButtonClickEvent() {
    if (!m_NewPlaneId) return Refuse(m_Obstacle);
    m_NetDevice->TCP_SendML(
        CommunicationMgr::MavLink::GetFormationCmd_CHANGE_ID(m_NetDevice->PlaneID(), *m_NewPlaneId));
    Close();
    onNumberSent.Invoke();
}
