#include "link/warnings/DroneStatusTexts.h"

#include "engine/data/TextFormat.h"
#include "link/LinkConditions.h"
#include "link/LinkTips.h"

#include <algorithm>

namespace {

enum StatusText : uint32_t { Fault = 135, Warning = 136, Normal = 137, Notice = 138, FlightLog = 139 };

}  // namespace

DroneStatusTexts::DroneStatusTexts(const Clock& clock, const LinkConditions& conditions, const LinkTips& tips,
                                   const DroneTables& tables)
    : m_Clock(clock), m_Conditions(conditions), m_Tips(tips), m_Tables(tables) {
    m_Listener = CommunicationMgr::MavLink::AddMLMsgListener<mavlink_statustext_t>(
        [this](const mavlink_statustext_t& text, const EndPoint& sender) { Listen_StatusText(text, sender); }, true);
}

void DroneStatusTexts::Update() {
    if (m_Tables.LinkedPlane()) return;
    StatusTextId = 0;
    StatusTextContent = {};
}

void DroneStatusTexts::ResetStatusTextContentAndId(const std::vector<uint32_t>& status) {
    if (std::ranges::find(status, StatusTextId) == status.end()) return;
    StatusTextId = 0;
    StatusTextContent = {};
}

void DroneStatusTexts::Listen_StatusText(const mavlink_statustext_t& text, const EndPoint& sender) {
    Sender = sender;
    StatusTextId = text.id;
    StatusTextContent = text.text.ToText();
    switch (text.id) {
        case Fault:
            m_Tips.Show("90103", TipsLevel::Red, [this] {
                const auto plane = m_Tables.LinkedPlane();
                return !plane || plane->NetDevice()->ReportsGround() || StatusTextId == Normal;
            });
            break;
        case Warning:
            m_Tips.ShowFor(3, "90101", TipsLevel::Yellow);
            break;
        case Normal:
            m_Tips.ShowFor(3, "90102", TipsLevel::Yellow);
            break;
        case Notice:
            m_Tips.ShowFor(3, "90105", TipsLevel::Yellow);
            break;
        case FlightLog:
            if (!m_Conditions.developerMode || StatusTextContent.isEmpty()) break;
            FlightLogStringBuilder += Format("[{0:HH:mm:ss:fff}] {1}", m_Clock.Now(), StatusTextContent);
            FlightLogChanged = true;
            break;
    }
}
