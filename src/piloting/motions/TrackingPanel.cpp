#include "piloting/motions/TrackingPanel.h"

#include "base/GameEntry.h"
#include "base/tips/ShowMessageMgr.h"
#include "engine/ui/Input.h"
#include "engine/ui/Label.h"
#include "engine/ui/RawImage.h"
#include "piloting/motions/ColorSample.h"

#include <algorithm>

static constexpr uint8_t StopAtOnce = 0, StopTracking = 3, Track = 4;  // function ids
static constexpr QSizeF InnerFrameSizeDelta(160, 160);

// The drone is told of places in a large picture and tells of them in a small one, whatever the size of its video.
static constexpr QSizeF ToldSize(1920, 1080), ReportedSize(640, 360);

static QRectF Scaled(const QRectF& rect, QSizeF from, QSizeF to) {
    return QTransform::fromScale(to.width() / from.width(), to.height() / from.height()).mapRect(rect);
}

TrackingPanel::TrackingPanel(FormLogic& form)
    : FollowingPanel(form, "m_TrackingPanel"),
      m_VideoImage(form.Root()->TryFind<RawImage>("m_VideoImage")),
      m_OuterFrameImage(Find<Widget>("m_OuterFrameImage")) {}

void TrackingPanel::OnEnable() {
    FollowingPanel::OnEnable();
    m_TrackingReports = CommunicationMgr::MavLink::AddMLMsgListener<mavlink_color_track_target_ret_t>(
        [this](const mavlink_color_track_target_ret_t& report, const EndPoint&) { ShowTarget(report); }, true);
}

void TrackingPanel::OnDisable() {
    m_TrackingReports = {};
    FollowingPanel::OnDisable();
}

void TrackingPanel::OnUpdate(float elapseSeconds, float realElapseSeconds) {
    FollowingPanel::OnUpdate(elapseSeconds, realElapseSeconds);
    if (!IsFollowing()) PlaceFrame();
}

// The frame comes to a finger that lands beside all buttons, and goes with it.
void TrackingPanel::PlaceFrame() {
    const Input& input = GameEntry::Input();
    m_MayMoveFrame = m_MayMoveFrame || input.Touches().empty();
    if (!m_MayMoveFrame) return;
    for (const Touch& touch : input.Touches()) {
        if (touch.phase == TouchPhase::Began && !m_Finger && input.WidgetsAt(touch.position).empty())
            m_Finger = touch.fingerId;
        if (m_Finger != touch.fingerId) continue;
        const QPointF place = Input::ScreenPointToLocal(Root(), touch.position);
        const QSizeF room = (Root().size() - m_OuterFrameImage->size()) / 2;
        m_OuterFrameImage->SetAnchoredPosition(
            {std::clamp(place.x(), -room.width(), room.width()), std::clamp(place.y(), -room.height(), room.height())});
        if (touch.phase == TouchPhase::Ended || touch.phase == TouchPhase::Canceled) m_Finger.reset();
    }
}

bool TrackingPanel::MayFollow() const {
    if (!FollowingPanel::MayFollow()) return false;
    const bool hasVideo = Form().Root()->Find<Widget>("m_VideoMaskImage")->Alpha() == 0;
    if (!hasVideo) GameEntry::ShowMessageMgr().ShowBlackTip(Form().Root()->Find<Label>("m_VideoMaskText")->Text());
    return hasVideo;
}

void TrackingPanel::TellToFollow() {
    const QRectF frame = m_VideoImage->mapRectFromItem(m_OuterFrameImage, m_OuterFrameImage->boundingRect());
    const QRect told = Scaled(frame, m_VideoImage->size(), ToldSize).toRect();
    const QImage& picture = m_VideoImage->Image();
    Drone().ColorTrackTarget({.data_w = ColorSampleSide,
                              .data_h = ColorSampleSide,
                              .rect_x = uint32_t(told.x()),
                              .rect_y = uint32_t(told.y()),
                              .rect_w = uint32_t(told.width()),
                              .rect_h = uint32_t(told.height()),
                              .fun_id = Track,
                              .data = ColorSample(picture, Scaled(frame, m_VideoImage->size(), picture.size()))});
}

MissedOrders::Order TrackingPanel::OrderToStop(Cause cause) const {
    const mavlink_color_track_target_t stop{.fun_id = cause == Cause::LowBattery ? StopAtOnce : StopTracking};
    return [stop](const auto& plane) { plane->TCP_SendML(stop); };
}

void TrackingPanel::ShowFollowing(bool isFollowing) {
    FollowingPanel::ShowFollowing(isFollowing);
    Root().Set("sees", false);
    m_Finger.reset();
    m_MayMoveFrame = false;
    if (!isFollowing) {
        m_OuterFrameImage->SetSizeDelta(InnerFrameSizeDelta);
        m_OuterFrameImage->SetAnchoredPosition({});
    }
    onTracking.Invoke(isFollowing);
}

void TrackingPanel::ShowTarget(const mavlink_color_track_target_ret_t& report) {
    if (!IsFollowing()) return;
    const bool isSeen = report.rect_x || report.rect_y || report.rect_w || report.rect_h;
    Root().Set("sees", isSeen);
    if (!isSeen) return;
    const QRectF target(report.rect_x, report.rect_y, report.rect_w, report.rect_h);
    const QRectF place = Root().mapRectFromItem(m_VideoImage, Scaled(target, ReportedSize, m_VideoImage->size()));
    const QPointF fromCentre = place.center() - Root().boundingRect().center();
    m_OuterFrameImage->SetSizeDelta(place.size());
    m_OuterFrameImage->SetAnchoredPosition({fromCentre.x(), -fromCentre.y()});
}
