#include "piloting/flight/FlightInstruments.h"

#include "base/forms/Entrance.h"
#include "base/GameEntry.h"
#include "base/localization/Text.h"
#include "base/utility/WiFiUtility.h"
#include "engine/data/TextFormat.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "link/DroneManager.h"

#include <cmath>

FlightInstruments::FlightInstruments(FormLogic& form)
    : Panel(form, *form.Root()),
      m_Battery(Root()),
      m_SpeedText(Find<Label>("m_SpeedText")),
      m_HeightText(Find<Label>("m_HeightText")),
      m_FlyText(Find<Label>("m_FlyText")),
      m_StatusButton(Root().TryFind<Button>("m_StatusButton")),
      m_WiFiButton(Find<Button>("m_WiFiButton")) {
    m_WiFiButton->onClick.ListenTo(WiFiUtility::OpenWiFiSettings);
    if (!m_StatusButton) return;
    m_StatusButton->onClick.ListenTo([] {
        const auto plane = GameEntry::DroneMgr().LinkedPlane();
        Entrance::Enter(UIFormId::StatusForm, plane ? plane->NetDevice() : nullptr);
    });
}

void FlightInstruments::OnUpdate(float, float) {
    const auto plane = GameEntry::DroneMgr().LinkedPlane();
    ShowFlight(plane.get());
    m_Battery.Update();
    if (m_StatusButton) m_StatusButton->SetInteractable(plane != nullptr);
    m_WiFiButton->Set("connected", GameEntry::DroneMgr().NetworkAlive());
}

static double InTenths(double value) { return std::nearbyint(value * 10) / 10; }

void FlightInstruments::ShowFlight(const LinkedPlane* plane) {
    if (!plane) {
        for (Label* text : {m_SpeedText, m_HeightText, m_FlyText}) text->SetText({});
        return;
    }
    const mavlink_report_flight_data_t flight = plane->NetDevice()->t206();
    const double speed = std::hypot(flight.vel_x, flight.vel_y, flight.vel_z);
    m_SpeedText->SetText(Format("V: {0}m/s", InTenths(speed / 100)));
    m_HeightText->SetText(Format("H: {0}m", InTenths(flight.z / 100.0)));

    constexpr int FirstStateText = 50209, LastState = 10;
    const int state = plane->DroneStatus();
    const QString key = QString::number(FirstStateText + state);
    m_FlyText->SetText(state <= LastState ? Text(key) : QString());
}
