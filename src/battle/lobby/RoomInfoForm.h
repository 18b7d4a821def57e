#pragma once
#include "base/forms/UGuiForm.h"
#include "battle/lobby/RoomCampItem.h"
#include "battle/lobby/RoomSettingsPanel.h"
#include "engine/ui/TimeToNotice.h"
#include "link/command/LinkedManager.h"

class ProcedureMenu;

// The room where players gather for a battle. Whoever comes first is its host, who starts it. Opened with the state of
// the menu.
class RoomInfoForm : public UGuiForm {
public:
    void OnInit(std::any userData) override;
    void OnOpen(std::any userData) override;
    void OnClose(bool isShutdown, std::any userData) override;
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;

private:
    void OnRoomRecord(const RoomAndBattleInfo& room);
    void ShowCamps(const std::vector<RoomGuestInfo>& players);
    void ShowOwnerName(const QByteArray& name);
    void ShowDeveloperPanel() const;

    RoomAndBattleInfo Message() const;
    void Join();
    void SendSettings() const;
    void OnConfirmButtonClickEvent() const;
    void OnBlinkButtonClickEvent();
    void OnLeaveButtonClickEvent(const RoomGuestInfo& player);
    void LeaveRoom(const QString& reason = {});  // the key of a tip
    void GoToBattle();

    void RequestWiFiName();
    void ShowWiFiName(const mavlink_plane_ack_extend_t& answer) const;

    std::unique_ptr<CommunicationMgr::MavLinkKeyListener<mavlink_plane_ack_extend_t>> m_PlaneAckExtendListener;
    ProcedureMenu* m_ProcedureMenu = nullptr;
    std::unique_ptr<RoomSettingsPanel> m_Settings;
    std::vector<RoomCampItem> m_RedRoomCampItems;
    std::vector<RoomCampItem> m_BlueRoomCampItems;

    RoomGuestInfo m_RoomGuestInfo;  // the own record, from the first try to join on
    bool m_IsListed = false;        // the host has taken the own record in
    bool m_GoesToBattle = false;
    double m_SearchBegin = 0;  // of the search for a room
    std::optional<double> m_BlinkButtonLastClickedTime;
    TimeToNotice m_TimeToNoticeNextPlayer;
};
