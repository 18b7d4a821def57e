#include "levels/protocol/ColorModeParse.h"

#include "engine/data/Log.h"
#include "programming/protocol/ValueParsers.h"

#include <map>

ColorMode ColorModeParse(const QString& value) {
    static const std::map<QString, ColorMode> names = {{"None", ColorMode::None},
                                                       {"RedColor", ColorMode::RedColor},
                                                       {"OrangeColor", ColorMode::OrangeColor},
                                                       {"YellowColor", ColorMode::YellowColor},
                                                       {"GreenColor", ColorMode::GreenColor},
                                                       {"CyanColor", ColorMode::CyanColor},
                                                       {"BlueColor", ColorMode::BlueColor},
                                                       {"PurpleColor", ColorMode::PurpleColor}};
    const auto name = names.find(value);
    if (name == names.end()) throw ValueError(value);
    return name->second;
}

ColorMode ColorModeOrNone(const QString& value) {
    if (value.isEmpty()) return ColorMode::None;
    try {
        return ColorModeParse(value);
    } catch (const ValueError& error) {
        Log::Error(QString("No colour: ") + error.what());
        return ColorMode::None;
    }
}
