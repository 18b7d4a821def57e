#include "cloud/http/ClientDescription.h"

#include "engine/data/Localization.h"
#include "engine/device/Device.h"

static int LanguageCode(Language language) {
    switch (language) {
        case Language::English:
            return 2;
        case Language::Japanese:
            return 3;
        case Language::Korean:
            return 4;
        case Language::ChineseTraditional:
            return 5;
        case Language::Russian:
            return 10;
        default:
            return 1;
    }
}

static int PlatformCode(DeviceKind kind) {
    switch (kind) {
        case DeviceKind::Windows:
            return 5;
        case DeviceKind::IPhone:
            return 1;
        default:
            return 2;
    }
}

QString ClientDescription::GetVParameter(const DeviceInfo& device, Language language, const QString& applicationVersion,
                                         QString operatingSystem) {
    QString model = device.model;
    return Format("{0}-{1}-{2}-{3}-{4}-{5}-{6}-{7}", PlatformCode(device.kind), LanguageCode(language),
                  applicationVersion, 1, 15, operatingSystem.remove('-'), model.remove('-'), 5);
}

QString ClientDescription::UpObject(const DeviceInfo& device) {
    const bool isApple = device.kind == DeviceKind::IPhone || device.kind == DeviceKind::MacOS;
    return isApple ? "1" : "0";
}

QString ClientDescription::FileSourcePlatform(const DeviceInfo& device) {
    switch (device.kind) {
        case DeviceKind::Windows:
            return "0";
        case DeviceKind::Android:
            return "1";
        case DeviceKind::IPhone:
            return "2";
        default:
            return "4";
    }
}
