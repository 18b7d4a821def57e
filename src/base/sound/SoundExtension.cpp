#include "base/sound/SoundExtension.h"

#include "base/assets/AssetUtility.h"
#include "base/GameEntry.h"
#include "base/tables/DRMusic.h"
#include "base/tables/DRSound.h"
#include "base/tables/DRUISound.h"
#include "engine/data/DataTable.h"
#include "engine/data/Log.h"
#include "engine/data/Settings.h"
#include "engine/data/TextFormat.h"
#include "engine/sound/SoundManager.h"

static constexpr float FadeVolumeDuration = 1;
static constexpr int MusicPriority = 64;
static std::optional<int> s_MusicSerialId;

template <class Row>
static const Row* FindRow(int id, const char* kind) {
    const Row* row = GameEntry::DataTable().GetDataRow<Row>(id);
    if (!row) Log::Warning(Format("Can not load {0} '{1}' from data table.", kind, id));
    return row;
}

std::optional<int> SoundExtension::PlayMusic(int musicId) {
    StopMusic();
    const DRMusic* row = FindRow<DRMusic>(musicId, "music");
    if (!row) return {};
    const PlaySoundParams params{.priority = MusicPriority, .loop = true, .fadeInSeconds = FadeVolumeDuration};
    s_MusicSerialId = GameEntry::Sound().PlaySound(AssetUtility::GetMusicAsset(row->AssetName), "Music", params);
    return s_MusicSerialId;
}

void SoundExtension::StopMusic() {
    if (s_MusicSerialId) GameEntry::Sound().StopSound(*s_MusicSerialId, FadeVolumeDuration);
    s_MusicSerialId.reset();
}

std::optional<int> SoundExtension::PlaySound(int soundId) {
    const DRSound* row = FindRow<DRSound>(soundId, "sound");
    if (!row) return {};
    const PlaySoundParams params{.priority = row->Priority, .loop = row->Loop, .volume = row->Volume};
    return GameEntry::Sound().PlaySound(AssetUtility::GetSoundAsset(row->AssetName), "Sound", params);
}

std::optional<int> SoundExtension::PlayUISound(int uiSoundId) {
    const DRUISound* row = FindRow<DRUISound>(uiSoundId, "UI sound");
    if (!row) return {};
    const PlaySoundParams params{.priority = row->Priority, .volume = row->Volume};
    return GameEntry::Sound().PlaySound(AssetUtility::GetUISoundAsset(row->AssetName), "UISound", params);
}

static bool HasGroup(const QString& name) {
    if (!name.isEmpty() && GameEntry::Sound().HasSoundGroup(name)) return true;
    Log::Warning(name.isEmpty() ? "Sound group is invalid." : Format("Sound group '{0}' is invalid.", name));
    return false;
}

bool SoundExtension::IsMuted(const QString& name) { return !HasGroup(name) || GameEntry::Sound().IsMuted(name); }

void SoundExtension::Mute(const QString& name, bool mute) {
    if (!HasGroup(name)) return;
    GameEntry::Sound().SetMuted(name, mute);
    GameEntry::Setting().SetBool(Format("Setting.{0}Muted", name), mute);
}

float SoundExtension::GetVolume(const QString& name) { return HasGroup(name) ? GameEntry::Sound().Volume(name) : 0; }

void SoundExtension::SetVolume(const QString& name, float volume) {
    if (!HasGroup(name)) return;
    GameEntry::Sound().SetVolume(name, volume);
    GameEntry::Setting().SetFloat(Format("Setting.{0}Volume", name), volume);
}
