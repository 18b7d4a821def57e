#pragma once
#include "engine/data/JsonRecord.h"

#include <QEasingCurve>
#include <QVector3D>
#include <vector>

// How the nodes below an animated one move in the course of some seconds.
struct AnimationClip {
    enum class Property { Position, Rotation, Scale };  // local ones; rotations are Euler angles in degrees
    struct Key {
        float time;
        QVector3D value;
    };
    struct Track {
        QString path;  // of the child that moves; empty for the animated node itself
        Property property = Property::Position;
        QEasingCurve ease;  // from each key to the next
        std::vector<Key> keys;

        QVector3D ValueAt(float time) const;
    };

    bool loops = false;
    std::vector<Track> tracks;

    float Length() const;

    // A key is written as its time and three values:
    // { "loops": true, "tracks": [{ "node": "Arm", "rotation": [[0, 0, 0, 0], [2, 0, 90, 0]], "ease": "InOutSine" }] }
    static AnimationClip FromJson(const OrderedJson& json);
};
