#pragma once
#include <functional>
#include <memory>
#include <optional>
#include <QHostAddress>
#include <QPointF>
#include <QRectF>
#include <QSizeF>
#include <QString>
#include <QStringList>
#include <vector>

enum class DeviceKind { Android, IPhone, Windows, MacOS, Linux };

struct NetworkInterface {
    QString name;
    QHostAddress address;  // IPv4
    QHostAddress broadcast;
    QHostAddress netmask;
    bool isWireless = false;
};

struct DeviceInfo {
    DeviceKind kind = DeviceKind::Linux;
    QString model;
    int processorCount = 1;
    int memoryMegabytes = 0;
    QString graphicsVendor;  // "Intel", "AMD", "NVIDIA"; empty when unknown
    int graphicsMemoryMegabytes = 0;
    QString systemLanguage;  // named as in Language
};

// What the user is asked to pick.
struct PickRequest {
    enum class Kind { File, Files, Folder };
    Kind kind = Kind::File;
    QString title;
    QString filter = {};  // "*.jpg *.png"; empty: every file
    QString folder = {};  // where the dialog starts; empty: wherever the system likes
};

// Everything that differs between Android, iOS, Windows and Linux, behind one interface. Screens and logic ask here and
// never look at the platform themselves.
class Device {
public:
    virtual ~Device() = default;
    static Device& Current();
    static void SetCurrent(std::unique_ptr<Device> device);  // none: the real one again

    virtual const DeviceInfo& Info() const = 0;
    bool IsMobile() const { return Info().kind == DeviceKind::Android || Info().kind == DeviceKind::IPhone; }
    bool IsDesktop() const { return !IsMobile(); }

    virtual QSizeF ScreenSize() const = 0;                                // of the display, pixels
    virtual QRectF SafeArea() const = 0;                                  // pixels, origin lower left
    virtual float ScreenDpi() const = 0;                                  // 0 when unknown
    virtual std::vector<NetworkInterface> NetworkInterfaces() const = 0;  // those that are up, without loopback
    virtual bool IsCarrierNetwork() const = 0;
    virtual QString DataFolder() const = 0;         // persistent, of this user
    virtual QString SharedMediaFolder() const = 0;  // where the gallery looks for media; empty: it sees the data folder

    // Services. Those that this device lacks answer false.
    virtual bool OpenUrl(const QString& url) = 0;
    virtual bool OpenFolder(const QString& path) = 0;  // creates it when missing
    virtual bool OpenWiFiSettings() = 0;
    virtual bool Vibrate(int milliseconds) = 0;
    virtual bool AnnounceMedia(const QString& path) = 0;  // shows a new picture or film in the device's gallery
    virtual bool InstallPackage(const QString& path) = 0;
    virtual bool GoToBackground() = 0;
    virtual void Quit() = 0;
    virtual bool HoldMulticastLock(bool hold) = 0;  // some phones drop datagrams to everybody unless it is held
    virtual bool SetCompass(bool on) = 0;
    virtual std::optional<float> CompassHeading() const = 0;  // of the screen's upper edge, degrees from north
    virtual void RequestLocation(std::function<void(std::optional<QPointF> longitudeLatitude)> done) = 0;

    // Asks the user. `done` comes once, on the main thread; with nothing when the user cancels or, before a false is
    // returned, when this device has no such dialog. A new question may take the place of one that is still open, which
    // then gets no answer.
    virtual bool Pick(const PickRequest& request, std::function<void(QStringList paths)> done) = 0;
    bool PickFile(const QString& title, const QString& filter, std::function<void(QString path)> done);
    bool PickFolder(const QString& title, std::function<void(QString path)> done);
};
