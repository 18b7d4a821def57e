#pragma once
#include "base/forms/UGuiForm.h"
#include "maintenance/calibration/CalibratedDrone.h"
#include "maintenance/calibration/CalibrationTexts.h"

class Label;
class Slider;

// Calibrates the accelerometer of the drone that it is opened with: the user lays it on each of its six sides, and the
// drone says when a side is done.
class CalibrateForm : public UGuiForm {
public:
    enum class IMUCalibrateStatus : uint8_t { Preparing, Calibrating, Success, Failure, Complete };

    void OnInit(std::any userData) override;
    void OnOpen(std::any userData) override;
    void OnClose(bool isShutdown, std::any userData) override;
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;

private:
    void InitCalibrateForm();
    void OnCalibrateButtonClickEvent();
    void UpdateStepsImageAndProgress(const QString& content);
    void FaceIsDone(const QString& content);
    void Fail();
    void ForgetFaces();
    void AskForFace(int face);
    void ShowFaceCounter();
    int DoneFaces() const;
    int NextFace() const;  // the first that isn't done; -1 when all are

    CalibratedDrone m_NetDevice;
    CalibrationTexts m_Texts{{38, 39, 40, 41, 42, 45}};
    IMUCalibrateStatus m_Status = IMUCalibrateStatus::Preparing;
    bool m_CalibrateButtonClicked = false;  // so the drone has to be told the end
    int m_AskedFace = 0;
    std::vector<bool> m_Calibrated;  // the faces that are done

    Widget* m_ExampleImage = nullptr;
    std::vector<Widget*> m_PointsImage;  // one for each face
    Widget* m_ProgressBackground = nullptr;
    Slider* m_ProgressImage = nullptr;
    Label* m_TipsText = nullptr;
    Widget* m_CalibrateButton = nullptr;
};
