#include "battle/results/CampResultItem.h"

#include "battle/room/PlayerName.h"
#include "engine/ui/Label.h"

void CampResultItem::Initialize(const RoomGuestInfo& player, const QColor& playerNameColor, const QColor& background) {
    m_Row.SetActive(true);
    m_Row.Set("background", background);
    const QString name = PlayerName(QString::fromUtf8(player.NickName));
    auto* nameText = m_Row.Find<Label>("m_PlayerNameText");
    nameText->SetText(name.isEmpty() ? "Empty" : name);
    nameText->SetColor(playerNameColor);
    m_Row.Find<Label>("m_KillNumberText")->SetText(QString::number(player.KillNumber));
    m_Row.Find<Label>("m_DeathNumberText")->SetText(QString::number(player.DeathNumber));
    m_Row.Find<Label>("m_AssistNumberText")->SetText("-");
    UpdateMvpImage(Mvp::None);
}

void CampResultItem::UpdateMvpImage(Mvp mvp) { m_Row.Set("mark", int(mvp)); }

void CampResultItem::Hide() { m_Row.SetActive(false); }
