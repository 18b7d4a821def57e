#include "cloud/data/StoredLogin.h"

#include "engine/data/Settings.h"

static const QString None = "NullValue";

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

QString StoredLogin::Sessid(const Settings& setting) { return Read(setting, "LoginSessid"); }
QString StoredLogin::UserId(const Settings& setting) { return Read(setting, "UserId"); }
