#include "station/setup/StationItem.h"

#include "base/GameEntry.h"
#include "base/localization/Text.h"
#include "base/tips/ShowTip.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "link/DroneManager.h"
#include "station/StationModule.h"

// The stations don't tell an identifier of their own yet.
static constexpr qint64 UUID = 20250407140130;

StationItem::StationItem(Widget& row, int stationID)
    : m_Row(row),
      m_StationID(stationID),
      m_Battery(row),
      m_WiFiBandText(row.Find<Label>("m_WiFiBandText")),
      m_HardwareVersionText(row.Find<Label>("m_HardwareVersionText")),
      m_SoftwareVersionText(row.Find<Label>("m_SoftwareVersionText")),
      m_PositionText(row.Find<Label>("m_PositionText")) {
    row.Find<Label>("m_StationIDText")->SetText(QString::number(stationID));
    row.Find<Label>("m_UUIDNameText")->SetText(Format("UUID: {0}", UUID));
    auto* modify = row.Find<Button>("m_ModifyIDButton");
    modify->SetInteractable(stationID != 0);  // the others find their places by it
    modify->onClick.ListenTo([this] { OnModifyIDButtonClickEvent(); });
}

void StationItem::Show() {
    const StationModule& module = GameEntry::StationModule();
    const StationMessage::UWBStationInfo& info = module.StationInfos().at(size_t(m_StationID));
    m_Row.Set("online", info.IsOnline());
    m_Row.Set("healthy", module.CheckStationStatus(m_StationID).IsWell());
    m_Row.Set("on", info.Reserved != 0);
    m_Battery.Show(info.IsOnline() ? std::optional<int>(info.Battery()) : std::nullopt);
    m_WiFiBandText->SetText(Format("{0}: {1}", Text("63210"), module.CurrentBand()));
    m_HardwareVersionText->SetText(Format("{0}: V{1}", Text("63211"), info.UWBHardwareVersion));
    const QString version = info.Version();
    m_SoftwareVersionText->SetText(Format("{0}: V{1}", Text("63212"), version.isEmpty() ? "0.0.0.0" : version));
    const auto& positions = module.StationPostions();
    if (size_t(m_StationID) >= positions.size()) return m_PositionText->SetText({});
    const QVector3D& position = positions[size_t(m_StationID)];
    m_PositionText->SetText(Format("x:{0}\ny:{1}\nz:{2}", position.x(), position.y(), position.z()));
}

void StationItem::OnModifyIDButtonClickEvent() const {
    if (GameEntry::DroneMgr().PilotInFlight()) return ShowTip("90025");
    ModifyIDButtonClickEvent.Invoke();
}
