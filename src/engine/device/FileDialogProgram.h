#pragma once
#include "engine/device/Device.h"

// Asks the user with the file dialog of a Linux desktop: zenity on GNOME and its kin, kdialog on KDE. False, without an
// answer, when neither is installed.
bool RunFileDialog(const PickRequest& request, std::function<void(QStringList paths)> done);
