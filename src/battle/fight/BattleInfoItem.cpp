#include "battle/fight/BattleInfoItem.h"

#include "base/localization/Text.h"
#include "engine/ui/Label.h"

static constexpr float SecondsToRead = 2;

static bool IsOfRed(BattleInfoStatus status) { return quint8(status) % 2 == 1; }

static QString TextOf(const BattleInfoDetail& news) {
    using enum BattleInfoStatus;
    const int red = news.RedIndex + 1, blue = news.BlueIndex + 1;
    const bool isOfRed = IsOfRed(news.BattleInfoStatus);
    const auto praise = [&](const char* key) {
        return Text(key, Text(isOfRed ? "21101" : "21102"), isOfRed ? red : blue);
    };
    switch (news.BattleInfoStatus) {
        case RedKilled:
            return Text("21301", red, blue);
        case BlueKilled:
            return Text("21310", blue, red);
        case RedInvincible:
        case BlueInvincible:
            return praise("21304");
        case RedKilllingSpree:
        case BlueKilllingSpree:
            return praise("21303");
        case RedUnstoppable:
        case BlueUnstoppable:
            return praise("21302");
        case RedGodlike:
        case BlueGodlike:
            return praise("21305");
        case RedLegendary:
        case BlueLegendary:
            return praise("21306");
        case Unknown:
            break;
    }
    return "对战信息不确定!";
}

BattleInfoItem::BattleInfoItem(Widget& line) : m_Line(line), m_BattleInfoText(line.Find<Label>("m_BattleInfoText")) {}

bool BattleInfoItem::IsFree() const { return !m_Line.Active(); }

void BattleInfoItem::Initialize(const BattleInfoDetail& news) {
    m_BattleInfoText->SetText(TextOf(news));
    m_Line.Set("isOfRed", IsOfRed(news.BattleInfoStatus));
    m_Line.SetAsLastSibling();
    m_Line.SetActive(true);
    m_Tween = Tween::Delay(SecondsToRead).OnComplete([this] { Shutdown(); });
}

void BattleInfoItem::Shutdown() {
    m_Tween.Kill();
    m_Line.SetActive(false);
}
