#pragma once
#include "engine/data/Settings.h"

struct SoftwareInfo;

// The installer of the application that the cloud offers.
namespace SoftwareOffer {

// The MD5 of the installer that was offered last, in hexadecimal digits.
inline constexpr SettingKey<const char*> LocalPackageMD5Info{"LocalPackageMD5Info", "NullValue"};

// Whether it is to be offered to the user. Once it isn't, the cloud needn't be asked again in this run. An installer
// that was downloaded before goes.
bool IsNeeded(const SoftwareInfo& package);

// Whether the name that the cloud gives an installer may become that of a file beside the application's own.
bool IsInstallerName(const QString& name);

}  // namespace SoftwareOffer
