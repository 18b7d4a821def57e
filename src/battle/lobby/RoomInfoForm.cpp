#include "battle/lobby/RoomInfoForm.h"

#include "base/drone/DroneInFlight.h"
#include "base/forms/UIExtension.h"
#include "base/GameEntry.h"
#include "base/localization/Text.h"
#include "base/tips/ShowTip.h"
#include "battle/room/PlayerName.h"
#include "battle/room/RoomManager.h"
#include "cloud/ExternalDataComponent.h"
#include "engine/data/Log.h"
#include "engine/data/TextFormat.h"
#include "engine/frame/Now.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "link/DroneManager.h"
#include "play/ProcedureMenu.h"

#include <algorithm>

static constexpr double SecondsBetweenBlinks = 4;
static constexpr double SecondsToFindRoom = 5;  // a host that has just gone can still be heard

void RoomInfoForm::OnInit(std::any userData) {
    UGuiForm::OnInit(userData);
    m_Settings = std::make_unique<RoomSettingsPanel>(*this);
    m_Settings->onChanged.ListenTo([this] { SendSettings(); });
    for (Widget* cell : Root()->FindAll<Widget>("m_RedRoomCampItems")) m_RedRoomCampItems.emplace_back(*cell);
    for (Widget* cell : Root()->FindAll<Widget>("m_BlueRoomCampItems")) m_BlueRoomCampItems.emplace_back(*cell);
    OnClick("m_ReturnButton", [this] { LeaveRoom(); });
    OnClick("m_BlinkButton", [this] { OnBlinkButtonClickEvent(); });
    OnClick("m_ConfirmButton", [this] { OnConfirmButtonClickEvent(); });
}

void RoomInfoForm::OnOpen(std::any userData) {
    UGuiForm::OnOpen(userData);
    m_ProcedureMenu = UserDataAs<ProcedureMenu*>(userData).value_or(nullptr);
    if (!m_ProcedureMenu) return Log::Warning("ProcedureMenu is invalid when open RoomInfoForm.");

    RoomManager& room = GameEntry::Room();
    room.CurrentRoomStatus = RoomManager::RoomStatus::Room;
    room.WebSocketClientReceiveDataCallback.ListenTo([this](const RoomAndBattleInfo& record) { OnRoomRecord(record); });
    m_RoomGuestInfo = {};
    m_IsListed = m_GoesToBattle = false;
    m_SearchBegin = SteadySeconds();
    m_BlinkButtonLastClickedTime.reset();
    m_Settings->Initialize();
    ShowCamps({});
    ShowOwnerName({});
    RequestWiFiName();
}

void RoomInfoForm::OnClose(bool isShutdown, std::any userData) {
    UGuiForm::OnClose(isShutdown, userData);
    if (m_ProcedureMenu) GameEntry::Room().WebSocketClientReceiveDataCallback.RemoveAllListeners();
    if (m_ProcedureMenu && !m_GoesToBattle) GameEntry::Room().Shutdown(RoomManager::RoomLeft);
    for (auto* camp : {&m_RedRoomCampItems, &m_BlueRoomCampItems}) {
        for (RoomCampItem& item : *camp) item.Shutdown();
    }
    m_PlaneAckExtendListener.reset();
    m_ProcedureMenu = nullptr;
}

void RoomInfoForm::OnUpdate(float elapseSeconds, float realElapseSeconds) {
    UGuiForm::OnUpdate(elapseSeconds, realElapseSeconds);
    if (!m_ProcedureMenu) return;
    RoomManager& room = GameEntry::Room();
    if (!GameEntry::DroneMgr().LinkedPlane()) return LeaveRoom(NoDroneText("90020"));
    const bool isSearching = !m_IsListed && SteadySeconds() - m_SearchBegin < SecondsToFindRoom;
    if (!isSearching && room.WebSocketState() == RoomManager::ClientState::Closed) return LeaveRoom("21121");
    const bool wasHost = room.RoomOwner();
    room.CreateSocketClientOrServer();
    if (wasHost && !room.RoomOwner()) {  // somebody else has one, too, and this player goes there
        m_IsListed = false;
        m_SearchBegin = SteadySeconds();
    }
    ShowDeveloperPanel();
}

// ---- What the host sends ----

