#pragma once
#include "base/sound/SoundExtension.h"

// What the tiles of a level sound like: rows of the table "Sound".
namespace LevelSounds {
constexpr int Shot = 10002;
constexpr int Collected = 10004;
constexpr int Grown = 10005;
constexpr int Wind = 10006;
constexpr int Teleport = 10007;
constexpr int Rune = 10008;
constexpr int Door = 10009;
constexpr int Unlocked = 10010;
constexpr int Broken = 10011;
constexpr int Blast = 10012;
constexpr int FirstStar = 10021;  // the others follow
constexpr int Hit = 20001;
}  // namespace LevelSounds
