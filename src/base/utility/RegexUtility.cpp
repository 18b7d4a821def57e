#include "base/utility/RegexUtility.h"

#include <QRegularExpression>

// The patterns are anchored: $ alone would let a line break through.
static bool Matches(const QString& value, const char* pattern) {
    const QRegularExpression expression(QRegularExpression::anchoredPattern(QString::fromUtf8(pattern)));
    return expression.match(value).hasMatch();
}

bool RegexUtility::ValidPhoneNumber(const QString& value) {
    return Matches(value, R"(1[3-9][0-9]{9}|(6|8|9)[0-9]{7}|(5|6|9)[0-9]{7}|09[0-9]{8}|\+[0-9]{1,3}[0-9]{7,14})");
}

bool RegexUtility::ValidEmail(const QString& value) {
    return Matches(value, R"([a-zA-Z0-9_-]+@[a-zA-Z0-9_-]+(\.[a-zA-Z0-9_-]+)+)") ||
           Matches(value, R"([a-zA-Z0-9._%+-]+@[a-zA-Z0-9.-]+\.[a-zA-Z]{2,})");
}

bool RegexUtility::ValidIdentityCardNumber(const QString& value) {
    return Matches(value, "[0-9]{17}[0-9Xx]|[0-9]{15}");
}
bool RegexUtility::ValidUrl(const QString& value) { return Matches(value, "(http|https)://[a-zA-Z0-9./?%&=]+"); }

bool RegexUtility::ValidIPAddress(const QString& value) {
    return Matches(value, R"(((25[0-5]|2[0-4][0-9]|[01]?[0-9][0-9]?)\.){3}(25[0-5]|2[0-4][0-9]|[01]?[0-9][0-9]?))");
}

bool RegexUtility::ValidDateFormat(const QString& value) { return Matches(value, "[0-9]{4}-[0-9]{1,2}-[0-9]{1,2}"); }
bool RegexUtility::ValidPostalCode(const QString& value) { return Matches(value, "[1-9][0-9]{5}"); }
bool RegexUtility::ValidChineseCharacters(const QString& value) { return Matches(value, "[\u4e00-\u9fa5]+"); }
bool RegexUtility::ValidEnglishCharacters(const QString& value) { return Matches(value, "[a-zA-Z]+"); }
bool RegexUtility::ValidNumber(const QString& value) { return Matches(value, "[0-9]+"); }
bool RegexUtility::ValidWiFiName(const QString& wifiName) { return Matches(wifiName, R"([a-zA-Z0-9\-.]+)"); }
bool RegexUtility::ValidDanceStepFile(const QString& fileName) { return Matches(fileName, R"(dancestep[0-9]+\.dac)"); }

static const QRegularExpression& Digits() {
    static const QRegularExpression digits("[0-9]+");
    return digits;
}

quint32 RegexUtility::GetUintValue(const QString& value) {
    bool fits = false;
    const quint32 number = Digits().match(value).captured().toUInt(&fits);
    return fits ? number : NoUintValue;
}

static int ToInt(const QString& digits) {
    bool fits = false;
    const int number = digits.toInt(&fits);
    return fits ? number : -1;
}

int RegexUtility::GetIntValue(const QString& value) { return ToInt(Digits().match(value).captured()); }

std::vector<int> RegexUtility::GetMultiIntValue(const QString& value) {
    std::vector<int> numbers;
    for (const auto& match : Digits().globalMatch(value)) numbers.push_back(ToInt(match.captured()));
    return numbers;
}
