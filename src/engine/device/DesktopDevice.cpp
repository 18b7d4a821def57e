#include "engine/device/DesktopDevice.h"

#ifndef Q_OS_IOS  // it has no QProcess
#include "engine/device/ComputerHardware.h"
#include "engine/device/FileDialogProgram.h"
#include "engine/device/QuickFileDialog.h"

#include <QDesktopServices>
#include <QDir>
#include <QGuiApplication>
#include <QProcess>
#include <QUrl>
#include <QWindow>

DesktopDevice::DesktopDevice() {
#if defined(Q_OS_WIN)
    m_Info.kind = DeviceKind::Windows;
#elif defined(Q_OS_MACOS)
    m_Info.kind = DeviceKind::MacOS;
#else
    m_Info.kind = DeviceKind::Linux;
#endif
    const ComputerHardware hardware = ReadComputerHardware();
    m_Info.memoryMegabytes = hardware.memoryMegabytes;
    m_Info.graphicsVendor = hardware.graphicsVendor;
    m_Info.graphicsMemoryMegabytes = hardware.graphicsMemoryMegabytes;
}

bool DesktopDevice::OpenFolder(const QString& path) {
    return QDir().mkpath(path) && QDesktopServices::openUrl(QUrl::fromLocalFile(path));
}

bool DesktopDevice::OpenWiFiSettings() {
    if (Info().kind == DeviceKind::Windows) return OpenUrl("ms-settings:network-wifi");
    if (Info().kind == DeviceKind::MacOS) return OpenUrl("x-apple.systempreferences:com.apple.preference.network");

    const QString desktop = qEnvironmentVariable("XDG_CURRENT_DESKTOP");
    if (desktop.contains("GNOME") && QProcess::startDetached("gnome-control-center", {"wifi"})) return true;
    if (desktop.contains("KDE") && QProcess::startDetached("systemsettings", {"kcm_networkmanagement"})) return true;
    return QProcess::startDetached("nm-connection-editor", {});
}

bool DesktopDevice::InstallPackage(const QString& path) {
    if (Info().kind != DeviceKind::Windows) return QDesktopServices::openUrl(QUrl::fromLocalFile(path));
    if (!QProcess::startDetached(path, {})) return false;
    Quit();  // an installer can't replace a program that runs
    return true;
}

bool DesktopDevice::GoToBackground() {
    for (QWindow* window : QGuiApplication::topLevelWindows()) {
        if (window->isVisible()) window->showMinimized();
    }
    return true;
}

bool DesktopDevice::Pick(const PickRequest& request, std::function<void(QStringList paths)> done) {
    return RunFileDialog(request, done) || OpenQuickFileDialog(request, std::move(done));
}
#endif
