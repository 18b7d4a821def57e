#include "piloting/flight/FlightForm.h"

#include "base/GameEntry.h"
#include "base/sound/SoundExtension.h"
#include "engine/data/Settings.h"
#include "link/Choices.h"

static constexpr double SecondsBetweenHits = 2;

void FlightForm::OnInit(std::any userData) {
    FreeFlightForm::OnInit(userData);
    m_HitPoints = std::make_unique<HitPoints>(*this, SecondsBetweenHits);
    m_HitPoints->onHit.ListenTo([](const QString&) { UpdatePilotLight(); });
    m_SpecialMotionsPanel = std::make_unique<SpecialMotionsPanel>(*this);
    m_SpecialMotionsPanel->QuitSpecialMotionsEvent.ListenTo(
        [this](MavlinkCommandType) { QuitSpecialMotionsCallback(); });
}

void FlightForm::InitPilotForm() {
    FreeFlightForm::InitPilotForm();
    m_SpecialMotionsPanel->SetActive(false);
    LinkedManager().OpenOrCloseReserveLaser(true);
    GameEntry::Setting().Set(Choice::DroneLaser, true);  // drones that are linked later learn it from there
}

void FlightForm::CalibrateCallback() {
    Show({"m_ReturnButton", "m_PhotoOrVideoBgRect", "m_VerticalLayoutBgRect", "m_TopPanelRectTransform"}, false);
    m_SpecialMotionsPanel->RefreshMavlinkCommand(MavlinkCommandType::Calibration);
}

void FlightForm::OnFireButtonClickEvent() {
    if (m_HitPoints->Value() <= 0) return;
    SoundExtension::PlaySound(10002);
    LinkedManager().SingleLaser();
}
