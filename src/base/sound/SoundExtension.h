#pragma once
#include <optional>
#include <QString>

// Plays music and sounds by the ids of their tables, and remembers how loud the user wants them. The groups are
// "Music", "Sound" and "UISound".
namespace SoundExtension {
std::optional<int> PlayMusic(int musicId);  // fades over from what plays
void StopMusic();
std::optional<int> PlaySound(int soundId);
std::optional<int> PlayUISound(int uiSoundId);

bool IsMuted(const QString& soundGroupName);  // true for a group that doesn't exist
void Mute(const QString& soundGroupName, bool mute);
float GetVolume(const QString& soundGroupName);
void SetVolume(const QString& soundGroupName, float volume);
}  // namespace SoundExtension
