#pragma once
#include "engine/frame/Tween.h"

#include <map>
#include <memory>
#include <optional>
#include <QObject>
#include <QString>

class SoundVoice;

struct PlaySoundParams {
    int priority = 0;  // when too many sound, the least important one gives way
    bool loop = false;
    float volume = 1;
    float fadeInSeconds = 0;
};

// Plays sounds in groups that have a volume of their own and can be muted. Without a sound device it keeps quiet, but
// still knows what would be playing.
class SoundManager {
public:
    SoundManager();
    ~SoundManager();

    void AddSoundGroup(const QString& name, int voices);  // how many sound at once
    bool HasSoundGroup(const QString& name) const { return m_Groups.contains(name); }
    bool IsMuted(const QString& group) const { return m_Groups.at(group).isMuted; }
    void SetMuted(const QString& group, bool isMuted);
    float Volume(const QString& group) const { return m_Groups.at(group).volume; }
    void SetVolume(const QString& group, float volume);

    // The serial id of the sound; none when there is no such asset or all that sounds is more important.
    std::optional<int> PlaySound(const QString& assetName, const QString& group, const PlaySoundParams& params = {});
    void StopSound(int serialId, float fadeOutSeconds = 0);
    void StopAllSounds();
    bool IsPlaying(int serialId) const { return m_Playing.contains(serialId); }
    bool IsPlaying(const QString& assetName) const;
    float Loudness(int serialId) const;  // as it sounds now, 0 to 1

private:
    struct Group {
        int voices = 1;
        bool isMuted = false;
        float volume = 1;
    };
    struct Playing {
        ~Playing();
        QString assetName;
        QString group;
        PlaySoundParams params;
        float fade = 1;
        bool isFadingOut = false;
        Tween fading;
        std::unique_ptr<SoundVoice> voice;
    };
    bool MakeRoom(const QString& group, int priority);
    float Loudness(const Playing& playing) const;
    void ApplyVolumes(const QString& group);
    void Fade(Playing& playing, float target, float seconds);

    std::map<QString, Group> m_Groups;
    std::map<int, Playing> m_Playing;
    int m_NextSerialId = 1;
    QObject m_Listener;  // ends what still refers to this object when it goes
};
