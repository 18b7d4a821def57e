#pragma once
#include "piloting/flight/FreeFlightForm.h"
#include "piloting/motions/SpecialMotionsPanel.h"

// Free flight from the battle menu: drones shoot at each other with harmless light.
class FlightForm : public FreeFlightForm {
public:
    FlightForm() : FreeFlightForm(AppMode::Battle, true) {}
    void OnInit(std::any userData) override;
    void OnClose(bool isShutdown, std::any userData) override;

    void CalibrateCallback();  // makes room for the calibration of the cross-hair
    void QuitSpecialMotionsCallback() { ShowAllButtonsAndSliders(); }

protected:
    void InitPilotForm() override;
    void OnFireButtonClickEvent() override;
    void UpdateHpVolume(int value) override;

private:
    void GetLaserHit(const mavlink_plane_ack_extend_t& ack);

    std::unique_ptr<SpecialMotionsPanel> m_SpecialMotionsPanel;
    Picture* m_HpVolumeImage = nullptr;
    Label* m_HpVolumeText = nullptr;
    int m_HpSliderValue = 0;
    double m_DamageTime = 0;  // of the last hit that counted
    Tween m_RespawnTween;
    MavlinkListener m_LaserHits;
};
