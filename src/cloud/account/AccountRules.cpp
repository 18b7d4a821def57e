#include "cloud/account/AccountRules.h"

#include "base/GameEntry.h"
#include "base/localization/Text.h"
#include "base/utility/RegexUtility.h"

static constexpr int ShortestPassword = 6;

static QString TextUnless(bool isRight, const QString& key) { return isRight ? QString() : Text(key); }

QString AccountRules::AccountFault(const QString& account) {
    return TextUnless(RegexUtility::ValidPhoneNumber(account) || RegexUtility::ValidEmail(account), "10018");
}

QString AccountRules::PasswordFault(const QString& password) {
    return TextUnless(password.size() >= ShortestPassword, "10031");
}
