#pragma once
#include "battle/room/RoomAndBattleInfo.h"
#include "engine/frame/Tween.h"
#include "piloting/flight/PilotForm.h"
#include "piloting/settings/CrossCalibration.h"

class BattleTeams;
class HitPoints;
class SpecialMotionsPanel;
struct WebSocketCloseEventArgs;

// A battle, as each of its players flies it. The drone reports who has hit it; the room tells it to all others. When
// the battle is over, every pilot lands first.
class BattleForm : public PilotForm, public CrossCalibration {
public:
    BattleForm();
    ~BattleForm() override;
    void OnInit(std::any userData) override;
    void OnOpen(std::any userData) override;
    void OnClose(bool isShutdown, std::any userData) override;
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;

    void CalibrateCallback() override;
    void RespawnCallback();

protected:
    void InitPilotForm() override;
    void OnReturnButtonClickEvent() override;
    void OnFireButtonClickEvent() override;

private:
    enum class WayOut { None, Results, Menu };  // once the drone has landed

    void BeginBattle();
    void OnRoomRecord(const RoomAndBattleInfo& room);
    void OnRoomClosed(const EventSender& sender, const WebSocketCloseEventArgs& e);

    bool IsEnemy(const QString& attacker) const;
    void ReportHit(const QString& attacker);
    void SendToRoom(const RoomGuestInfo& player) const;

    void UpdateTime(const RoomAndBattleInfo& room);
    void UpdateOwnNumbers();
    void UpdateHitNotice();
    bool MayResultChange() const;
    void LeaveWhenLanded();
    void TellToLand();
    void ShowControls(bool show) const;

    EventSubscriptions m_RoomEvents;
    std::unique_ptr<HitPoints> m_HitPoints;
    std::unique_ptr<BattleTeams> m_Teams;
    std::unique_ptr<SpecialMotionsPanel> m_SpecialMotionsPanel;
    Label* m_GameTimeText = nullptr;
    Label* m_KillNumberText = nullptr;
    Label* m_DeathNumberText = nullptr;
    QByteArray m_SNCode;  // of the drone with which the user joined the room
    double m_HitTime = 0;
    double m_EndTime = 0;
    WayOut m_WayOut = WayOut::None;
    RoomAndBattleInfo m_Result;  // of the battle, so far
    Tween m_LandTip;
};
