#include "engine/device/AppleMobileDevice.h"

#ifdef Q_OS_IOS
#include <sys/sysctl.h>
#include <array>

AppleMobileDevice::AppleMobileDevice() {
    m_Info.kind = DeviceKind::IPhone;

    std::array<char, 64> model{};  // "iPhone15,2", "iPad13,4"
    size_t size = model.size() - 1;
    sysctlbyname("hw.machine", model.data(), &size, nullptr, 0);
    m_Info.model = QString::fromLatin1(model.data());

    uint64_t bytes = 0;
    size = sizeof(bytes);
    sysctlbyname("hw.memsize", &bytes, &size, nullptr, 0);
    m_Info.memoryMegabytes = int(bytes >> 20);
    m_Info.graphicsVendor = "Apple";
    m_Info.graphicsMemoryMegabytes = m_Info.memoryMegabytes / 2;  // shared
}
#endif
