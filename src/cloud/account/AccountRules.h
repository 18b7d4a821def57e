#pragma once
#include <QString>

// What is wrong with something typed, as a text for the user; none when the cloud takes it.
namespace AccountRules {

QString AccountFault(const QString& account);  // a phone number or an e-mail address is right
QString PasswordFault(const QString& password);

}  // namespace AccountRules
