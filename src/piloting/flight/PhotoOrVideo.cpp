#include "piloting/flight/PhotoOrVideo.h"

#include "base/GameEntry.h"
#include "base/sound/SoundExtension.h"
#include "base/tips/ShowTip.h"
#include "engine/data/Settings.h"
#include "engine/data/TextFormat.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "link/Choices.h"
#include "link/DroneManager.h"

static constexpr const char* LowMemoryTip = "50113";

// By the result that the drone answers.
using Tips = std::array<const char*, 4>;
static constexpr Tips StartTips{"50106", "50107", "50108", "50115"};
static constexpr Tips StopTips{"50109", "50110", "50109", "50115"};
static constexpr Tips PhotoTips{"50112", "50111", "50112", "50115"};

static void ShowTip(const Tips& tips, uint8_t result) {
    if (result < tips.size()) ShowTip(tips[result]);
}

static LinkedManager Drone() { return GameEntry::DroneMgr().LinkedManager(); }

PhotoOrVideo::PhotoOrVideo(FormLogic& form)
    : Panel(form, *form.Root()),
      m_PhotoOrVideoModeButton(Find<Button>("m_PhotoOrVideoModeButton")),
      m_PhotoOrVideoButton(Find<Button>("m_PhotoOrVideoButton")),
      m_VideoTimePanel(Find<Widget>("m_VideoTimePanel")),
      m_VideoTimeText(Find<Label>("m_VideoTimeText")) {
    m_PhotoOrVideoModeButton->onClick.ListenTo([this] { OnRecordOrPhotoModeButtonClickEvent(); });
    m_PhotoOrVideoButton->onClick.ListenTo([this] { OnRecordOrPhotoButtonClickEvent(); });
}

void PhotoOrVideo::OnEnable() {
    m_PlaneAckExtendListener.emplace(&Answer::cmd, false, true);
    m_VideoRecordMode = m_VideoRecording = false;
    ShowState();
}

// The drone doesn't go on filming for a screen that nobody sees any more.
void PhotoOrVideo::OnDisable() {
    m_PlaneAckExtendListener.reset();
    EndFilm();
}

void PhotoOrVideo::OnRecordOrPhotoModeButtonClickEvent() {
    m_VideoRecordMode = !m_VideoRecordMode;
    ShowState();
}

void PhotoOrVideo::OnRecordOrPhotoButtonClickEvent() {
    if (GameEntry::DroneMgr().LowMemory()) return ShowTip(LowMemoryTip);
    if (!m_VideoRecordMode) return TakePhoto();
    if (!m_TimeToNoticeFilm.IsOver()) return;  // the second of two taps
    m_VideoRecording ? StopRecording(true) : StartRecording();
}

void PhotoOrVideo::TakePhoto() {
    if (GameEntry::Setting().Get(Choice::ShutterSound)) SoundExtension::PlaySound(10003);
    if (m_VideoRecording) StopRecording(false);
    m_VideoRecording = false;
    Drone()
        .Await(*m_PlaneAckExtendListener, [](const Answer& answer) { ShowTip(PhotoTips, answer.result); })
        .PlaneTakePhoto();
}

void PhotoOrVideo::StartRecording() {
    m_FilmingDrone = ChosenDrone();
    const auto started = [this](const Answer& answer) {
        ShowTip(StartTips, answer.result);
        if (answer.result == 1) SetRecording(true);
    };
    Drone().Await(*m_PlaneAckExtendListener, started).PlaneStartRecording();
}

void PhotoOrVideo::StopRecording(bool changesState) {
    const auto stopped = [this, changesState](const Answer& answer) {
        ShowTip(StopTips, answer.result);
        if (changesState && answer.result != 0) SetRecording(false);
    };
    Drone().Await(*m_PlaneAckExtendListener, stopped).PlaneStopRecording();
}

void PhotoOrVideo::SetRecording(bool isRecording) {
    m_VideoRecording = isRecording;
    m_TimeToNoticeFilm.Begin(1);
    ShowState();
}

void PhotoOrVideo::ShowState() {
    m_PhotoOrVideoModeButton->Set("films", m_VideoRecordMode);
    m_PhotoOrVideoButton->Set("films", m_VideoRecordMode);
    m_PhotoOrVideoButton->Set("recording", m_VideoRecordMode && m_VideoRecording);
}

void PhotoOrVideo::OnUpdate(float elapseSeconds, float) {
    const bool isFull = GameEntry::DroneMgr().LowMemory();
    if (m_VideoRecording && (isFull || !m_FilmingDrone.IsCurrent())) {
        m_VideoRecording = false;
        ShowState();
        EndFilm();
        if (isFull) ShowTip(LowMemoryTip);
    }
    UpdateVideoTimePanel(elapseSeconds);
}

// The answer must not pass for one to what the pilot has asked before. A drone that is lost films on until it is back,
// and would refuse to begin another film.
void PhotoOrVideo::EndFilm() {
    if (m_PlaneAckExtendListener) m_PlaneAckExtendListener->Listen(MAV_PLANE_CMD_TAKE_VIDEO, [](const Answer&) {});
    GameEntry::DroneMgr().TellNowOrOnceBack(m_FilmingDrone.SN(), [](const auto& plane) {
        plane->TCP_SendML(CommunicationMgr::MavLink::Plane_Cmd_VIDEO_EndRecord(plane->PlaneID()));
    });
}

void PhotoOrVideo::UpdateVideoTimePanel(float elapseSeconds) {
    m_VideoTimePanel->SetActive(m_VideoRecording);
    m_VideoCurrentTime = m_VideoRecording ? m_VideoCurrentTime + elapseSeconds : 0;
    const int seconds = int(m_VideoCurrentTime);
    m_VideoTimeText->SetText(Format("{0:D2}:{1:D2}:{2:D2}", seconds / 3600, seconds / 60 % 60, seconds % 60));
}
