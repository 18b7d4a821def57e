#include "engine/sound/SoundVoice.h"

#include <QAudioDevice>
#include <QAudioOutput>
#include <QFile>
#include <QGuiApplication>
#include <QMediaDevices>
#include <QMediaPlayer>
#include <QSoundEffect>
#include <QTimer>
#include <QUrl>

static bool HasSound() {
    if (QGuiApplication::platformName() == "offscreen") return false;  // tests, which nobody wants to hear
#if defined(Q_OS_LINUX) && !defined(Q_OS_ANDROID)
    // Asking Qt for devices where no sound server runs writes a warning each time.
    const QString socket = qEnvironmentVariable("XDG_RUNTIME_DIR") + "/pulse/native";
    if (!qEnvironmentVariableIsSet("PULSE_SERVER") && !QFile::exists(socket)) return false;
#endif
    return !QMediaDevices::defaultAudioOutput().isNull();
}

// Short sounds, which start at once.
class EffectVoice : public SoundVoice {
public:
    EffectVoice(const QString& file, bool loop, float volume, QObject* listener, const std::function<void()>& ended) {
        m_Effect.setSource(QUrl::fromLocalFile(file));
        m_Effect.setLoopCount(loop ? QSoundEffect::Infinite : 1);
        m_Effect.setVolume(volume);
        QObject::connect(&m_Effect, &QSoundEffect::playingChanged, &m_Effect, [this, listener, ended] {
            if (!m_Effect.isPlaying()) QMetaObject::invokeMethod(listener, ended, Qt::QueuedConnection);
        });
        m_Effect.play();
    }
    void SetVolume(float volume) override { m_Effect.setVolume(volume); }

private:
    QSoundEffect m_Effect;
};

class MusicVoice : public SoundVoice {
public:
    MusicVoice(const QString& file, bool loop, float volume, QObject* listener, const std::function<void()>& ended) {
        m_Player.setAudioOutput(&m_Output);
        m_Player.setSource(QUrl::fromLocalFile(file));
        m_Player.setLoops(loop ? QMediaPlayer::Infinite : 1);
        m_Output.setVolume(volume);
        QObject::connect(&m_Player, &QMediaPlayer::playbackStateChanged, &m_Player, [listener, ended](auto state) {
            if (state == QMediaPlayer::StoppedState) QMetaObject::invokeMethod(listener, ended, Qt::QueuedConnection);
        });
        m_Player.play();
    }
    void SetVolume(float volume) override { m_Output.setVolume(volume); }

private:
    QAudioOutput m_Output;
    QMediaPlayer m_Player;
};

// What a device without sound plays: nothing, for about as long as a sound lasts.
class SilentVoice : public SoundVoice {
public:
    SilentVoice(bool loop, QObject* listener, const std::function<void()>& ended) {
        if (!loop) QTimer::singleShot(std::chrono::seconds(1), listener, ended);
    }
    void SetVolume(float) override {}
};

std::unique_ptr<SoundVoice> SoundVoice::Start(const QString& file, bool loop, float volume, QObject* listener,
                                              std::function<void()> ended) {
    static const bool hasSound = HasSound();
    if (!hasSound) return std::make_unique<SilentVoice>(loop, listener, ended);
    if (file.endsWith(".wav")) return std::make_unique<EffectVoice>(file, loop, volume, listener, ended);
    return std::make_unique<MusicVoice>(file, loop, volume, listener, ended);
}
