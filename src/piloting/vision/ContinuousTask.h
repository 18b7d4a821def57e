#pragma once
#include "base/vision/NativeLibrary.h"
#include "piloting/video/VideoPicture.h"

#include <atomic>

// Hands a vision library one picture after the other. Those that come while it works are left out.
class ContinuousTask {
public:
    // Gives the newest picture, if any; called on the main thread.
    using PictureSource = std::function<std::shared_ptr<const VideoPicture>()>;
    // A copy, for a library may write into it.
    struct Frame {
        std::vector<uchar> bytes;
        int height = 0, width = 0;
        void Take(const VideoPicture& picture);
    };
    using Job = std::function<void(Frame& frame)>;

    explicit ContinuousTask(NativeLibrary& library) : m_Library(library) {}

    bool IsRunning() const { return bool(m_Job); }
    void Start(PictureSource source, Job job);
    void Stop();  // what has begun goes on to its end
    void Update();

private:
    struct Shared {
        std::atomic<bool> isBusy = false;
        Frame frame;
    };
    NativeLibrary& m_Library;
    const std::shared_ptr<Shared> m_Shared = std::make_shared<Shared>();
    PictureSource m_Source;
    Job m_Job;
};
