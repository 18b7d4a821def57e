#include "battle/lobby/RoomCampItem.h"

#include "base/localization/Text.h"
#include "battle/room/PlayerName.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"

static const QColor OwnColor = QColor::fromRgbF(0.9608f, 0.7176f, 0.1922f);

RoomCampItem::RoomCampItem(Widget& cell)
    : m_Cell(cell),
      m_PlayerNameAndLevelText(cell.Find<Label>("m_PlayerNameAndLevelText")),
      m_LeaveButton(cell.Find<Button>("m_LeaveButton")) {}

void RoomCampItem::Initialize(const RoomGuestInfo& player, bool highlight, Leave leaveButtonClickEventCallback) {
    m_Cell.Set("taken", true);
    m_Cell.Set("own", highlight);
    const QString name = player.NickName.isNull() ? "Empty" : PlayerName(QString::fromUtf8(player.NickName));
    m_PlayerNameAndLevelText->SetText(name + "\n<size=30><b><i>LV.</i></b>1</size>");
    m_PlayerNameAndLevelText->SetColor(highlight ? OwnColor : Qt::white);
    m_LeaveButton->SetActive(leaveButtonClickEventCallback != nullptr);
    m_LeaveButton->onClick.ListenTo([player, leave = std::move(leaveButtonClickEventCallback)] {
        if (leave) leave(player);
    });
}

void RoomCampItem::Clear() {
    m_Cell.Set("taken", false);
    m_Cell.Set("own", false);
    m_PlayerNameAndLevelText->SetText(Text("21114"));
    m_PlayerNameAndLevelText->SetColor(Qt::white);
    m_LeaveButton->SetActive(false);
    Shutdown();
}

void RoomCampItem::Shutdown() { m_LeaveButton->onClick.RemoveAllListeners(); }
