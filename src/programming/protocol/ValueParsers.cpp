#include "programming/protocol/ValueParsers.h"

#include "engine/data/ParseUtility.h"
#include "engine/data/TextFormat.h"

#include <array>
#include <cmath>
#include <map>
#include <optional>
#include <QStringList>

// By name, or by the number of the value.
template <class Enumeration>
static Enumeration Parse(const std::map<QString, Enumeration>& names, const QString& value) {
    const auto name = names.find(value);
    if (name != names.end()) return name->second;
    bool isNumber = false;
    const int number = value.toInt(&isNumber);
    if (!isNumber) throw ValueError(value);
    return Enumeration(number);
}

Direction DirectionParse(const QString& value) {
    static const std::map<QString, Direction> names = {{{}, Direction::Forward},    {"Forward", Direction::Forward},
                                                       {"Back", Direction::Back},   {"Left", Direction::Left},
                                                       {"Right", Direction::Right}, {"Up", Direction::Up},
                                                       {"Down", Direction::Down}};
    return Parse(names, value);
}

LightEffectMode LightEffectModeParse(const QString& value) {
    static const std::map<QString, LightEffectMode> names = {{{}, LightEffectMode::Bln},
                                                             {"Bln", LightEffectMode::Bln},
                                                             {"LightOff", LightEffectMode::LightOff},
                                                             {"LightOn", LightEffectMode::LightOn},
                                                             {"Colorful", LightEffectMode::Colorful},
                                                             {"Flicker", LightEffectMode::Flicker}};
    return Parse(names, value);
}

Space SpaceParse(const QString& value) {
    static const std::map<QString, Space> names = {{{}, Space::World}, {"World", Space::World}, {"Self", Space::Self}};
    return Parse(names, value);
}

static std::optional<std::array<float, 3>> ParseThree(const QString& value) {
    const QStringList parts = value.split(',');
    if (parts.size() != 3) return {};
    std::array<float, 3> numbers;
    for (int i = 0; i < 3; ++i) {
        try {
            numbers[i] = ParseUtility::ParseFloat(parts[i]);
        } catch (const std::invalid_argument&) {
            throw ValueError(value);
        }
    }
    return numbers;
}

QVector3D VectorParse(const QString& value) {
    const auto numbers = ParseThree(value);
    return numbers ? QVector3D((*numbers)[0], (*numbers)[1], (*numbers)[2]) / 100 : QVector3D();
}

QColor ColorParse(const QString& value) {
    const auto bytes = ParseThree(value);
    if (!bytes) return Qt::white;
    const auto part = [&](int i) { return std::clamp((*bytes)[i] / 255, 0.f, 1.f); };
    return QColor::fromRgbF(part(0), part(1), part(2));
}

qint16 DecimalPartToShort(float value, int digits) {
    const QString text = Format("{0}", value);
    const qsizetype point = text.indexOf('.');
    if (point < 0) return 0;
    const qint64 number = text.mid(point + 1, digits).toLongLong();
    return qint16(number > 9999 ? number / 10 : number);
}
