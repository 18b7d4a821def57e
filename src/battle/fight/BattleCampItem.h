#pragma once
#include "battle/room/RoomAndBattleInfo.h"

class Label;
class Picture;
class Widget;

// A player in the picture of its camp: how healthy it is, and that it has been knocked out.
class BattleCampItem {
public:
    explicit BattleCampItem(Widget& cell);

    void Initialize(bool isOwn);
    void Hide();
    bool Update(const RoomGuestInfo& player);  // whether it has just been knocked out
    void ShowSecondsToRespawn(float seconds);  // of the user; 0 while it plays

private:
    Widget& m_Cell;
    Picture* m_HpVolumeImage;
    Label* m_RespawnText;
    bool m_IsOwn = false;
    bool m_HasNoHealth = false;
};
