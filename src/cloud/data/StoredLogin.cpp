#include "cloud/data/StoredLogin.h"

#include "engine/data/Settings.h"

static const QString None = "NullValue";
static constexpr qint64 LoginMilliseconds = 31ll * 24 * 60 * 60 * 1000;

static QString Read(const Settings& setting, const QString& name) {
    const QString value = setting.GetString(name);
    return value == None ? QString() : value;
}

void StoredLogin::Save(Settings& setting, const QString& account, const QString& sessid, const QDateTime& now) {
    setting.SetString("UserId", None);
    setting.SetString("PhoneNumber", account);
    setting.SetString("LoginSessid", sessid);
    setting.SetString("LoginDateTime", now.toString(Qt::ISODate));
}

void StoredLogin::SaveUser(Settings& setting, const QString& uid) {
    setting.SetString("UserId", uid.isEmpty() ? None : uid);
}

void StoredLogin::Forget(Settings& setting) {
    for (const char* name : {"LoginSessid", "LoginDateTime", "UserId"}) setting.SetString(name, None);
}

bool StoredLogin::IsValid(const Settings& setting, const QDateTime& now) {
    if (Account(setting).isEmpty() || Sessid(setting).isEmpty() || UserId(setting).isEmpty()) return false;
    const QDateTime login = QDateTime::fromString(setting.GetString("LoginDateTime"), Qt::ISODate);
    return login.isValid() && login.msecsTo(now) < LoginMilliseconds;
}

QString StoredLogin::Account(const Settings& setting) { return Read(setting, "PhoneNumber"); }
QString StoredLogin::Sessid(const Settings& setting) { return Read(setting, "LoginSessid"); }
QString StoredLogin::UserId(const Settings& setting) { return Read(setting, "UserId"); }
