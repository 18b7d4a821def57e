#include "engine/device/Device.h"

#include "engine/device/AndroidDevice.h"
#include "engine/device/AppleMobileDevice.h"
#include "engine/device/DesktopDevice.h"

namespace {
#if defined(Q_OS_ANDROID)
using RealDevice = AndroidDevice;
#elif defined(Q_OS_IOS)
using RealDevice = AppleMobileDevice;
#else
using RealDevice = DesktopDevice;
#endif

std::unique_ptr<Device>& CurrentDevice() {
    static std::unique_ptr<Device> device = std::make_unique<RealDevice>();
    return device;
}
}  // namespace

Device& Device::Current() { return *CurrentDevice(); }

void Device::SetCurrent(std::unique_ptr<Device> device) {
    CurrentDevice() = device ? std::move(device) : std::make_unique<RealDevice>();
}

bool Device::PickFile(const QString& title, const QString& filter, std::function<void(QString path)> done) {
    return Pick({PickRequest::Kind::File, title, filter},
                [done = std::move(done)](const QStringList& paths) { done(paths.value(0)); });
}

bool Device::PickFolder(const QString& title, std::function<void(QString path)> done) {
    return Pick({PickRequest::Kind::Folder, title},
                [done = std::move(done)](const QStringList& paths) { done(paths.value(0)); });
}
