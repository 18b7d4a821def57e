#include "maintenance/wifi/APWiFiChannelPanel.h"

#include "base/drone/DroneInFlight.h"
#include "base/GameEntry.h"
#include "base/localization/Text.h"
#include "engine/data/Log.h"
#include "engine/frame/Now.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "maintenance/wifi/WiFiBand.h"

static constexpr int SecondsBetweenSurveys = 15;

APWiFiChannelPanel::APWiFiChannelPanel(FormLogic& form, PlaneAckListener& planeAckListener)
    : Panel(form, *form.Root()->Find<Widget>("m_APWiFiChannelPanel")),
      m_Channels(*Find<ScrollView>("m_ChannelScrollView"),
                 [this](Widget& cell, const ChannelInfo& info) {
                     cell.Set("channel", info.channel);
                     cell.Set("strength", info.Strength());
                     cell.Set("isInUse", info.isInUse);
                     cell.Find<Button>("m_ChannelSelectButton")->onClick.ListenTo([this, channel = info.channel] {
                         OnChannelSelectButtonClickEvent(channel);
                     });
                 }),
      m_PlaneAckListener(planeAckListener) {
    for (const char* button : {"m_ReturnButton", "m_ConfirmSwitchChannelDialogButton"})
        OnClick(button, [this] { CloseAPWiFiChannelPanel(); });
    OnClick("m_RefreshButton", [this] { Refresh(); });
}

void APWiFiChannelPanel::OpenAPWiFiChannelPanel() {
    SetActive(true);
    ShowSwitch(SwitchState::None);
    Refresh();
}

// What it waits for ends as well, so it begins anew after another tab was looked at.
void APWiFiChannelPanel::OnDisable() { CloseAPWiFiChannelPanel(); }

int APWiFiChannelPanel::SecondsToNextSurvey() const {
    return m_SurveyTime ? std::max(0, SecondsBetweenSurveys - int(SteadySeconds() - *m_SurveyTime)) : 0;
}

void APWiFiChannelPanel::OnUpdate(float, float) {
    const int wait = SecondsToNextSurvey();
    auto* refresh = Find<Button>("m_RefreshButton");
    refresh->SetInteractable(wait == 0);
    Root().Set("wait", wait);

    const auto plane = GameEntry::DroneMgr().LinkedPlane();
    const WiFiBand* band = WiFiBand::OfLinkedDrone();
    Find<Label>("m_PilotNameText")->SetText(plane ? "Tavi-" + plane->SN() : QString());
    Find<Label>("m_BandText")->SetText(band ? band->name : "");
    if (m_SurveyedBand && (m_SurveyedBand != band || !m_Drone.IsCurrent())) {
        m_SurveyedBand = nullptr;
        m_FullChannelStrength.clear();
        m_Channels.Show({});
    }
    Root().Set("linked", plane != nullptr);
    Root().Set("empty", !m_SurveyedBand);
    ShowDiagnosis();
}

void APWiFiChannelPanel::ShowDiagnosis() const {
    const QString diagnosis = Format("所有信道的强度:{0},飞机使用的信道:{1},切换信道的结果:{2}", m_FullChannelStrength,
                                     m_PilotCurrentChannel, m_SwitchResult.value_or(0));
    Find<Label>("m_BestChannelStrengthText")->SetText(GameEntry::DroneMgr().DeveloperMode() ? diagnosis : QString());
}

// ---- The survey ----

void APWiFiChannelPanel::Refresh() {
    m_SurveyTime = SteadySeconds();
    m_Drone = ChosenDrone();
    m_SurveyedBand = nullptr;
    m_PilotCurrentChannel = 0;
    m_FullChannelStrength.clear();
    m_SwitchResult.reset();
    m_Channels.Show({}, true);
    Start(Survey());
}

Routine APWiFiChannelPanel::Survey() {
    auto* overlay = Find<Widget>("m_RefreshingPanel");
    overlay->SetActive(true);
    GameEntry::DroneMgr()
        .LinkedManager()
        .Await(m_PlaneAckExtendListener, [this](const auto& answer) { ShowSurvey(answer); })
        .GetWiFiChannelStrength();
    co_await RealSeconds(3);  // long enough to read what is going on
    co_await WithTimeout(12, Until([this] { return m_SurveyedBand || !GameEntry::DroneMgr().LinkedPlane(); }));
    overlay->SetActive(false);
}

void APWiFiChannelPanel::ShowSurvey(const mavlink_plane_ack_extend_t& answer) {
    const QByteArray strengths = answer.extend.ToBytes();
    const WiFiBand* band = WiFiBand::OfLinkedDrone();
    if (answer.result == 1 && band) {
        m_SurveyedBand = band;
        m_PilotCurrentChannel = answer.type;
        QStringList all;
        for (int i = 0; i < 20; ++i) all += QString::number(255 - uint8_t(strengths[i]));
        m_FullChannelStrength = all.join(' ');
        std::vector<ChannelInfo> channels;
        for (const uint8_t channel : band->channels) {
            const auto weakness = uint8_t(strengths[band->surveyStart + int(channels.size())]);
            channels.push_back({channel, weakness, channel == answer.type});
        }
        m_Channels.Show(std::move(channels), true);
    }
    Log::Info(Format("手动刷新信道信息获取的所有信道的强度:{0},飞机使用的信道:{1}", m_FullChannelStrength,
                     m_PilotCurrentChannel));
}

// ---- Another channel ----

void APWiFiChannelPanel::OnChannelSelectButtonClickEvent(uint8_t channel) {
    if (!GameEntry::DroneMgr().LinkedPlane()) return ShowTip("90019");
    if (!RefuseInFlight()) Start(SwitchChannel(channel));
}

Routine APWiFiChannelPanel::SwitchChannel(uint8_t channel) {
    m_SwitchResult.reset();
    ShowSwitch(SwitchState::Switching);
    const auto note = [this](const mavlink_plane_ack_t& answer) {
        Log::Info(Format("切换飞机信道的结果: {0}, t.result: {1}", answer.result == 1, answer.result));
        m_SwitchResult = answer.result;
    };
    GameEntry::DroneMgr().LinkedManager().Await(m_PlaneAckListener, note).SetWiFiChannelMode(true, channel);
    co_await RealSeconds(3);  // that the network needs to settle
    co_await WithTimeout(3, Until([this] { return m_SwitchResult.has_value(); }));
    ShowSwitch(m_SwitchResult == 1 ? SwitchState::Switched : SwitchState::Failed);
}

void APWiFiChannelPanel::ShowSwitch(SwitchState state) {
    using enum SwitchState;
    Find<Widget>("m_SwitchChannelDialog")->SetActive(state != None);
    Find<Widget>("m_SwitchChannelLoadingImage")->SetActive(state == Switching);
    Find<Widget>("m_SwitchChannelSuccessImage")->SetActive(state == Switched);
    Find<Widget>("m_SwitchChannelFailureImage")->SetActive(state == Failed);
    Find<Widget>("m_ConfirmSwitchChannelDialogButton")->SetActive(state == Switched || state == Failed);
    const char* text = state == Switching ? "12244" : state == Switched ? "12245" : "90047";
    Find<Label>("m_SwitchChannelDescriptionText")->SetText(Text(text));
}
