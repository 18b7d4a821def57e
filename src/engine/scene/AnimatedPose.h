#pragma once
#include "engine/scene/AnimationClip.h"
#include "engine/scene/Ref.h"

class Node;

// The positions, rotations and scales that clips change at and below one node, mixed from several clips. What no clip
// moves at the moment is left alone, so that others may move it.
class AnimatedPose {
public:
    void Begin();       // from how the nodes stood before the first clip
    void BeginLayer();  // what follows is mixed over what there is so far
    void Add(Node& root, const AnimationClip& clip, float time, float weight);
    void Apply() const;

    void Restore() const;  // puts the nodes back to how they stood before the first clip

private:
    struct Channel {
        QString path;
        AnimationClip::Property property;
        Ref<Node> node;
        QVector3D rest;
        QVector3D below;  // without the current layer
        QVector3D value;
        bool moved = false;
    };
    Channel& ChannelOf(Node& root, const AnimationClip::Track& track);

    std::vector<Channel> m_Channels;
};
