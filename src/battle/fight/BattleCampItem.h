#pragma once
#include "battle/room/RoomAndBattleInfo.h"
#include "engine/frame/Tween.h"

class Label;
class Picture;
class Widget;

// A player in the picture of its camp: how healthy it is, and that it has been knocked out.
class BattleCampItem {
public:
    using Players = std::vector<const RoomGuestInfo*>;

    explicit BattleCampItem(Widget& cell);
    ~BattleCampItem() { Shutdown(); }

    // With a callback it is the user's own cell, which counts down and then calls.
    void Initialize(std::function<void()> respawnCallback = {});
    void Shutdown();
    void Hide();

    // The first time that the player is seen without health, gives the place of who did it among the enemies, if it is
    // still there.
    std::optional<int> Update(const RoomGuestInfo& player, const Players& enemies);

    float SecondsToRespawn() const;  // 0 unless the user waits for it

private:
    void ShowDeath(bool isDead);

    Widget& m_Cell;
    Picture* m_HpVolumeImage;
    Label* m_RespawnText;
    std::function<void()> m_RespawnCallback;
    Tween m_RespawnTween;
    bool m_HasNoHealth = false;
};
