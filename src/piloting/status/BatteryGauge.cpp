#include "piloting/status/BatteryGauge.h"

#include "base/GameEntry.h"
#include "engine/ui/Label.h"
#include "engine/ui/Picture.h"
#include "link/DroneManager.h"

static const QColor GreenPowerColor = QColor::fromRgbF(0.5255f, 0.9569f, 0.8706f);
static const QColor YellowPowerColor = QColor::fromRgbF(1, 0.7765f, 0.2353f);
static const QColor RedPowerColor = QColor::fromRgbF(0.9608f, 0.3333f, 0.3333f);
static const QColor NoPowerColor = QColor::fromRgbF(0.7843f, 0.7843f, 0.7843f, 0.4706f);

BatteryGauge::BatteryGauge(const Widget& screen)
    : m_PowerBackground(screen.Find<Picture>("m_PowerBackground")),
      m_PowerImage(screen.Find<Picture>("m_PowerImage")),
      m_PowerText(screen.Find<Label>("m_PowerText")) {}

void BatteryGauge::Update() {
    const auto drone = GameEntry::DroneMgr().LinkedPlane();
    Show(drone ? std::optional<int>(drone->BatteryVolume()) : std::nullopt);
}

void BatteryGauge::Show(std::optional<int> percent) {
    const int power = percent.value_or(0);
    m_PowerBackground->SetColor(percent ? Qt::white : NoPowerColor);
    m_PowerImage->SetFillAmount(float(power) / 100);
    m_PowerImage->SetColor(power >= 50 ? GreenPowerColor : power >= 30 ? YellowPowerColor : RedPowerColor);
    m_PowerText->SetText(percent ? QString::number(power) : QString());
}
