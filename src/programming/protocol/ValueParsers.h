#pragma once
#include "programming/protocol/ProgrammingTypes.h"

#include <QColor>
#include <QVector3D>
#include <stdexcept>

// A text that a block needs can't be read: the block isn't run.
struct ValueError : std::runtime_error {
    explicit ValueError(const QString& text) : runtime_error("can't read \"" + text.toStdString() + '"') {}
};

// Turn the texts of page messages into values. An empty text gives the first of them.
Direction DirectionParse(const QString& value);              // Forward
LightEffectMode LightEffectModeParse(const QString& value);  // Bln
Space SpaceParse(const QString& value);                      // World

QVector3D VectorParse(const QString& value);  // three centimetres as metres; zeros when they aren't three
QColor ColorParse(const QString& value);      // three bytes; white when they aren't three

// The digits behind the point, at most so many: 2.5 gives 5.
qint16 DecimalPartToShort(float value, int digits);
