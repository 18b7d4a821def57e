#include "engine/device/QtDevice.h"

#include <QCoreApplication>
#include <QDesktopServices>
#include <QGuiApplication>
#include <QLocale>
#include <QNetworkInterface>
#include <QScreen>
#include <QStandardPaths>
#include <QSysInfo>
#include <QThread>
#include <QUrl>

static QString SystemLanguage() {
    const QLocale locale(QLocale::system().uiLanguages().value(0));
    if (locale.language() == QLocale::Chinese) {
        return locale.script() == QLocale::TraditionalHanScript ? "ChineseTraditional" : "ChineseSimplified";
    }
    return locale.language() == QLocale::C ? "English" : QLocale::languageToString(locale.language());
}

QtDevice::QtDevice() {
    m_Info.model = QSysInfo::prettyProductName();
    m_Info.processorCount = QThread::idealThreadCount();
    m_Info.systemLanguage = SystemLanguage();
}

QSizeF QtDevice::ScreenSize() const {
    const QScreen* screen = QGuiApplication::primaryScreen();
    return screen ? QSizeF(screen->size()) * screen->devicePixelRatio() : QSizeF();
}

float QtDevice::ScreenDpi() const {
    const QScreen* screen = QGuiApplication::primaryScreen();
    return screen ? screen->physicalDotsPerInch() * screen->devicePixelRatio() : 0;
}

std::vector<NetworkInterface> QtDevice::NetworkInterfaces() const {
    std::vector<NetworkInterface> found;
    for (const QNetworkInterface& interface : QNetworkInterface::allInterfaces()) {
        const auto flags = interface.flags();
        if (!flags.testFlag(QNetworkInterface::IsRunning) || flags.testFlag(QNetworkInterface::IsLoopBack)) continue;
        // Android doesn't tell which one is the Wi-Fi, and a phone may have mobile data, too.
        const bool isWireless = interface.type() == QNetworkInterface::Wifi || interface.name().startsWith("wlan");
        for (const QNetworkAddressEntry& entry : interface.addressEntries()) {
            if (entry.ip().protocol() != QAbstractSocket::IPv4Protocol) continue;
            found.push_back({interface.name(), entry.ip(), entry.broadcast(), entry.netmask(), isWireless});
        }
    }
    return found;
}

QString QtDevice::DataFolder() const { return QStandardPaths::writableLocation(QStandardPaths::AppDataLocation); }

bool QtDevice::OpenUrl(const QString& url) { return QDesktopServices::openUrl(QUrl(url)); }

void QtDevice::Quit() { QCoreApplication::quit(); }
