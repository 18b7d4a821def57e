#pragma once
#include "base/drone/ChosenDrone.h"
#include "base/forms/UGuiForm.h"
#include "link/dispatch/MavlinkListener.h"
#include "link/message/MavlinkPayloads.h"
#include "piloting/flight/TakeOffButton.h"

// Calibrates what the linked drone takes for level, so that it no longer drifts aside, and lets the user try it in the
// air.
class DeviationForm : public UGuiForm {
public:
    void OnInit(std::any userData) override;
    void OnOpen(std::any userData) override;
    void OnClose(bool isShutdown, std::any userData) override;
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;

private:
    void OnCloseButtonClickEvent();
    void OnResetButtonClickEvent();
    void OnCalibrateButtonClickEvent();
    void OnFormationAck(const mavlink_formation_cmd_ack_t& ack, const EndPoint& endPoint) const;
    void RefreshCalibrateStatus();
    bool RefuseWhileCalibrating() const;  // true, with a tip
    void ForgetStatus();

    MavlinkListener m_FormationAck;
    std::unique_ptr<TakeOffButton> m_TakeOffButton;
    Widget* m_ResetButton = nullptr;
    Widget* m_CalibrateButton = nullptr;

    std::optional<ChosenDrone> m_Calibrating;  // the drone that is at it, as far as this screen knows
    uint32_t m_StatusTextId = 0;               // the latest that was acted on
};
