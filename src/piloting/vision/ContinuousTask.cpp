#include "piloting/vision/ContinuousTask.h"

#include "engine/frame/Guarded.h"

void ContinuousTask::Frame::Take(const VideoPicture& picture) {
    bytes = picture.bytes;
    height = picture.height;
    width = picture.width;
}

void ContinuousTask::Start(PictureSource source, Job job) {
    m_Source = std::move(source);
    m_Job = std::move(job);
}

void ContinuousTask::Stop() {
    m_Source = {};
    m_Job = {};
}

void ContinuousTask::Update() {
    if (!IsRunning() || m_Shared->isBusy) return;
    const auto picture = m_Source();
    if (!picture || picture->bytes.empty()) return;
    m_Shared->isBusy = true;
    m_Library.Work([shared = m_Shared, job = m_Job, picture] {
        shared->frame.Take(*picture);
        Guarded("a vision task", job, shared->frame);
        shared->isBusy = false;
    });
}
