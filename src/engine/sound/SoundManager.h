#pragma once
#include <map>
#include <memory>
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

    int PlaySound(const QString& assetName, const QString& group, const PlaySoundParams& params = {});  // its serial id
    void StopSound(int serialId, float fadeOutSeconds = 0);
    void StopAllSounds();
    bool IsPlaying(int serialId) const { return m_Playing.contains(serialId); }
    bool IsPlaying(const QString& assetName) const;

private:
    struct Group {
        int voices = 1;
        bool isMuted = false;
        float volume = 1;
    };
    struct Playing {
        QString assetName;
        QString group;
        PlaySoundParams params;
        float fade = 1;
        std::unique_ptr<SoundVoice> voice;  // none without a sound device
    };
    void MakeRoom(const QString& group);
    void ApplyVolume(const Playing& playing);
    void ApplyVolumes(const QString& group);
    void Fade(int serialId, float from, float to, float seconds, bool stopAtEnd);

    std::map<QString, Group> m_Groups;
    std::map<int, Playing> m_Playing;
    int m_NextSerialId = 1;
    QObject m_Listener;  // ends what still refers to this object when it goes
};
