#pragma once
#include "battle/arena/client/ArenaRecords.h"
#include "cloud/forms/CUGuiForm.h"
#include "engine/ui/RecordList.h"

class ProcedureRoom;

// The rooms of the arena, and the options of the chosen one. Opened with the state of the arena.
class RoomListForm : public CUGuiForm {
public:
    void OnInit(std::any userData) override;
    void OnOpen(std::any userData) override;
    void OnClose(bool isShutdown, std::any userData) override;
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;

private:
    void GetRooms();
    Routine Refresh();
    void ShowRooms(const std::vector<RoomInfo>& rooms);
    void ShowRoom(Widget& cell, const RoomInfo& room);
    void Choose(const RoomInfo& room);
    void OnEnterButtonClickEvent();

    ProcedureRoom* m_ProcedureRoom = nullptr;
    std::optional<RecordList<RoomInfo>> m_RoomListContent;
    RoomInfo m_ShownRoom;  // what the rows of its options read
};
