#include "battle/arena/menu/RoomListForm.h"

#include "battle/arena/client/ArenaPackets.h"
#include "battle/arena/ProcedureRoom.h"
#include "battle/arena/RoomNames.h"
#include "battle/arena/RoomOptions.h"
#include "engine/data/Log.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/RowList.h"

void RoomListForm::OnInit(std::any userData) {
    CUGuiForm::OnInit(userData);
    m_RoomListContent.emplace(*Find<ScrollView>("RoomListContent"),
                              [this](Widget& cell, const RoomInfo& room) { ShowRoom(cell, room); });
    OnClick("m_ReturnButton", [this] { OpenUIForm(UIFormId::RaceModeForm, m_ProcedureRoom, true, true); });
    OnClick("RoomListEnterButton", [this] { OnEnterButtonClickEvent(); });
    OnClick("m_RetryButton", [this] {
        Root()->Set("listState", "loading");
        GetRooms();
    });
}

void RoomListForm::OnOpen(std::any userData) {
    CUGuiForm::OnOpen(userData);
    m_ProcedureRoom = UserDataAs<ProcedureRoom*>(userData).value_or(nullptr);
    if (!m_ProcedureRoom) return Log::Error("ProcedureRoom is invalid when open RoomListForm.");
    m_ProcedureRoom->RoomInfo = {};
    Root()->Set("hasChosen", false);
    Root()->Set("listState", "loading");
    GetRooms();
    Start(Refresh());
}

void RoomListForm::OnClose(bool isShutdown, std::any userData) {
    CUGuiForm::OnClose(isShutdown, userData);
    m_RoomListContent->Show({}, true);
    m_ProcedureRoom = nullptr;
}

// A server that takes too long gives no failure.
void RoomListForm::OnUpdate(float elapseSeconds, float realElapseSeconds) {
    CUGuiForm::OnUpdate(elapseSeconds, realElapseSeconds);
    if (Root()->property("listState") == "loading" && !m_EventHelper.IsWaiting()) Root()->Set("listState", "failed");
}

void RoomListForm::GetRooms() {
    m_EventHelper.SendLANWebRequset(
        GetRoomListRequest(), [this](const EventSender&, const GetRoomListResponse& e) { ShowRooms(e.data); },
        [this](const EventSender&, const auto&) { Root()->Set("listState", "failed"); });
}

// Others open and close rooms all the time.
Routine RoomListForm::Refresh() {
    while (true) {
        co_await Seconds(3);
        const QString state = Root()->property("listState").toString();
        if (state == "shown" || state == "empty") GetRooms();
    }
}

void RoomListForm::ShowRooms(const std::vector<RoomInfo>& rooms) {
    Root()->Set("listState", rooms.empty() ? "empty" : "shown");
    m_RoomListContent->Show(rooms);
    const auto chosen = std::ranges::find(rooms, m_ProcedureRoom->RoomInfo.roomId, &RoomInfo::roomId);
    if (chosen != rooms.end()) return Choose(*chosen);  // its options may be new
    m_ProcedureRoom->RoomInfo = {};
    Root()->Set("hasChosen", false);
}

void RoomListForm::ShowRoom(Widget& cell, const RoomInfo& room) {
    cell.Find<Label>("Text")->SetText(RoomName(room));
    cell.Set("chosen", m_ProcedureRoom && room.roomId == m_ProcedureRoom->RoomInfo.roomId);
    cell.Find<Button>("m_RoomButton")->onClick.ListenTo([this, room] { Choose(room); });
}

void RoomListForm::Choose(const RoomInfo& room) {
    m_ProcedureRoom->RoomInfo = m_ShownRoom = room;
    m_RoomListContent->RefreshScrollViewData();
    Find<Label>("Txt_RoomName")->SetText(RoomName(room));
    Find<Label>("Txt_GameMode")->SetText(ModeName(room));
    RoomOptions::Show(*Find<RowList>("RoomStatusContent"), m_ShownRoom, false);
    Root()->Set("hasChosen", true);
}

void RoomListForm::OnEnterButtonClickEvent() {
    if (m_ProcedureRoom->RoomInfo.roomId.isEmpty()) return;
    m_ProcedureRoom->EnterRoom(m_ProcedureRoom->RoomInfo, false);
    Close();
}
