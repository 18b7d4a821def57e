#pragma once
#include "base/drone/ChosenDrone.h"
#include "engine/ui/FormLogic.h"
#include "engine/ui/TimeToNotice.h"
#include "link/command/LinkedManager.h"

class Button;
class Label;

// Takes photos and films with the drone's camera, and shows how long it has been filming.
class PhotoOrVideo : public Panel {
public:
    explicit PhotoOrVideo(FormLogic& form);

protected:
    void OnEnable() override;
    void OnDisable() override;
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;

private:
    using Answer = mavlink_plane_ack_extend_t;

    void OnRecordOrPhotoModeButtonClickEvent();
    void OnRecordOrPhotoButtonClickEvent();
    void TakePhoto();
    void StartRecording();
    void StopRecording(bool changesState);
    void EndFilm();
    void SetRecording(bool isRecording);
    void ShowState();
    void UpdateVideoTimePanel(float elapseSeconds);

    Button* m_PhotoOrVideoModeButton;
    Button* m_PhotoOrVideoButton;
    Widget* m_VideoTimePanel;
    Label* m_VideoTimeText;
    std::optional<CommunicationMgr::MavLinkKeyListener<Answer>> m_PlaneAckExtendListener;
    bool m_VideoRecordMode = false;
    bool m_VideoRecording = false;
    TimeToNotice m_TimeToNoticeFilm;        // that it has begun or ended
    ChosenDrone m_FilmingDrone{QString()};  // none so far
    float m_VideoCurrentTime = 0;           // seconds recorded so far
};
