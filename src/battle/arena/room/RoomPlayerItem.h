#pragma once
#include <functional>

class Widget;
struct PlayerInfo;

// One seat of the room, and who sits there.
class RoomPlayerItem {
public:
    RoomPlayerItem(Widget& row, std::function<void()> moveSeatButtonClick);

    void SetByInfo(const PlayerInfo& info, bool isMe);
    void Kick();  // nobody sits there
    bool IsSeted() const { return isSeted; }

private:
    Widget& m_Row;
    bool isSeted = false;
};
