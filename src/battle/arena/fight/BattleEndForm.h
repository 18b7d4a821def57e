#pragma once
#include "cloud/forms/CUGuiForm.h"

class ProcedureRoom;
class RowList;
struct PlayerInfo;

// The results of a battle in the arena. Opened with its state, and leads back to the room.
class BattleEndForm : public CUGuiForm {
public:
    void OnInit(std::any userData) override;
    void OnOpen(std::any userData) override;
    void OnClose(bool isShutdown, std::any userData) override;

private:
    void ShowPlayer(const PlayerInfo& info);
    void ShowOwnResult(const PlayerInfo& info);
    void OnBackRoomButtonClickEvent();

    ProcedureRoom* m_ProcedureRoom = nullptr;
    RowList* redContent = nullptr;
    RowList* blueContent = nullptr;
};
