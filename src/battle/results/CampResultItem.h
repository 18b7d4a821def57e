#pragma once
#include "battle/room/RoomAndBattleInfo.h"

class QColor;
class Widget;

// One row of the results: what a player has reached.
class CampResultItem {
public:
    enum class Mvp { None, Defeat, Victory };  // the best player of the camp that has lost, or won

    explicit CampResultItem(Widget& row) : m_Row(row) {}
    void Initialize(const RoomGuestInfo& player, const QColor& playerNameColor, const QColor& background);
    void UpdateMvpImage(Mvp mvp);
    void Hide();

private:
    Widget& m_Row;
};
