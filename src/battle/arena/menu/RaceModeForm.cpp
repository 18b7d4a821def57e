#include "battle/arena/menu/RaceModeForm.h"

#include "base/GameEntry.h"
#include "base/localization/Text.h"
#include "base/tips/ShowTip.h"
#include "battle/arena/client/ArenaPackets.h"
#include "battle/arena/client/BattleRoomWebSocketHandle.h"
#include "battle/arena/ProcedureRoom.h"
#include "battle/arena/RoomOptions.h"
#include "engine/data/Log.h"
#include "engine/ui/Button.h"
#include "engine/ui/Input.h"
#include "engine/ui/InputField.h"
#include "engine/ui/Label.h"
#include "engine/ui/RowList.h"

static constexpr float TipSeconds = 2.5f;

static QString ModeName(const ModeInfo& mode) {
    return mode.modeName.isEmpty() ? Text("Arena.StandardGame") : mode.modeName;
}

void RaceModeForm::OnInit(std::any userData) {
    CUGuiForm::OnInit(userData);
    m_WaitingMask = Find<Widget>("WaitingMask");
    m_ModeMenuContent = Find<RowList>("m_ModeMenuContent");
    OnClick("m_ReturnButton", [this] { OnReturnButtonClickEvent(); });
    OnClick("CreateRoomMenuButton", [this] { Find<Widget>("m_CreateRoomPanel")->SetActive(true); });
    OnClick("JoinRoomMenuButton", [this] { OpenUIForm(UIFormId::RoomListForm, m_ProcedureRoom, true, true); });
    OnClick("CreateRoomSureButton", [this] { OnCreateRoomSureButtonClickEvent(); });
}

void RaceModeForm::OnOpen(std::any userData) {
    CUGuiForm::OnOpen(userData);
    m_ProcedureRoom = UserDataAs<ProcedureRoom*>(userData).value_or(nullptr);
    if (!m_ProcedureRoom) return Log::Warning("ProcedureRoom is invalid when open RaceModeForm.");
    BattleRoomWebSocketHandle::Instance().Close();  // nothing else tells the server that the player has left the room
    m_UdpClient.emplace(GameEntry::Network());
    m_info = {};
    RoomOptions::ShowNew(*Find<RowList>("CreateRoomConfigContent"), m_info);
    ShowModes({{}});  // until the list is there
    m_EventHelper.SendWebRequset(GameWebRequest::GetGameModeList(),
                                 [this](const EventSender&, const GameWebRequest::GetRaceModeListResponse& e) {
                                     if (!e.data.empty()) ShowModes(e.data);
                                 });
}

void RaceModeForm::OnClose(bool isShutdown, std::any userData) {
    CUGuiForm::OnClose(isShutdown, userData);
    m_UdpClient.reset();
    m_ProcedureRoom = nullptr;
}

void RaceModeForm::OnUpdate(float elapseSeconds, float realElapseSeconds) {
    CUGuiForm::OnUpdate(elapseSeconds, realElapseSeconds);
    const QString server = CommunicationMgr::HTTP::LANServerIP;
    if (server.isEmpty()) return;
    if (m_WaitingMask->Active()) {
        Log::Info("The arena is at " + server);
        m_WaitingMask->SetActive(false);
    }
    // A second tap would make a second room, which nobody is in.
    Find<Button>("CreateRoomSureButton")->SetInteractable(!m_EventHelper.IsWaiting());
    const bool hidesMode = m_ShowingIndex >= 0 && GameEntry::Input().GetMouseButtonDown(Qt::RightButton);
    if (hidesMode) ShowMode(m_ShowingIndex, m_ShowingMode);
}

void RaceModeForm::ShowModes(const std::vector<ModeInfo>& modes) {
    if (m_ShowingIndex >= 0) ShowMode(m_ShowingIndex, m_ShowingMode);
    m_ModeMenuContent->SetCount(int(modes.size()));
    for (int i = 0; i < int(modes.size()); ++i) {
        auto* button = qobject_cast<Button*>(m_ModeMenuContent->Row(i));
        button->Find<Label>("Text")->SetText(ModeName(modes[i]));
        button->onClick.ListenTo([this, i, mode = modes[i]] { ShowMode(i, mode); });
    }
}

void RaceModeForm::ShowMode(int index, const ModeInfo& info) {
    const bool isChosen = index != m_ShowingIndex;
    m_ShowingIndex = isChosen ? index : -1;
    m_ShowingMode = isChosen ? info : ModeInfo();
    m_info.modeId = m_ShowingMode.modeId;
    m_info.modeName = m_ShowingMode.modeName;
    for (int i = 0; i < m_ModeMenuContent->Count(); ++i) m_ModeMenuContent->Row(i)->Set("chosen", i == m_ShowingIndex);
    Find<Widget>("m_CreateRoomPanel")->SetActive(false);
    Find<Label>("Txt_GameMode")->SetText(ModeName(m_ShowingMode));
    Root()->Set("showsMode", isChosen);
}

void RaceModeForm::OnCreateRoomSureButtonClickEvent() {
    m_info.roomName = Find<InputField>("CreateRoomInputField")->Text();
    m_Server = CommunicationMgr::HTTP::LANServerIP;
    const auto tellFailure = [] { ShowTip("Arena.ServerLost", TipSeconds); };
    const auto enter = [this, tellFailure](const EventSender&, const PostCreateRoomResponse& e) {
        if (!m_ProcedureRoom) return;
        if (e.data.roomId.isEmpty()) return tellFailure();
        m_info.roomId = e.data.roomId;
        m_info.roomName = e.data.roomName;
        m_info.modeId = e.data.modeId;
        m_info.modeName = e.data.modeName;
        m_info.freeTeam = e.data.freeTeam;
        m_UdpClient.reset();
        CommunicationMgr::HTTP::LANServerIP.Set(m_Server);  // whatever else was heard meanwhile
        m_ProcedureRoom->EnterRoom(m_info, true);
        Close();
    };
    m_EventHelper.SendLANWebRequset(PostCreateRoomRequest(m_info), enter,
                                    [tellFailure](const EventSender&, const auto&) { tellFailure(); });
}

void RaceModeForm::OnReturnButtonClickEvent() {
    if (!m_ProcedureRoom) return;
    m_WaitingMask->SetActive(true);
    m_ProcedureRoom->OnExitMenuMenu();
    Close(false);
}
