#pragma once
#include <array>

// What a difficulty of the dodge game asks for.
struct DodgeLevel {
    std::array<int, 3> targets;  // collected stars for one, two and three stars
    float speed;                 // of the track at the start of a run
    const char* logLine;

    static constexpr int RunSeconds = 120;
    static constexpr float AddedSpeed = 0.2f;  // after each third of a run

    // 1 to 3; none for any other number.
    static const DodgeLevel* Find(int level) {
        static constexpr DodgeLevel Levels[] = {
            {{10, 20, 30}, 0.4f, "简单模式"}, {{15, 25, 35}, 0.6f, "困难模式"}, {{20, 40, 60}, 0.8f, "大师模式"}};
        return level >= 1 && level <= 3 ? &Levels[level - 1] : nullptr;
    }

    float Speed(int remainSeconds) const {
        const int steps = (remainSeconds <= RunSeconds * 2 / 3) + (remainSeconds <= RunSeconds / 3);
        return speed + float(steps) * AddedSpeed;
    }
    // Seconds between two rows of the track.
    float IntervalTime(int remainSeconds) const {
        constexpr float frameDistance = 4.3f;  // between two rows, in degrees of the drum
        return frameDistance / (Speed(remainSeconds) * 10);
    }
    int Stars(int collected) const {
        int stars = 0;
        for (const int target : targets) stars += collected >= target;
        return stars;
    }
};
