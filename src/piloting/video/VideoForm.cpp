/*
 * Shows a drone's video and readings while the form is open. OnInit builds the video view; OnOpen
 * and OnClose bound the time in which device events are heard, and those events open and close the
 * video as the link comes and goes. OnUpdate writes the linked drone's latest readings into the
 * labels, except while the video fills the window.
 */
#include "piloting/video/VideoForm.h"

#include "base/GameEntry.h"
#include "engine/data/Log.h"
#include "engine/data/TextFormat.h"
#include "engine/frame/Now.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "link/device/DeviceEvents.h"
#include "link/DroneManager.h"
#include "piloting/flight/PilotVideo.h"

VideoForm::VideoForm() : m_Events(GameEntry::Event()) {}
// Defined here because the header only declares PilotVideo, and the unique_ptr needs the whole
// type to delete it.
VideoForm::~VideoForm() = default;

void VideoForm::OnInit(std::any userData) {
    UGuiForm::OnInit(userData);
    m_Video = std::make_unique<PilotVideo>(*this);
    m_Video->onLoaded.ListenTo([this](bool plays) { m_Video->ShowMask(!plays); });
    OnClick("m_FullScreenButton", [this] { UpdateFullScreenButtonAndText(!m_FullScreen); });
}

void VideoForm::OnOpen(std::any userData) {
    UGuiForm::OnOpen(userData);
    m_Events.Subscribe(this, &VideoForm::OnConnectedDevice);
    m_Events.Subscribe(this, &VideoForm::OnDisConnectedDevice);
    UpdateFullScreenButtonAndText(false);
    // If a drone is already linked, its connect event came before the subscription above, so the
    // video has to be opened here.
    if (GameEntry::DroneMgr().LinkedPlane()) m_Video->Open();
}

void VideoForm::OnClose(bool isShutdown, std::any userData) {
    UGuiForm::OnClose(isShutdown, userData);
    // From here on, a device that connects can't open the video of a closed form.
    m_Events.Clear();
    m_Video->Close();
}

void VideoForm::OnUpdate(float elapseSeconds, float realElapseSeconds) {
    UGuiForm::OnUpdate(elapseSeconds, realElapseSeconds);
    if (!m_FullScreen) ShowMeasurements();
}

void VideoForm::OnConnectedDevice(const EventSender&, const ConnectedDeviceEventArgs&) {
    GameEntry::DroneMgr().LinkedManager().SwitchVideoResolution(VIDEO_RESOLUTION_SMALL);
    m_Video->Open();
}

void VideoForm::OnDisConnectedDevice(const EventSender&, const DisConnectedDeviceEventArgs& e) {
    const DroneManager& drones = GameEntry::DroneMgr();
    // Only the loss of the drone that was linked last closes the video. The loss of another
    // device, or one while a drone is linked, leaves it alone.
    if (drones.LinkedPlane() || drones.DisconnectedPlaneSN() != e.NetDevice->SN()) return;
    // The text gives the serial number of the last connected drone, that of the device that was
    // lost, and the time.
    Log::Info(Format("单机编程图传界面设备断连事件,上一次连接的飞机的SN码:{0},断连设备的SN码:{1}! {2:HH:mm:ss:fff}",
                     drones.DisconnectedPlaneSN(), e.NetDevice->SN(), WallTime()));
    m_Video->Close();
}

void VideoForm::UpdateFullScreenButtonAndText(bool fullScreen) {
    m_FullScreen = fullScreen;
    Root()->Set("fullScreen", fullScreen);
}

void VideoForm::ShowMeasurements() const {
    const auto plane = GameEntry::DroneMgr().LinkedPlane();
    // Without a drone every field is zero, so the labels fall back to 0% and 0.00 instead of
    // keeping the last readings.
    const auto stats = plane ? plane->NetDevice()->t207() : mavlink_report_stats_t();
    const auto flight = plane ? plane->NetDevice()->t206() : mavlink_report_flight_data_t();
    const auto show = [this](const char* name, const QString& text) { Find<Label>(name)->SetText(text); };
    constexpr double MicrosecondsPerHour = 3600e6;
    show("m_BatteryText", Format("{0}%", stats.battery_volumn));
    // 125 seconds show as 2min5s.
    show("m_FlightTimeText", Format("{0}min{1}s", m_CurrentFlyingTime / 60, m_CurrentFlyingTime % 60));
    // The drone counts in microseconds: 5400000000 show as 1.50h.
    show("m_TotalFlightTime", Format("{0:F2}h", stats.flight_time / MicrosecondsPerHour));
    show("m_TemperatureText", Format("{0}℃", stats.temperature));

    struct Hundredths {
        const char* name;
        int16_t value;
        const char* format = "{0:F2}";
    };
    // The first entry names the type, from which that of the whole list is deduced; the others are
    // bare braces. A vel_x of -250 shows as -2.50, and a yaw of 9000 as 90.00°.
    for (const auto& [name, value, format] : {Hundredths{"m_VelocityXSpeedText", flight.vel_x},
                                              {"m_VelocityYSpeedText", flight.vel_y},
                                              {"m_VelocityZSpeedText", flight.vel_z},
                                              {"m_AccelerateXSpeedText", flight.accx},
                                              {"m_AccelerateYSpeedText", flight.accy},
                                              {"m_AccelerateZSpeedText", flight.accz},
                                              {"m_YawAngleText", flight.yaw, "{0:F2}°"},
                                              {"m_PitchAngleText", flight.pitch, "{0:F2}°"},
                                              {"m_RollAngleText", flight.roll, "{0:F2}°"},
                                              {"m_TOFText", flight.distance},
                                              {"m_RelativeAltitudeText", flight.z}}) {
        show(name, Format(format, value / 100.0));
    }
    // Stays out of the list above because it is shown as it comes, without the division by 100.
    show("m_BarometerText", Format("{0:F2}", flight.baro_alt));
}
