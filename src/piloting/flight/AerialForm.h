#pragma once
#include "link/dispatch/MavlinkListener.h"
#include "piloting/flight/FreeFlightForm.h"
#include "piloting/motions/OptionsPanel.h"
#include "piloting/motions/SpecialMotionsPanel.h"

// Free flight from the main menu, with photos, films and special motions.
class AerialForm : public FreeFlightForm {
public:
    AerialForm() : FreeFlightForm(AppMode::Aerial, false) {}
    void OnInit(std::any userData) override;
    void OnClose(bool isShutdown, std::any userData) override;
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;

    // Makes room for a special motion, and takes everything back after it.
    void OnOptionConfirmButtonClickEvent(MavlinkCommandType type);
    void OnStartTrackingEvent() { ShowOrHideButtonsInColorTrackType(true); }
    void OnStopTrackingEvent() { ShowOrHideButtonsInColorTrackType(false); }
    void OnOpenOrCloseVideoEvent(MavlinkCommandType type);  // the drone has changed its picture
    void OnQuitSpecialMotionsEvent(MavlinkCommandType type);

protected:
    void InitPilotForm() override;
    void OnConnectedDevice(const EventSender& sender, const ConnectedDeviceEventArgs& e) override;

private:
    void OnOpenOrCloseVideoButtonClickEvent();
    void OnFormationAck(const mavlink_formation_cmd_ack_t& ack);
    void ShowOrHideButtonsInColorTrackType(bool tracking);
    void UpdateVideoButtonColorAndText(bool openVideo);  // which names what the button will do
    void UpdateOptionsButtonInteractable();

    Button* m_OptionsButton = nullptr;
    Button* m_OpenOrCloseVideoButton = nullptr;
    Label* m_OpenOrCloseVideoText = nullptr;
    bool m_OpenVideo = true;
    std::unique_ptr<OptionsPanel> m_OptionsPanel;
    std::unique_ptr<SpecialMotionsPanel> m_SpecialMotionsPanel;
    MavlinkListener m_OnFormationAck;
};
