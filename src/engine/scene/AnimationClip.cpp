/*
 * Turns JSON into tracks of timed keys and samples them at a given time. FromJson fills a clip
 * track by track, and each track is refused with an exception when it has no keys. ValueAt and
 * Length both rest on that check, since they read a first or last key without asking whether there
 * is one.
 */
#include "engine/scene/AnimationClip.h"

#include "engine/scene/TemplateValues.h"

#include <algorithm>
#include <array>
#include <QMetaEnum>
#include <stdexcept>

QVector3D AnimationClip::Track::ValueAt(float time) const {
    // Needs keys in ascending order of time. The search finds the first key later than `time`, so
    // at exactly a key's time that key is already the last one passed.
    const auto next = std::ranges::upper_bound(keys, time, {}, &Key::time);
    if (next == keys.begin()) return next->value;
    const auto last = std::prev(next);
    if (next == keys.end()) return last->value;
    // With keys of 0 at 0 s and 90 at 2 s, 0.5 s gives a progress of 0.25, and a linear ease 22.5.
    // The divisor is above zero because `next` is later than `time` and `last` isn't.
    const float progress = (time - last->time) / (next->time - last->time);
    return last->value + (next->value - last->value) * float(ease.valueForProgress(progress));
}

float AnimationClip::Length() const {
    float length = 0;
    for (const Track& track : tracks) length = std::max(length, track.keys.back().time);
    return length;
}

static QEasingCurve ToEase(const OrderedJson& name) {
    bool known = false;
    const int type = QMetaEnum::fromType<QEasingCurve::Type>().keyToValue(name.get<std::string>().c_str(), &known);
    if (!known) throw std::invalid_argument(name.dump() + " is no ease");
    return QEasingCurve::Type(type);
}

static AnimationClip::Track ToTrack(const OrderedJson& json) {
    AnimationClip::Track track;
    const auto readKeys = [&track](AnimationClip::Property property) {
        return [&track, property](const OrderedJson& keys) {
            track.property = property;
            for (const auto& key : keys) {
                const auto [time, x, y, z] = key.get<std::array<float, 4>>();
                track.keys.push_back({time, {x, y, z}});
            }
        };
    };
    ReadValues(json, {{"node", &track.path},
                      {"position", readKeys(AnimationClip::Property::Position)},
                      {"rotation", readKeys(AnimationClip::Property::Rotation)},
                      {"scale", readKeys(AnimationClip::Property::Scale)},
                      {"ease", [&track](const OrderedJson& name) { track.ease = ToEase(name); }}});
    if (track.keys.empty()) throw std::invalid_argument("a track without keys");
    return track;
}

AnimationClip AnimationClip::FromJson(const OrderedJson& json) {
    AnimationClip clip;
    const auto readTracks = [&clip](const OrderedJson& tracks) {
        for (const auto& track : tracks) clip.tracks.push_back(ToTrack(track));
    };
    ReadValues(json, {{"loops", &clip.loops}, {"tracks", readTracks}});
    return clip;
}
