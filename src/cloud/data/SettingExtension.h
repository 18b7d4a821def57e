#pragma once
#include "engine/data/Settings.h"

#include <concepts>

// Whole numbers of any width in the settings, kept as decimal texts. One that is missing, no number, or too large for
// its type reads as the default.
//
//     SettingExtension::Get<quint8>(setting, "CertifySetting");
namespace SettingExtension {

template <std::integral Number>
Number Get(const Settings& setting, const QString& name, Number defaultValue = 0) {
    using Widest = std::conditional_t<std::is_signed_v<Number>, qint64, quint64>;
    bool isNumber = false;
    const QString text = setting.GetString(name);
    const Widest number =
        std::is_signed_v<Number> ? Widest(text.toLongLong(&isNumber)) : Widest(text.toULongLong(&isNumber));
    return isNumber && std::in_range<Number>(number) ? Number(number) : defaultValue;
}

template <std::integral Number>
void Set(Settings& setting, const QString& name, Number value) {
    setting.SetString(name, QString::number(value));
}

}  // namespace SettingExtension
