#pragma once
#include "maintenance/wifi/APWiFiChannelPanel.h"
#include "maintenance/wifi/ModifyAPWiFiPanel.h"

class Toggle;

// The settings of the linked drone's own network: name and password, whether others see it, band and channel.
class AccessPointPanel : public Panel {
public:
    explicit AccessPointPanel(FormLogic& form);

    void Initialize();  // when the screen around it opens

private:
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;
    void ShowBands() const;
    void ShowHighBand(bool isHigh) const;

    void OnWiFiBroadcastButtonClickEvent(bool isOn);
    void AskForBand(uint8_t mode, const QString& question);
    void OnSwitchChannelButtonClickEvent();

    CommunicationMgr::MavLinkKeyListener<mavlink_plane_ack_t> m_PlaneAckListener{&mavlink_plane_ack_t::cmd, true, true};
    ModifyAPWiFiPanel m_ModifyAPWiFiPanel;
    APWiFiChannelPanel m_APWiFiChannelPanel;
    Toggle* m_WiFiBroadcastButton;
};
