#pragma once
#include "battle/arena/client/RoomMessage.h"
#include "battle/arena/fight/ArenaPlayers.h"
#include "battle/arena/fight/GameMessageMgr.h"
#include "battle/controller/BattleController.h"
#include "engine/frame/Tween.h"

class EmergencyStop;
class PilotVideo;
class Picture;
class ProcedureRoom;

// A battle of the arena. The drone flies and shoots by this screen; who is hit and when it is over, the arena's server
// tells. Opened with the state of the arena.
class BattleControlForm : public BattleController {
public:
    BattleControlForm();
    ~BattleControlForm() override;
    void OnInit(std::any userData) override;
    void OnOpen(std::any userData) override;
    void OnClose(bool isShutdown, std::any userData) override;
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;

    void ShowGameMessages(const QString& msg) { m_GameMsgWindow->ShowMsg(msg); }

protected:
    void GetHit(const QString& extend) override;
    void OnConnectedDevice(const EventSender& sender, const ConnectedDeviceEventArgs& e) override;

private:
    enum class WayOut { None, Results, ArenaMenu, MainMenu };  // once the drone stands

    void OnAttackButtonClickEvent();
    void PrepareDrone();
    void ShowOwnHp();

    void OnRoomMessage(const RoomMessage& message);
    void UpdatePlayer(const OrderedJson& player);
    void ShowPlayer(const PlayerInfo& info);
    void OnPlayerLeft(const QString& uid);
    void OnClock(const QString& clock);
    void OnAttack(const OrderedJson& player);
    void OnHit(const OrderedJson& player);
    bool IsKnown(const OrderedJson& player) const;

    void Leave(WayOut way);
    Routine LandAndLeave();

    ProcedureRoom* m_ProcedureRoom = nullptr;
    WayOut m_WayOut = WayOut::None;
    std::optional<ArenaPlayers> m_Players;
    std::optional<RespawnBorad> m_RespawnBorad;
    std::optional<GameMessageMgr> m_GameMsgWindow;
    std::unique_ptr<PilotVideo> m_Video;
    std::unique_ptr<EmergencyStop> m_EmergencyStop;
    Label* Txt_Time = nullptr;
    Picture* m_DamageImage = nullptr;
    Label* m_HitByText = nullptr;
    Tween m_DamageTween, m_HitByTween;
};
