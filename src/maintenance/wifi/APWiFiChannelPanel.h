#pragma once
#include "base/drone/ChosenDrone.h"
#include "engine/ui/FormLogic.h"
#include "engine/ui/RecordList.h"
#include "link/command/LinkedManager.h"
#include "maintenance/wifi/ChannelInfo.h"

struct WiFiBand;

// Lets the linked drone look which Wi-Fi channels are good, and moves its own network to one of them.
class APWiFiChannelPanel : public Panel {
public:
    using PlaneAckListener = CommunicationMgr::MavLinkKeyListener<mavlink_plane_ack_t>;
    APWiFiChannelPanel(FormLogic& form, PlaneAckListener& planeAckListener);

    void OpenAPWiFiChannelPanel();
    void CloseAPWiFiChannelPanel() { SetActive(false); }

    // A survey disturbs the network, so that the drone gets a rest between two, also while the panel is closed.
    int SecondsToNextSurvey() const;  // 0: now

private:
    void OnDisable() override;
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;

    void Refresh();
    Routine Survey();
    void ShowSurvey(const mavlink_plane_ack_extend_t& answer);
    void ShowDiagnosis() const;

    void OnChannelSelectButtonClickEvent(uint8_t channel);
    Routine SwitchChannel(uint8_t channel);

    // As its dialog shows it.
    enum class SwitchState { None, Switching, Switched, Failed };
    void ShowSwitch(SwitchState state);

    std::optional<double> m_SurveyTime;        // of the latest
    ChosenDrone m_Drone;                       // that was asked for it
    const WiFiBand* m_SurveyedBand = nullptr;  // none until there is a result
    uint8_t m_PilotCurrentChannel = 0;
    QString m_FullChannelStrength;  // for developers
    std::optional<uint8_t> m_SwitchResult;
    RecordList<ChannelInfo> m_Channels;
    PlaneAckListener& m_PlaneAckListener;  // shared with all that is answered under the same code
    CommunicationMgr::MavLinkKeyListener<mavlink_plane_ack_extend_t> m_PlaneAckExtendListener{
        &mavlink_plane_ack_extend_t::cmd, true, true};
};
