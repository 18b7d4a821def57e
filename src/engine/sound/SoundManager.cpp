#include "engine/sound/SoundManager.h"

#include "engine/data/AssetFiles.h"
#include "engine/data/Log.h"
#include "engine/data/TextFormat.h"
#include "engine/sound/SoundVoice.h"

#include <algorithm>

SoundManager::SoundManager() = default;
SoundManager::~SoundManager() = default;
SoundManager::Playing::~Playing() { fading.Kill(); }

void SoundManager::AddSoundGroup(const QString& name, int voices) { m_Groups[name].voices = voices; }

void SoundManager::SetMuted(const QString& group, bool isMuted) {
    m_Groups.at(group).isMuted = isMuted;
    ApplyVolumes(group);
}

void SoundManager::SetVolume(const QString& group, float volume) {
    m_Groups.at(group).volume = volume;
    ApplyVolumes(group);
}

std::optional<int> SoundManager::PlaySound(const QString& assetName, const QString& group,
                                           const PlaySoundParams& params) {
    const QString file = AssetFiles::FilePath(assetName);
    if (file.isEmpty()) {
        Log::Warning(Format("There is no sound '{0}'.", assetName));
        return {};
    }
    if (!MakeRoom(group, params.priority)) return {};

    const int serialId = m_NextSerialId++;
    Playing& playing = m_Playing[serialId];
    playing.assetName = assetName;
    playing.group = group;
    playing.params = params;
    if (params.fadeInSeconds > 0) {
        playing.fade = 0;
        Fade(playing, 1, params.fadeInSeconds);
    }
    playing.voice = SoundVoice::Start(file, params.loop, Loudness(playing), &m_Listener,
                                      [this, serialId] { m_Playing.erase(serialId); });
    return serialId;
}

void SoundManager::StopSound(int serialId, float fadeOutSeconds) {
    const auto found = m_Playing.find(serialId);
    if (found == m_Playing.end()) return;
    if (fadeOutSeconds <= 0) {
        m_Playing.erase(found);
        return;
    }
    Playing& playing = found->second;
    playing.isFadingOut = true;
    Fade(playing, 0, fadeOutSeconds);
    playing.fading.OnComplete([this, serialId] { m_Playing.erase(serialId); });
}

void SoundManager::StopAllSounds() { m_Playing.clear(); }

bool SoundManager::IsPlaying(const QString& assetName) const {
    return std::ranges::any_of(m_Playing, [&](const auto& entry) { return entry.second.assetName == assetName; });
}

float SoundManager::Loudness(int serialId) const {
    const auto playing = m_Playing.find(serialId);
    return playing == m_Playing.end() ? 0 : Loudness(playing->second);
}

float SoundManager::Loudness(const Playing& playing) const {
    const Group& group = m_Groups.at(playing.group);
    return group.isMuted ? 0 : group.volume * playing.params.volume * playing.fade;
}

// Ends the least important sound of a full group; false when all of them are more important than the new one.
bool SoundManager::MakeRoom(const QString& group, int priority) {
    int count = 0;
    auto least = m_Playing.end();
    for (auto entry = m_Playing.begin(); entry != m_Playing.end(); ++entry) {
        const Playing& playing = entry->second;
        if (playing.group != group || playing.isFadingOut) continue;
        ++count;
        if (least == m_Playing.end() || playing.params.priority < least->second.params.priority) least = entry;
    }
    if (count < m_Groups.at(group).voices) return true;
    if (least->second.params.priority > priority) return false;
    m_Playing.erase(least);
    return true;
}

void SoundManager::ApplyVolumes(const QString& group) {
    for (const auto& [serialId, playing] : m_Playing) {
        if (playing.group == group) playing.voice->SetVolume(Loudness(playing));
    }
}

void SoundManager::Fade(Playing& playing, float target, float seconds) {
    playing.fading.Kill();
    const auto apply = [this, &playing](float fade) {
        playing.fade = fade;
        playing.voice->SetVolume(Loudness(playing));
    };
    playing.fading = Tween::Value(playing.fade, target, seconds, apply).SetRealTime().SetTarget(&m_Listener);
}
