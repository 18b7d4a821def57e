#include "engine/scene/AnimatedPose.h"

#include "engine/data/Log.h"
#include "engine/scene/Node.h"

#include <algorithm>
#include <cmath>

using Property = AnimationClip::Property;

static QVector3D Read(const Node& node, Property property) {
    switch (property) {
        case Property::Position:
            return node.LocalPosition();
        case Property::Rotation:
            return node.LocalRotation().toEulerAngles();
        case Property::Scale:
            return node.LocalScale();
    }
    return {};
}

static void Write(Node& node, Property property, const QVector3D& value) {
    switch (property) {
        case Property::Position:
            return node.SetLocalPosition(value);
        case Property::Rotation:
            return node.SetLocalRotation(QQuaternion::fromEulerAngles(value));
        case Property::Scale:
            return node.SetLocalScale(value);
    }
}

AnimatedPose::Channel& AnimatedPose::ChannelOf(Node& root, const AnimationClip::Track& track) {
    const auto known = std::ranges::find_if(m_Channels, [&](const Channel& channel) {
        return channel.property == track.property && channel.path == track.path;
    });
    if (known != m_Channels.end()) return *known;

    Node* node = track.path.isEmpty() ? &root : root.Find(track.path);
    if (!node) Log::Warning("Animation: \"" + root.Name() + "\" has no \"" + track.path + "\".");
    const QVector3D rest = node ? Read(*node, track.property) : QVector3D();
    return m_Channels.emplace_back(Channel{track.path, track.property, node, rest, rest, rest});
}

void AnimatedPose::Begin() {
    for (Channel& channel : m_Channels) {
        channel.value = channel.below = channel.rest;
        channel.moved = false;
    }
}

void AnimatedPose::BeginLayer() {
    for (Channel& channel : m_Channels) channel.below = channel.value;
}

void AnimatedPose::Add(Node& root, const AnimationClip& clip, float time, float weight) {
    if (weight <= 0) return;
    const float length = clip.Length();
    if (clip.loops && length > 0) time = std::fmod(time, length);
    for (const AnimationClip::Track& track : clip.tracks) {
        Channel& channel = ChannelOf(root, track);
        channel.value += (track.ValueAt(time) - channel.below) * weight;
        channel.moved = true;
    }
}

void AnimatedPose::Apply() const {
    for (const Channel& channel : m_Channels) {
        if (channel.moved && channel.node) Write(*channel.node, channel.property, channel.value);
    }
}

void AnimatedPose::Restore() const {
    for (const Channel& channel : m_Channels) {
        if (channel.node) Write(*channel.node, channel.property, channel.rest);
    }
}
