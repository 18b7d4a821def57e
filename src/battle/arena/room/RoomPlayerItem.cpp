#include "battle/arena/room/RoomPlayerItem.h"

#include "battle/arena/client/ArenaRecords.h"
#include "battle/room/PlayerName.h"
#include "engine/data/TextFormat.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"

RoomPlayerItem::RoomPlayerItem(Widget& row, std::function<void()> moveSeatButtonClick) : m_Row(row) {
    row.Find<Button>("MoveSeatButton")->onClick.ListenTo(std::move(moveSeatButtonClick));
    Kick();
}

void RoomPlayerItem::SetByInfo(const PlayerInfo& info, bool isMe) {
    isSeted = true;
    m_Row.Set("taken", true);
    m_Row.Set("own", isMe);
    m_Row.Find<Widget>("Host_Mark")->SetActive(info.isHomeowner == 1);
    m_Row.Find<Widget>("Ready_Icon")->SetActive(info.gameStat == 1);
    m_Row.Find<Label>("Name_Text")->SetText(PlayerName(info.nickname));
    m_Row.Find<Label>("Lv_Text")->SetText(Format("LV.{0}", info.droneLV));
}

void RoomPlayerItem::Kick() {
    isSeted = false;
    m_Row.Set("taken", false);
    m_Row.Set("own", false);
    for (const char* mark : {"Host_Mark", "Ready_Icon"}) m_Row.Find<Widget>(mark)->SetActive(false);
    for (const char* text : {"Name_Text", "Lv_Text"}) m_Row.Find<Label>(text)->SetText({});
}
