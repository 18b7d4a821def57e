#pragma once
#include "battle/arena/client/RoomMessage.h"
#include "battle/arena/room/RoomPlayerItem.h"
#include "cloud/forms/CUGuiForm.h"

#include <vector>

class ProcedureRoom;
class Toggle;
struct ConnectedDeviceEventArgs;
struct PlayerInfo;

// A room of the arena: the player joins with a drone, takes a seat and gets ready; the owner sets the options and
// starts the battle. Opened with the state of the arena.
class RoomForm : public CUGuiForm {
public:
    void OnInit(std::any userData) override;
    void OnOpen(std::any userData) override;
    void OnClose(bool isShutdown, std::any userData) override;

    void SendAddPlayerRequest(const PlayerInfo& player);
    void StartGame();
    void KickPlayer(const QString& uid);

private:
    // Joining: who plays, with which drone.
    void IntroduceMyself(const QString& uid, const QString& nickname, const QString& photopath);
    void OnUidSureButtonClickEvent();
    void JoinWithDrone();
    static void AskForDrone();
    void OnConnectedDevice(const ConnectedDeviceEventArgs& e);

    void OnRoomMessage(const RoomMessage& message);
    void OnClock(const QString& clock);
    void ShowRoom();
    void ShowSeats();

    void MoveTo(int seat);
    void SetReady(bool isReady);
    bool IsReady() const;
    void OnSaveButtonClickEvent();
    void OnFreeTeamToggled(bool isFree);
    void OnStartButtonClickEvent();
    void ToArenaMenu();

    ProcedureRoom* m_ProcedureRoom = nullptr;
    std::vector<RoomPlayerItem> m_TeamList;  // by seat, from 1
    Widget* uidInputPlane = nullptr;
    Toggle* FreeTeamToggle = nullptr;
    bool m_HasSaidReady = false;  // on this screen
    double m_JoinTime = 0;
    QString m_Clock;  // of the battle that others are in, as "mm:ss"
};
