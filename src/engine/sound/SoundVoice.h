#pragma once
#include <functional>
#include <memory>
#include <QObject>
#include <QString>

// One sound on the device's loudspeaker; silent once it is destroyed.
class SoundVoice {
public:
    virtual ~SoundVoice() = default;
    virtual void SetVolume(float volume) = 0;

    // `ended` is called when the sound is over, as long as `listener` lives.
    static std::unique_ptr<SoundVoice> Start(const QString& file, bool loop, float volume, QObject* listener,
                                             std::function<void()> ended);
};
