#pragma once
#include <QRandomGenerator>

// What a difficulty of the balloon game asks for.
struct BalloonLevel {
    struct Tenths {  // drawn evenly, both ends included
        int from, to;
        float Draw(QRandomGenerator& random) const { return float(random.bounded(from, to + 1)) * 0.1f; }
    };
    int runSeconds;
    int totalTarget;      // points of all three colors
    float firstInterval;  // seconds until the first balloon
    Tenths interval;      // … and until each one after it
    Tenths speed;         // at which a balloon rises
    float addedSpeed;     // of every new balloon, after each SecondsOfAPace

    static constexpr float SecondsOfAPace = 30;

    // 1 to 3; any other number is as hard as 3.
    static const BalloonLevel& Find(int difficulty) {
        static constexpr BalloonLevel Levels[] = {{120, 160, 1.5f, {8, 20}, {8, 10}, 0.1f},
                                                  {120, 320, 1.1f, {5, 15}, {12, 14}, 0.11f},
                                                  {180, 550, 0.8f, {3, 10}, {16, 19}, 0.12f}};
        return Levels[difficulty == 1 || difficulty == 2 ? difficulty - 1 : 2];
    }
};