void RoomInfoForm::OnRoomRecord(const RoomAndBattleInfo& room) {
    if (!m_ProcedureMenu) return;
    const auto drone = GameEntry::DroneMgr().LinkedPlane();
    if (!drone) return;
    const RoomGuestInfo* own = room.FindGuest(drone->NetDevice()->t232().sn.ToBytes());
    // Who comes back with a new address is listed with the old one until the host misses that.
    if (own && own->IpAddress != RoomManager::AddressToBytes(GameEntry::Room().AddressInRoom())) own = nullptr;
    if (own) m_RoomGuestInfo = *own;
    if (m_IsListed && !own) return LeaveRoom("Battle.SentAway");
    m_IsListed = own != nullptr;

    if (!room.RoomGuestInfos.empty()) ShowCamps(room.RoomGuestInfos);
    ShowOwnerName(room.RoomOwnerName);
    // The host's own choice is newer than what comes back from its room.
    if (!GameEntry::Room().RoomOwner()) m_Settings->Follow(room);
    m_Settings->Refresh();

    // Who comes back from the last battle is in the room already, and waits there for those who still fly.
    if (room.IsFighting() && !own) return LeaveRoom("21123");
    if (!own || own->GuestBattleGameStatus != BattleStatus::Preparing) Join();
    if (room.BattleGameStatus == BattleStatus::AllReady) GoToBattle();
}

void RoomInfoForm::ShowCamps(const std::vector<RoomGuestInfo>& players) {
    auto red = m_RedRoomCampItems.begin(), blue = m_BlueRoomCampItems.begin();
    const RoomCampItem::Leave leave = [this](const RoomGuestInfo& player) { OnLeaveButtonClickEvent(player); };
    for (const RoomGuestInfo& player : players) {
        const bool isRed = player.Camp == RoomGuestInfo::RedCamp;
        auto& place = isRed ? red : blue;
        if (place == (isRed ? m_RedRoomCampItems : m_BlueRoomCampItems).end()) continue;
        const bool isOwn = RoomManager::CompareSNCode(player.SNCode, m_RoomGuestInfo.SNCode);
        place++->Initialize(player, isOwn, GameEntry::Room().RoomOwner() ? leave : nullptr);
    }
    while (red != m_RedRoomCampItems.end()) red++->Clear();
    while (blue != m_BlueRoomCampItems.end()) blue++->Clear();
}

void RoomInfoForm::ShowOwnerName(const QByteArray& name) {
    const QString shown = PlayerName(QString::fromUtf8(name));
    Root()->Set("named", !shown.isEmpty());
    Find<Label>("m_RoomOwnerNameText")->SetText(shown.isEmpty() ? Text("21106") : shown);
}

void RoomInfoForm::ShowDeveloperPanel() const {
    auto* panel = Find<Widget>("m_DeveloperPanel");
    panel->SetActive(GameEntry::DroneMgr().DeveloperMode());
    if (!panel->Active()) return;
    const RoomManager& room = GameEntry::Room();
    const auto drone = GameEntry::DroneMgr().LinkedPlane();
    Find<Label>("m_ReceiveDataText")->SetText(Format("{0}\n{1}", int(room.ReceiveData()), int(room.WebSocketState())));
    Find<Label>("m_SerialNumberText")->SetText("SN: " + (drone ? drone->SN() : "没有飞机出战"));
    Find<Label>("m_ClientStateText")
        ->SetText(room.WebSocketClientIsAlive() ? "客户端在线 房主在线" : "客户端掉线 房主在线");
}

// ---- What this player does ----

// Without the other players: what is known of them here would be old when it arrives, and replace the news.
RoomAndBattleInfo RoomInfoForm::Message() const {
    RoomAndBattleInfo room = GameEntry::Room().RoomAndBattleInfo();
    room.RoomOwner = GameEntry::Room().RoomOwner();
    room.RoomGuestInfos.clear();
    m_Settings->WriteTo(room);
    return room;
}

void RoomInfoForm::Join() {
    const QHostAddress address = GameEntry::Room().AddressInRoom();
    const auto drone = GameEntry::DroneMgr().LinkedPlane();
    if (!drone || !GameEntry::Room().WebSocketClientIsAlive()) return;
    if (address.isNull() || address == QHostAddress::LocalHost) {
        return Log::Warning(Format("创建并发送房间和对战信息到服务器失败,本机IP地址【{0}】无效!", address.toString()));
    }
    if (!m_IsListed) {
        const QByteArray serialNumber = drone->NetDevice()->t232().sn.ToBytes();
        const QByteArray nickname = GameEntry::ExternalData().UserDetailInfo().nname.toUtf8();
        m_RoomGuestInfo = {.IpAddress = RoomManager::AddressToBytes(address),
                           .NickName = nickname.isEmpty() ? serialNumber : nickname,
                           .SNCode = serialNumber,
                           .HpVolume = 100};
    }
    m_RoomGuestInfo.GuestBattleGameStatus = BattleStatus::Preparing;
    RoomAndBattleInfo message = Message();
    message.WiFiName = {};
    message.RoomOwnerName = m_RoomGuestInfo.NickName;
    message.RoomGuestInfos = {m_RoomGuestInfo};
    GameEntry::Room().WebSocketClientSendDataToServer(message);
}

