#pragma once
#include <QString>

// Numbers in tables, show files, messages and input fields read the same whatever the device's language.
namespace ParseUtility {
float ParseFloat(const QString& value);  // "(1,234.5)" is -1234.5; throws std::invalid_argument for what is no number
float TryParseFloat(const QString& value, float defaultResult = 0);
}  // namespace ParseUtility
