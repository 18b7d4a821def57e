#include "engine/sound/SoundManager.h"

#include "engine/data/AssetFiles.h"
#include "engine/data/Log.h"
#include "engine/data/TextFormat.h"
#include "engine/frame/Tween.h"
#include "engine/sound/SoundVoice.h"

#include <algorithm>
#include <vector>

SoundManager::SoundManager() = default;
SoundManager::~SoundManager() = default;

void SoundManager::AddSoundGroup(const QString& name, int voices) { m_Groups[name].voices = voices; }

void SoundManager::SetMuted(const QString& group, bool isMuted) {
    m_Groups.at(group).isMuted = isMuted;
    ApplyVolumes(group);
}

void SoundManager::SetVolume(const QString& group, float volume) {
    m_Groups.at(group).volume = volume;
    ApplyVolumes(group);
}

int SoundManager::PlaySound(const QString& assetName, const QString& group, const PlaySoundParams& params) {
    const QString file = AssetFiles::FilePath(assetName);
    if (file.isEmpty()) {
        Log::Warning(Format("There is no sound '{0}'.", assetName));
        return 0;
    }
    MakeRoom(group);
    const int serialId = m_NextSerialId++;
    Playing& playing = m_Playing[serialId];
    playing = {assetName, group, params, params.fadeInSeconds > 0 ? 0.f : 1.f, nullptr};
    playing.voice = SoundVoice::Start(file, params.loop, 0, &m_Listener, [this, serialId] { m_Playing.erase(serialId); });
    ApplyVolume(playing);
    if (params.fadeInSeconds > 0) Fade(serialId, 0, 1, params.fadeInSeconds, false);
    return serialId;
}

void SoundManager::StopSound(int serialId, float fadeOutSeconds) {
    const auto playing = m_Playing.find(serialId);
    if (playing == m_Playing.end()) return;
    if (fadeOutSeconds > 0) {
        Fade(serialId, playing->second.fade, 0, fadeOutSeconds, true);
    } else {
        m_Playing.erase(playing);
    }
}

void SoundManager::StopAllSounds() { m_Playing.clear(); }

bool SoundManager::IsPlaying(const QString& assetName) const {
    return std::ranges::any_of(m_Playing, [&](const auto& entry) { return entry.second.assetName == assetName; });
}

void SoundManager::MakeRoom(const QString& group) {
    std::vector<std::pair<int, int>> voices;  // priority and serial id
    for (const auto& [serialId, playing] : m_Playing) {
        if (playing.group == group) voices.emplace_back(playing.params.priority, serialId);
    }
    if (int(voices.size()) >= m_Groups.at(group).voices) m_Playing.erase(std::ranges::min(voices).second);
}

void SoundManager::ApplyVolume(const Playing& playing) {
    const Group& group = m_Groups.at(playing.group);
    if (playing.voice) playing.voice->SetVolume(group.isMuted ? 0 : group.volume * playing.params.volume * playing.fade);
}

void SoundManager::ApplyVolumes(const QString& group) {
    for (const auto& [serialId, playing] : m_Playing) {
        if (playing.group == group) ApplyVolume(playing);
    }
}

void SoundManager::Fade(int serialId, float from, float to, float seconds, bool stopAtEnd) {
    const auto apply = [this, serialId](float fade) {
        const auto playing = m_Playing.find(serialId);
        if (playing == m_Playing.end()) return;
        playing->second.fade = fade;
        ApplyVolume(playing->second);
    };
    const Tween fade = Tween::Value(from, to, seconds, apply).SetRealTime().SetTarget(&m_Listener);
    if (stopAtEnd) fade.OnComplete([this, serialId] { m_Playing.erase(serialId); });
}
