#pragma once
#include "base/forms/UGuiForm.h"
#include "maintenance/calibration/CalibratedDrone.h"
#include "maintenance/calibration/CalibrationTexts.h"

class Label;

// Calibrates the compass of the drone that it is opened with: the user turns it round, first level, then upright, and
// the drone says how that goes.
class MagnetometerForm : public UGuiForm {
public:
    enum class MagnetometerStatus : uint8_t { Preparing, Horizontal, Vertical, Failure, Success };

    void OnInit(std::any userData) override;
    void OnOpen(std::any userData) override;
    void OnClose(bool isShutdown, std::any userData) override;
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;

private:
    void UpdateTips(uint32_t statusTextId);
    void UpdateMagnetometerStatus() const;
    void OnCalibrateButtonClickEvent();

    CalibratedDrone m_NetDevice;
    CalibrationTexts m_Texts{{4, 5, 6, 7, 8, 43, 44, 50, 51, 109}};
    MagnetometerStatus m_MagnetometerStatus = MagnetometerStatus::Preparing;
    bool m_Calibrating = false;  // the drone is at it, as far as this screen knows

    Widget* m_ExampleImage = nullptr;
    Label* m_TipsText = nullptr;
    Widget* m_CalibrateButton = nullptr;
};
