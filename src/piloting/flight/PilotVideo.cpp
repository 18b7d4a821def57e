#include "piloting/flight/PilotVideo.h"

#include "base/drone/DroneInFlight.h"
#include "base/forms/Ask.h"
#include "base/forms/UIExtension.h"
#include "base/localization/Text.h"
#include "engine/frame/StateMachine.h"
#include "engine/ui/Label.h"
#include "play/ProcedureGame.h"

PilotVideo::PilotVideo(FormLogic& form)
    : Panel(form, *form.Root()->Find<Widget>("m_PilotVideo")),
      m_VideoDecodeSample(*Find<RawImage>("m_VideoImage")),
      m_Video(m_VideoDecodeSample),
      m_VideoMaskImage(Find<Widget>("m_VideoMaskImage")),
      m_VideoMaskText(Find<Label>("m_VideoMaskText")) {
    m_Video.onPlaying.AddListener([this] { onLoaded.Invoke(true); });
    m_Video.onFailed.AddListener([this] { onLoaded.Invoke(false); });
}

void PilotVideo::Close() {
    m_Video.Close();
    ShowMask(true);  // a picture that stands still would look like the world
}

// That it plays may be told a moment after it was closed.
void PilotVideo::ShowMask(bool show) { m_VideoMaskImage->SetAlpha(show || m_Video.IsClosed() ? 1 : 0); }

void PilotVideo::OnUpdate(float, float) {
    const bool isLinked = GameEntry::DroneMgr().LinkedPlane() != nullptr;
    if (!isLinked) ShowMask(true);
    m_VideoMaskText->SetText(Text(isLinked ? MaskText() : NoDroneText("Flight.NoDrone")));
    if (isLinked) ReopenVideoWhenVideoStopped();
}

const char* PilotVideo::MaskText() const {
    if (m_Video.IsClosed()) return "Flight.VideoIsOff";
    return m_Video.HasReopened() ? "Flight.VideoIsLost" : "Flight.VideoStarts";
}

void PilotVideo::ReopenVideoWhenVideoStopped() {
    m_Video.Update();
    if (!m_Video.IsLost()) return;
    if (IsDroneInFlight()) return m_Video.Retry();  // a question would take the sticks from the pilot
    const bool mayAsk = dynamic_cast<ProcedureGame*>(GameEntry::Procedure().CurrentState()) &&
                        !UIExtension::HasUIForm(UIFormId::DialogForm);
    if (mayAsk) AskToRetry();
}

// The drone or the pilot may have settled it before the answer comes.
void PilotVideo::AskToRetry() {
    const auto retry = [this] {
        if (m_Video.IsLost()) m_Video.Retry();
    };
    const auto giveUp = [this] {
        if (!m_Video.IsLost()) return;
        m_Video.Close();
        onGivenUp.Invoke();
    };
    Ask("50101", "50102", retry, giveUp);
}
