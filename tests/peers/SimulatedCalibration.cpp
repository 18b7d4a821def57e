#include "peers/SimulatedCalibration.h"

using enum DroneCommand;
using Remark = SimulatedCalibration::Remark;

static std::deque<Remark> Accelerometer(bool turnedWell) {
    const Remark asks{38, "acc_cal_hold_still"};
    std::deque<Remark> remarks;
    for (int face = 0; face < (turnedWell ? 6 : 2); ++face) {
        remarks.push_back(asks);
        remarks.push_back({39, "acc_cal_" + QByteArray::number(face) + "_ok"});
    }
    remarks.push_back(turnedWell ? Remark{42, "acc_cal_passed"} : Remark{41, "acc_cal_failed"});
    return remarks;
}

static std::deque<Remark> Compass(bool turnedWell) {
    if (!turnedWell) return {{7, "mag_cal_too_fast"}, {51, "mag_cal_failed"}};
    return {{5, "mag_cal_go_on"}, {4, "mag_cal_level_ok"}, {7, "mag_cal_too_fast"}, {6, "mag_cal_passed"}};
}

static std::deque<Remark> Level(bool liesStill) {
    return {{140, "level_cal_started"}, liesStill ? Remark{141, "level_cal_passed"} : Remark{142, "level_cal_failed"}};
}

void SimulatedCalibration::Obey(DroneCommand command, bool turnedWell) {
    const auto begin = [this](std::deque<Remark> remarks) {
        m_Remarks = std::move(remarks);
        m_Silence = {};
    };
    switch (command) {
        case CalibrateAccelerometer:
            return begin(Accelerometer(turnedWell));
        case CalibrateCompass:
            return begin(Compass(turnedWell));
        case CalibrateLevel:
            return begin(Level(turnedWell));
        case EndAccelerometer:
        case EndCompass:
        case EndLevel:
            return m_Remarks.clear();
        default:
            return;
    }
}

std::optional<Remark> SimulatedCalibration::Step(std::chrono::milliseconds time) {
    constexpr std::chrono::milliseconds pause(1500);
    m_Silence += time;
    if (m_Remarks.empty() || m_Silence < pause) return {};
    m_Silence = {};
    const Remark remark = m_Remarks.front();
    m_Remarks.pop_front();
    return remark;
}
