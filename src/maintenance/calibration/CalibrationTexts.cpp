#include "maintenance/calibration/CalibrationTexts.h"

#include "base/GameEntry.h"
#include "link/DroneManager.h"

#include <algorithm>

std::optional<CalibrationTexts::Text> CalibrationTexts::TakeNew(const CalibratedDrone& drone) {
    const DroneStatusTexts& texts = GameEntry::DroneMgr().StatusTexts();
    if (std::ranges::find(ValidId, texts.StatusTextId) == ValidId.end()) return {};
    if (texts.StatusTextContent.isEmpty() || texts.StatusTextContent == m_StatusTextContent) return {};
    if (!drone.HasSent(texts.Sender)) return {};
    m_StatusTextContent = texts.StatusTextContent;
    return Text{texts.StatusTextId, m_StatusTextContent};
}

void CalibrationTexts::Forget() {
    m_StatusTextContent.clear();
    GameEntry::DroneMgr().StatusTexts().ResetStatusTextContentAndId(ValidId);
}
