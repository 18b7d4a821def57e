#pragma once
#include "battle/arena/client/ArenaRecords.h"
#include "battle/arena/client/ArenaServerReceiver.h"
#include "cloud/forms/CUGuiForm.h"

class ProcedureRoom;
class RowList;

// The menu of the arena: the games that it offers, and for one of them a new room, or the way to the rooms that there
// are. Opened with the state of the arena.
class RaceModeForm : public CUGuiForm {
public:
    void OnInit(std::any userData) override;
    void OnOpen(std::any userData) override;
    void OnClose(bool isShutdown, std::any userData) override;
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;

private:
    void ShowModes(const std::vector<ModeInfo>& modes);
    void ShowMode(int index, const ModeInfo& info);  // or no more, when it shows already
    void OnCreateRoomSureButtonClickEvent();
    void OnReturnButtonClickEvent();

    ProcedureRoom* m_ProcedureRoom = nullptr;
    Widget* m_WaitingMask = nullptr;  // until the arena is heard
    RowList* m_ModeMenuContent = nullptr;
    int m_ShowingIndex = -1;
    ModeInfo m_ShowingMode;
    RoomInfo m_info;   // of the room to be made
    QString m_Server;  // that makes it
    std::optional<ArenaServerReceiver> m_UdpClient;
};
