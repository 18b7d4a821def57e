#pragma once
#include "engine/frame/Tween.h"

#include <QtGlobal>

class Label;
class Widget;

// What has happened in a battle; the names begin with the camp that did it.
enum class BattleInfoStatus : quint8 {
    Unknown,
    RedKilled,
    BlueKilled,
    RedInvincible,
    BlueInvincible,
    RedKilllingSpree,
    BlueKilllingSpree,
    RedUnstoppable,
    BlueUnstoppable,
    RedGodlike,
    BlueGodlike,
    RedLegendary,
    BlueLegendary,
};

// Between two players, each by its place in its camp.
struct BattleInfoDetail {
    ::BattleInfoStatus BattleInfoStatus{};
    quint8 RedIndex = 0, BlueIndex = 0;
};

// A line that tells the news for a moment.
class BattleInfoItem {
public:
    explicit BattleInfoItem(Widget& line);
    ~BattleInfoItem() { m_Tween.Kill(); }

    bool IsFree() const;
    void Initialize(const BattleInfoDetail& news);
    void Shutdown();

private:
    Widget& m_Line;
    Label* m_BattleInfoText;
    Tween m_Tween;
};
