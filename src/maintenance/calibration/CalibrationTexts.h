#pragma once
#include "maintenance/calibration/CalibratedDrone.h"

#include <optional>
#include <QString>
#include <vector>

// What a drone says about one kind of calibration, each new text once.
class CalibrationTexts {
public:
    explicit CalibrationTexts(std::vector<uint32_t> validId) : ValidId(std::move(validId)) {}

    struct Text {
        uint32_t id;
        QString content;
    };
    std::optional<Text> TakeNew(const CalibratedDrone& drone);
    void Forget();  // so that the next attempt may say the same

private:
    const std::vector<uint32_t> ValidId;
    QString m_StatusTextContent;  // the latest that was taken
};
