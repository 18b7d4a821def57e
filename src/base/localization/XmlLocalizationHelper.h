#pragma once
#include <QByteArray>

class Localization;

// Reads dictionary files. One file may hold several languages:
//
//     <Dictionaries>
//         <Dictionary Language="English">
//             <String Key="90002" Value="OK" />
namespace XmlLocalizationHelper {
// Adds the texts of the current language; false, after a log line, when the file is faulty or repeats a key.
bool ParseData(Localization& localization, const QByteArray& dictionary);
}  // namespace XmlLocalizationHelper
