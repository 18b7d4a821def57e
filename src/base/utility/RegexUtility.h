#pragma once
#include <QString>
#include <vector>

// Checks what users and files write, and takes numbers out of it.
namespace RegexUtility {
bool ValidPhoneNumber(const QString& value);
bool ValidEmail(const QString& value);
bool ValidIdentityCardNumber(const QString& value);
bool ValidUrl(const QString& value);
bool ValidIPAddress(const QString& value);
bool ValidDateFormat(const QString& value);
bool ValidPostalCode(const QString& value);
bool ValidChineseCharacters(const QString& value);
bool ValidEnglishCharacters(const QString& value);
bool ValidNumber(const QString& value);
bool ValidWiFiName(const QString& wifiName);
bool ValidDanceStepFile(const QString& fileName);  // dancestep0.dac

constexpr quint32 NoUintValue = 4294967295;

quint32 GetUintValue(const QString& value);               // the first number; NoUintValue when there is none that fits
int GetIntValue(const QString& value);                    // the same with -1
std::vector<int> GetMultiIntValue(const QString& value);  // every number; "V1.2.10" gives 1, 2, 10
}  // namespace RegexUtility