void RoomInfoForm::SendSettings() const { GameEntry::Room().WebSocketClientSendDataToServer(Message()); }

void RoomInfoForm::OnConfirmButtonClickEvent() const {
    const RoomAndBattleInfo& room = GameEntry::Room().RoomAndBattleInfo();
    if (room.BattleGameStatus != BattleStatus::Preparing || !GameEntry::Room().RoomOwner()) return;
    if (room.RoomGuestInfos.size() < 2) return ShowTip("21120");
    const auto isAway = [](const RoomGuestInfo& player) {  // still in the last battle, or at its results
        return player.GuestBattleGameStatus != BattleStatus::Preparing;
    };
    if (std::ranges::any_of(room.RoomGuestInfos, isAway)) return ShowTip("21122");
    RoomAndBattleInfo message = Message();
    message.BattleGameStatus = BattleStatus::AllReady;
    GameEntry::Room().WebSocketClientSendDataToServer(message);
}

void RoomInfoForm::OnBlinkButtonClickEvent() {
    const double now = SteadySeconds();
    const bool isBlinking = m_BlinkButtonLastClickedTime && now - *m_BlinkButtonLastClickedTime <= SecondsBetweenBlinks;
    if (isBlinking || !GameEntry::DroneMgr().LinkedPlane()) return;
    m_BlinkButtonLastClickedTime = now;
    GameEntry::DroneMgr().LinkedManager().UpdateRGB(3, FormationCmdMode::Flight, 255, 145, 0,
                                                    MAV_RGB_STATUS::FAST_BLINK);
}

// The next player moves up to the place of the one who goes, and isn't meant by the second tap of a double tap.
void RoomInfoForm::OnLeaveButtonClickEvent(const RoomGuestInfo& player) {
    if (RoomManager::CompareSNCode(player.SNCode, m_RoomGuestInfo.SNCode)) return LeaveRoom();
    if (!m_TimeToNoticeNextPlayer.IsOver()) return;
    m_TimeToNoticeNextPlayer.Begin(1);
    GameEntry::Room().WebSocketLeaveRoomAndBroadcast(player.SNCode);
}

void RoomInfoForm::LeaveRoom(const QString& reason) {
    if (!m_ProcedureMenu) return;
    if (!reason.isEmpty()) ShowTip(reason);
    UIExtension::OpenUIForm(UIFormId::BattleModeForm, m_ProcedureMenu);
    Close();
}

void RoomInfoForm::GoToBattle() {
    m_GoesToBattle = true;
    m_ProcedureMenu->OnRoomConfirmButtonClickEvent();
    Close();
}

// ---- The Wi-Fi that all of them are on ----

void RoomInfoForm::RequestWiFiName() {
    using Listener = CommunicationMgr::MavLinkKeyListener<mavlink_plane_ack_extend_t>;
    Find<Label>("m_WiFiNameText")->SetText({});
    m_PlaneAckExtendListener = std::make_unique<Listener>(&mavlink_plane_ack_extend_t::cmd, false, true);
    if (!GameEntry::DroneMgr().LinkedPlane()) return;
    GameEntry::DroneMgr()
        .LinkedManager()
        .Await(*m_PlaneAckExtendListener, [this](const mavlink_plane_ack_extend_t& answer) { ShowWiFiName(answer); })
        .GetRouteInfo(0);
}

// The answer has the password behind the name.
void RoomInfoForm::ShowWiFiName(const mavlink_plane_ack_extend_t& answer) const {
    constexpr qsizetype LongestWiFiName = 32;
    const QString text = answer.extend.ToText();
    const QString name = text.section('|', 0, 0);
    Log::Info(
        Format("The drone is on the Wi-Fi {0}, result {1}", text.contains('|') ? name : QString(), answer.result));
    if (answer.result == 0) return ShowTip("21119");
    const bool isReadable = text.contains('|');
    Find<Label>("m_WiFiNameText")->SetText(isReadable ? PlayerName(name, LongestWiFiName) : QString());
    if (!isReadable) ShowTip("21119");
}
