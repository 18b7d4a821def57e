#pragma once
#include <functional>
#include <QString>

// Does something only once the user has confirmed it. Title and message are keys of the dictionary.
void AskFirst(const QString& title, const QString& message, std::function<void()> onConfirm);
