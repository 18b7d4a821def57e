#include "engine/device/Device.h"

#include "engine/device/AndroidDevice.h"
#include "engine/device/AppleMobileDevice.h"
#include "engine/device/DesktopDevice.h"

#include <atomic>

namespace {
#if defined(Q_OS_ANDROID)
using RealDevice = AndroidDevice;
#elif defined(Q_OS_IOS)
using RealDevice = AppleMobileDevice;
#else
using RealDevice = DesktopDevice;
#endif

struct Devices {
    std::unique_ptr<Device> owned = std::make_unique<RealDevice>();
    std::unique_ptr<Device> before;  // stays until the next change: other threads may be asking it
    std::atomic<Device*> current = owned.get();
};

Devices& AllDevices() {
    static Devices devices;
    return devices;
}
}  // namespace

Device& Device::Current() { return *AllDevices().current; }

void Device::SetCurrent(std::unique_ptr<Device> device) {
    Devices& devices = AllDevices();
    devices.before = std::move(devices.owned);
    devices.owned = device ? std::move(device) : std::make_unique<RealDevice>();
    devices.current = devices.owned.get();
}

bool Device::PickFile(const QString& title, const QString& filter, std::function<void(QString path)> done) {
    return Pick({PickRequest::Kind::File, title, filter},
                [done = std::move(done)](const QStringList& paths) { done(paths.value(0)); });
}

bool Device::PickFolder(const QString& title, std::function<void(QString path)> done) {
    return Pick({PickRequest::Kind::Folder, title},
                [done = std::move(done)](const QStringList& paths) { done(paths.value(0)); });
}
