#pragma once
#include "battle/room/RoomAndBattleInfo.h"

#include <functional>

class Button;
class Label;
class Widget;

// One place in a camp: free, or with its player and, for the host, a button that sends the player away.
class RoomCampItem {
public:
    using Leave = std::function<void(const RoomGuestInfo&)>;

    explicit RoomCampItem(Widget& cell);
    void Initialize(const RoomGuestInfo& player, bool highlight, Leave leaveButtonClickEventCallback);
    void Clear();
    void Shutdown();

private:
    Widget& m_Cell;
    Label* m_PlayerNameAndLevelText;
    Button* m_LeaveButton;
};
