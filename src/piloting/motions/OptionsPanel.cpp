#include "piloting/motions/OptionsPanel.h"

#include "base/drone/DroneInFlight.h"
#include "base/GameEntry.h"
#include "base/localization/Text.h"
#include "engine/data/TextFormat.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/Picture.h"
#include "link/DroneManager.h"

using namespace CommunicationMgr::MavLink;
using enum FormationCmdMode;

struct OptionsPanel::Motion {
    const char* button;
    const char* title;
    const char* description;
    MavlinkCommandType type;
    mavlink_formation_cmd_t (*prepare)(PlaneIds id) = nullptr;
};

const OptionsPanel::Motion OptionsPanel::Motions[] = {
    {"m_TrackingButton", "50001", "50011", MavlinkCommandType::TrackingTarget},
    {"m_VerticalCircleButton", "50002", "50012", MavlinkCommandType::FormationCommand,
     [](PlaneIds id) { return GetFormationCmd_Vertical_Circle(75, Flight, id); }},
    {"m_BounceButton", "50003", "50013", MavlinkCommandType::FormationCommand,
     [](PlaneIds id) { return GetFormationCmd_Bounce(3, 30, Flight, id); }},
    {"m_SwitchLineButton", "50004", "50014", MavlinkCommandType::LineWalking},
    {"m_RotateAroundButton", "50005", "50015", MavlinkCommandType::FormationCommand,
     [](PlaneIds id) { return GetFormationCmd_Circle(-150, Flight, id); }},
    {"m_RotateSelfButton", "50006", "50016", MavlinkCommandType::FormationCommand,
     [](PlaneIds id) { return GetFormationCmd_Yaw_Turn(-1, Flight, id); }},
    {"m_CurveFlightButton", "50008", "50018", MavlinkCommandType::FormationCommand,
     [](PlaneIds id) { return GetFormationCmd_Curve_Flight(-30, FLIGHT_ELLIPTICAL_TRACE, Flight, 120, 90, 0, id); }},
    {"m_FlipButton", "50009", "50019", MavlinkCommandType::Flip},
};

OptionsPanel::OptionsPanel(FormLogic& form)
    : Panel(form, *form.Root()->Find<Widget>("m_OptionsPanel")), m_IntroducePanel(Find<Widget>("m_IntroducePanel")) {
    for (const char* name : {"m_BackgroundButton", "m_ReturnButton"}) OnClick(name, [this] { SetActive(false); });
    for (const char* name : {"m_CloseIntroducePanelButton", "m_IntroducePanelCancelButton"})
        OnClick(name, [this] { m_IntroducePanel->SetActive(false); });
    for (const Motion& motion : Motions) OnClick(motion.button, [this, &motion] { OnMotionButtonClickEvent(motion); });
    OnClick("m_IntroducePanelConfirmButton", [this] { OnIntroducePanelConfirmButtonClickEvent(); });
}

void OptionsPanel::OnMotionButtonClickEvent(const Motion& motion) {
    const auto text = [](const char* key) { return Text(key); };
    m_Motion = &motion;
    QString warning = Format(text("50010"), 0.5f, 3.f);
    if (motion.type == MavlinkCommandType::LineWalking) warning += '\n' + text("50028");
    Find<Label>("m_TitleText")->SetText(text(motion.title));
    Find<Picture>("m_IntroduceIcon")->SetSource(Find<Button>(motion.button)->property("icon").toString());
    Find<Label>("m_DescriptionText")->SetText(text(motion.description));
    Find<Label>("m_WarningText")->SetText(warning);
    m_IntroducePanel->SetActive(true);
}

void OptionsPanel::OnIntroducePanelConfirmButtonClickEvent() {
    SetActive(false);
    ConfirmButtonClickEvent.Invoke(m_Motion->type);
    if (!m_Motion->prepare)
        SpecialMotionsEvent.Invoke(m_Motion->type);
    else if (const auto plane = GameEntry::DroneMgr().LinkedPlane())
        plane->TCP_SendML(m_Motion->prepare(plane->PlaneID()));
    else
        TellOfNoDrone();
}
