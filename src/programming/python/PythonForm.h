#pragma once
#include "base/forms/UGuiForm.h"
#include "link/command/MavLinkKeyListener.h"
#include "programming/python/PythonLargeDialog.h"
#include "programming/python/PythonUpload.h"
#include "programming/python/StopRepeats.h"

class HoldButton;
class SingleProgramming;

// Shows the user's program in Python, and lets the linked drone run it by itself: uploads, starts and stops it. Opened
// with the play mode that holds the program.
class PythonForm : public UGuiForm {
public:
    PythonForm();
    ~PythonForm() override;
    void OnInit(std::any userData) override;
    void OnOpen(std::any userData) override;
    void OnClose(bool isShutdown, std::any userData) override;
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;

private:
    void OnUploadButtonClickEvent();
    void OnStopButtonClickEvent();
    void TakeOffPilotInOfflineMode();

    SingleProgramming* m_SingleProgramming = nullptr;  // while the screen is open
    std::unique_ptr<HoldButton> m_RunButton;
    std::unique_ptr<PythonLargeDialog> m_PythonLargeDialog;
    std::unique_ptr<StopRepeats> m_StopRepeats;
    std::optional<PythonUpload> m_Upload;
    QString m_DroneWithProgram;  // the serial number of the one that has got it from here
    std::optional<CommunicationMgr::MavLinkKeyListener<mavlink_plane_ack_t>> m_PlaneAckListener;
    RoutineHandle m_StopRunningMicroPythonSequence;
};
