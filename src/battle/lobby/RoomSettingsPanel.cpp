#include "battle/lobby/RoomSettingsPanel.h"

#include "base/GameEntry.h"
#include "base/localization/Text.h"
#include "base/tips/ShowTip.h"
#include "battle/room/RoomManager.h"
#include "engine/data/Settings.h"
#include "engine/ui/Label.h"

#include <algorithm>

static constexpr int ShortestTime = 3, LongestTime = 5;  // minutes
static constexpr int ScoreStep = 1000, LowestScore = 1000, HighestScore = 3000;
static constexpr int FiveAgainstFive = 2;

RoomSettingsPanel::RoomSettingsPanel(FormLogic& form) : Panel(form, *form.Root()->Find<Widget>("m_SettingsPanel")) {
    OnClick("m_TimeSubButton", [this] { Change(-1, 0); });
    OnClick("m_TimeAddButton", [this] { Change(1, 0); });
    OnClick("m_ScoreSubButton", [this] { Change(0, -ScoreStep); });
    OnClick("m_ScoreAddButton", [this] { Change(0, ScoreStep); });
    OnClick("m_SaveButton", [this] { OnSaveButtonClickEvent(); });
}

void RoomSettingsPanel::Initialize() {
    const Settings& settings = GameEntry::Setting();
    m_GameTime = settings.GetInt("RoomGameTime", ShortestTime);
    m_GameScore = settings.GetInt("RoomGameScore", LowestScore);
    m_FlightSpeed = settings.GetInt("RoomFlightSpeed", 1);
    m_PlayerNumber = FiveAgainstFive;
    if (GameEntry::Room().WebSocketClientIsAlive()) Follow(GameEntry::Room().RoomAndBattleInfo());
    Refresh();
}

// A room whose host hasn't introduced itself yet has no settings.
void RoomSettingsPanel::Follow(const RoomAndBattleInfo& room) {
    if (room.GameTime == 0) return;
    m_GameTime = room.GameTime;
    m_GameScore = int(room.GameScore);
    m_FlightSpeed = room.FlightSpeed;
}

void RoomSettingsPanel::WriteTo(RoomAndBattleInfo& room) const {
    room.GameTime = quint8(m_GameTime);
    room.GameScore = quint32(m_GameScore);
    room.FlightSpeed = quint8(m_FlightSpeed);
    room.PlayerNumber = quint8(m_PlayerNumber);
}

void RoomSettingsPanel::Change(int minutes, int points) {
    m_GameTime = std::clamp(m_GameTime + minutes, ShortestTime, LongestTime);
    m_GameScore = std::clamp(m_GameScore + points, LowestScore, HighestScore);
    Refresh();
    onChanged.Invoke();
}

void RoomSettingsPanel::Refresh() {
    static constexpr std::array Speeds{"12011", "12012", "12013"};
    static constexpr std::array Teams{"1v1", "3v3", "5v5"};
    Find<Label>("m_TimeText")->SetText(QString::number(m_GameTime));
    Find<Label>("m_ScoreText")->SetText(QString::number(m_GameScore));
    Find<Label>("m_FlightSpeedText")->SetText(Text(Speeds[size_t(std::clamp(m_FlightSpeed, 0, 2))]));
    Find<Label>("m_PlayerNumberText")->SetText(Teams[size_t(std::clamp(m_PlayerNumber, 0, 2))]);

    const bool isOwner = GameEntry::Room().RoomOwner();
    Root().Set("isOwner", isOwner);
    Find<Widget>("m_TimeSubButton")->SetInteractable(isOwner && m_GameTime > ShortestTime);
    Find<Widget>("m_TimeAddButton")->SetInteractable(isOwner && m_GameTime < LongestTime);
    Find<Widget>("m_ScoreSubButton")->SetInteractable(isOwner && m_GameScore > LowestScore);
    Find<Widget>("m_ScoreAddButton")->SetInteractable(isOwner && m_GameScore < HighestScore);
}

void RoomSettingsPanel::OnSaveButtonClickEvent() const {
    Settings& settings = GameEntry::Setting();
    settings.SetInt("RoomGameTime", m_GameTime);
    settings.SetInt("RoomGameScore", m_GameScore);
    settings.SetInt("RoomFlightSpeed", m_FlightSpeed);
    settings.SetInt("RoomPlayerNumber", m_PlayerNumber);
    ShowTip("30229");
}
