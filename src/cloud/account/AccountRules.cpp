#include "cloud/account/AccountRules.h"

#include "engine/data/Localization.h"
#include "shell/GameEntry.h"
#include "shell/utility/RegexUtility.h"

static constexpr int ShortestPassword = 6;

static QString TextUnless(bool isRight, const QString& key) {
    return isRight ? QString() : GameEntry::Localization().GetString(key);
}

QString AccountRules::AccountFault(const QString& account) {
    return TextUnless(RegexUtility::ValidPhoneNumber(account) || RegexUtility::ValidEmail(account), "10018");
}

QString AccountRules::PasswordFault(const QString& password) {
    return TextUnless(password.size() >= ShortestPassword, "10031");
}
