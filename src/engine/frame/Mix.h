#pragma once
#include <algorithm>
#include <QColor>
#include <QQuaternion>
#include <QVector3D>
#include <type_traits>

// The value at a part of the way between two others; more than 1 goes beyond the second.
template <class T>
T Mix(const T& from, const T& to, double part) {
    static_assert(!std::is_integral_v<T>, "Whole numbers have nothing between them: write 0.f or 0.0.");
    return T(from * (1 - part) + to * part);
}

inline QColor Mix(const QColor& from, const QColor& to, double part) {
    const auto mix = [&](float a, float b) { return float(a * (1 - part) + b * part); };
    return QColor::fromRgbF(mix(from.redF(), to.redF()), mix(from.greenF(), to.greenF()), mix(from.blueF(), to.blueF()),
                            std::clamp(mix(from.alphaF(), to.alphaF()), 0.f, 1.f));
}

inline QQuaternion Mix(const QQuaternion& from, const QQuaternion& to, double part) {
    return QQuaternion::slerp(from, to, float(part));
}

// The same, and exactly the ends at 0 and 1.
template <class T>
T Between(const T& from, const T& to, double part) {
    return part == 0 ? from : part == 1 ? to : Mix(from, to, part);
}
