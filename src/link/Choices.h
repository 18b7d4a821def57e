#pragma once
#include "engine/data/Settings.h"

// What the user chooses in the settings, each with what holds until then.
namespace Choice {
// How the drone flies and what it shows.
inline constexpr SettingKey<int> DroneMoveSpeed{"DroneMoveSpeed", 2};  // 1 to 3
inline constexpr SettingKey<int> LandingSpeedMode{"LandingSpeedMode", 0};
inline constexpr SettingKey<int> Sensitivity{"Sensitivity", 2};        // 1 to 3
inline constexpr SettingKey<int> LightIntensity{"LightIntensity", 2};  // 0 (off) to 3
inline constexpr SettingKey<bool> AutoAvoidance{"AutoAvoidance", false};
inline constexpr SettingKey<bool> DroneLaser{"DroneLaser", false};
inline constexpr SettingKey<bool> AutoLand{"AutoLand", true};  // when the battery is low
inline constexpr SettingKey<int> LowPower{"LowPower", 5};      // percent
inline constexpr SettingKey<bool> WiFiBroadcastOn{"WiFiBroadcastOn", true};
inline constexpr SettingKey<bool> LowSendingPower{"DBM", true};

// Sticks and aim.
inline constexpr SettingKey<bool> DynamicStick{"DynamicStick", true};  // it comes to the finger
inline constexpr SettingKey<bool> JapaneseHand{"DroneControlMode", false};
inline constexpr SettingKey<bool> UseMouse{"ControlDevice", true};
inline constexpr SettingKey<bool> ShowCross{"ShowCross", true};
inline constexpr SettingKey<bool> CircleCross{"DroneCrossType", true};
inline constexpr SettingKey<int> CrossX{"CrossImageRectX", 0};  // how far from the middle it was moved
inline constexpr SettingKey<int> CrossY{"CrossImageRectY", 0};
inline constexpr SettingKey<bool> ShowHpVolume{"ShowHpVolume", true};
inline constexpr SettingKey<bool> Vibrate{"Vibrate", false};

// Pictures.
inline constexpr SettingKey<bool> LowResolution{"VideoResolution", true};
inline constexpr SettingKey<bool> LowFrequency{"SplashFrequency", true};  // of the lamps that make the picture flicker
inline constexpr SettingKey<int> Quality{"QualitySetting", 0};
inline constexpr SettingKey<bool> ShutterSound{"ShutterSetting", false};
inline constexpr SettingKey<bool> ScreenMatch{"ScreenMatch", false};
inline constexpr SettingKey<bool> LockScreen{"LockScreen", false};

inline constexpr SettingKey<bool> DeveloperMode{"DeveloperMode", false};
inline constexpr SettingKey<bool> VisitorLogin{"VisitorLogin", false};
}  // namespace Choice
