#pragma once
#include "base/forms/UGuiForm.h"
#include "engine/frame/EventSubscriptions.h"
#include "link/command/LinkedManager.h"
#include "link/device/DeviceEvents.h"

#include <memory>

class Button;
class CameraTilt;
class EmergencyStop;
class Label;
class ManualControlSender;
class Picture;
class PilotSticks;
class PilotVideo;
class TakeOffButton;
struct LoadingProgressEventArgs;

// Base of every screen on which one drone is flown by hand: two sticks over its live video, and what a pilot needs
// around them. The template holds PilotControls; what not every screen has, such as a fire button, may be missing. The
// video is that of whichever drone is linked.
class PilotForm : public UGuiForm {
public:
    PilotForm();
    ~PilotForm() override;
    void OnInit(std::any userData) override;
    void OnOpen(std::any userData) override;
    void OnClose(bool isShutdown, std::any userData) override;
    void OnReveal() override;
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;

    bool Flying() const { return m_Flying; }
    bool HasControls() const;

protected:
    // What the screens do in their own way. InitPilotForm and InitButtonsAndSliders are only added to.
    virtual void LoadedVideoSuccessCallback();
    virtual void LoadedVideoFailureCallback();
    virtual void OnConnectedDevice(const EventSender& sender, const ConnectedDeviceEventArgs& e);
    virtual void OnDisConnectedDevice(const EventSender& sender, const DisConnectedDeviceEventArgs& e);
    virtual void OnLoadingProgressEventArgs(const EventSender& sender, const LoadingProgressEventArgs& e);
    virtual void InitPilotForm();          // with every opening
    virtual void InitButtonsAndSliders();  // once
    virtual void OnReturnButtonClickEvent() {}
    virtual void OnFireButtonClickEvent() {}
    virtual void OnQRCodeButtonClickEvent() {}
    virtual void ShowOrHideTestFunctionPanel();
    virtual bool ShowsCross() const;
    virtual void UpdateLeftStick(QPointF stick);
    virtual void UpdateRightStick(QPointF stick);

    static std::shared_ptr<::LinkedPlane> LinkedPlane();
    static ::LinkedManager LinkedManager();
    static QString LastLinkedPlaneSN();

    PilotVideo& Video() const { return *m_Video; }  // of a screen that has it
    static void UpdatePilotLight();                 // the drone shows that it was hit

    mavlink_manual_control_t m_ManualControlMsg;
    bool m_UseJapaneseHand = false;  // ahead with the left thumb, up with the right one
    bool m_Flying = false;

private:
    void OnReturnClick();
    void UpdateCrossImage();
    void PlaceButtons();

    void ReleaseControls();
    void UpdateControls();
    void UpdateKeyboardMouseDeviceInput();
    void RefreshStickValue();
    bool IsStartForbidden() const;

    EventSubscriptions m_Events;
    Picture* m_CrossImage = nullptr;
    Label* m_StickValueTestText = nullptr;

    std::unique_ptr<PilotSticks> m_Sticks;
    std::unique_ptr<ManualControlSender> m_Sender;
    std::vector<std::pair<Qt::Key, Button*>> m_KeyButtons;  // light up with their keys
    bool m_UseMouseDevice = true;
    bool m_MouseFires = false;

    std::unique_ptr<PilotVideo> m_Video;
    std::unique_ptr<CameraTilt> m_CameraTilt;
    std::unique_ptr<TakeOffButton> m_TakeOffButton;
    std::unique_ptr<EmergencyStop> m_EmergencyStop;
    std::unique_ptr<Panel> m_FlightInstruments;
};
