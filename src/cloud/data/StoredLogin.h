#pragma once
#include <QDateTime>

class Settings;

// The login that the application remembers for a month, in its settings. "NullValue" stands for none.
namespace StoredLogin {

// Which server knows the account. It stays when the language changes, unless that happens where users log in.
inline const QString IsOnMainland = "LoginIsOnMainland";

// Call it as soon as the cloud has let the user in. Whose session it is only their profile tells: until that has come,
// the session counts as nobody's, so that it never gets mixed up with the user before.
void Save(Settings& setting, const QString& account, const QString& sessid, const QDateTime& now);
void SaveUser(Settings& setting, const QString& uid);  // empty: a visitor

void Forget(Settings& setting);  // but not the account, which the next login begins with

bool IsValid(const Settings& setting, const QDateTime& now);
QString Account(const Settings& setting);  // empty: none; the others alike
QString Sessid(const Settings& setting);
QString UserId(const Settings& setting);

}  // namespace StoredLogin
