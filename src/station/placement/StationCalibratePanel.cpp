/*
 * Leads the user through a calibration of the stations. Confirming starts a routine that first
 * sends the height of the stations, then asks for the calibration, and closes the panel through
 * `End` with a tip on the outcome. `m_IsCalibrating` tells `OnDisable` whether the panel closes in
 * the middle of that.
 */
#include "station/placement/StationCalibratePanel.h"

#include "base/GameEntry.h"
#include "base/localization/Text.h"
#include "base/tips/ShowTip.h"
#include "engine/data/Log.h"
#include "engine/ui/Label.h"
#include "station/StationModule.h"

static constexpr double LongestMeasurement = 10;  // seconds

StationCalibratePanel::StationCalibratePanel(FormLogic& form)
    : Panel(form, *form.Root()->Find<Widget>("m_StationCalibratePanel")) {
    OnClick("m_CalibrateCancelButton", [this] { SetActive(false); });
    OnClick("m_CalibrateConfirmButton", [this] { Start(StartStationCalibrate()); });
}

// Has to come before the confirmation, since the capacity decides how many heights are sent.
void StationCalibratePanel::Ask(int stationCapacity) {
    m_StationCapacity = stationCapacity;
    ShowCalibrating(false);
    SetActive(true);
}

// Reached while a calibration runs, for instance by the cancel button; it is then reported like a
// failed one.
void StationCalibratePanel::OnDisable() {
    if (m_IsCalibrating) End("63027");
}

void StationCalibratePanel::ShowCalibrating(bool isCalibrating) {
    m_IsCalibrating = isCalibrating;
    Root().Set("calibrating", isCalibrating);
    Find<Label>("m_CalibrateTipsText")
        ->SetText(isCalibrating ? Text("63034") : Text("63016", GameEntry::StationModule().StationHeight));
}

// Some stations never answer to a calibration: that they report where they stand says that it is done.
Routine StationCalibratePanel::StartStationCalibrate() {
    StationModule& stations = GameEntry::StationModule();
    ShowCalibrating(true);
    // One height for each station, the same for all: 1.5 metres become 1500 millimetres. A qint16
    // holds up to 32.767 metres.
    const StationMessage::StationHeight heights{
        .Heights = std::vector<qint16>(size_t(m_StationCapacity), qint16(stations.StationHeight * 1000))};
    std::optional<StationMessage::StationHeightResponse> heightsReply;
    co_await stations.LoopPollMsg(heights, heightsReply);
    // No reply and a refusal get different tips, and both end before the calibration is asked for.
    if (!heightsReply) co_return End("63027");
    if (heightsReply->Response != StationMessage::Success) co_return End("63025");
    ShowTip("63026");

    const StationMessage::StationCalibrate request;
    std::optional<StationMessage::StationCalibrateResponse> reply;
    std::optional<StationMessage::UWBPositionInfoResponse> positions;
    // Goes on with whichever comes first: the reply, the positions or the end of the time.
    co_await FirstOf(stations.LoopPollMsg(request, reply), stations.GetMessage(positions),
                     RealSeconds(LongestMeasurement));
    const bool isSuccess = positions || (reply && reply->Result == StationMessage::Success);
    // When the time ran out with neither, nothing is known, so the stored state stays as it was.
    if (positions || reply) stations.SetStationCalibrated(isSuccess);
    End(isSuccess ? "63028" : "63027");
}

// The flag is cleared before the panel is hidden; otherwise `OnDisable` would take this for an
// interruption and call `End` again.
void StationCalibratePanel::End(const char* tip) {
    m_IsCalibrating = false;
    Log::Info("基站" + Text(tip));
    ShowTip(tip);
    SetActive(false);
}
