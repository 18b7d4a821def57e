#pragma once
#include <QString>

// Shows the user a short notice that goes by itself. `key` is that of its text.
void ShowTip(const QString& key, float seconds = 2.5f);
