#include "engine/device/ComputerHardware.h"

#include <QDir>
#include <QFile>
#include <QRegularExpression>

static QString ReadText(const QString& path) {
    QFile file(path);
    return file.open(QIODevice::ReadOnly) ? QString::fromLatin1(file.readAll()).trimmed() : QString();
}

static QString VendorName(const QString& pciId) {
    if (pciId == "0x8086") return "Intel";
    if (pciId == "0x1002") return "AMD";
    if (pciId == "0x10de") return "NVIDIA";
    return {};
}

ComputerHardware ReadComputerHardware(const QString& root) {
    const QString memory = ReadText(root + "/proc/meminfo");
    if (memory.isEmpty()) return {.memoryMegabytes = 8192, .graphicsMemoryMegabytes = 4096};

    ComputerHardware hardware;
    static const QRegularExpression total("MemTotal:\\s*(\\d+) kB");
    hardware.memoryMegabytes = total.match(memory).captured(1).toLongLong() / 1024;

    const QDir cards(root + "/sys/class/drm");
    for (const QString& card : cards.entryList({"card?"})) {
        const QString vendor = VendorName(ReadText(cards.filePath(card + "/device/vendor")));
        if (vendor.isEmpty()) continue;
        // Only AMD's driver tells the memory. Intel's chips have none of their own; a card of NVIDIA counts as average.
        const qint64 bytes = ReadText(cards.filePath(card + "/device/mem_info_vram_total")).toLongLong();
        const int megabytes = vendor == "NVIDIA" ? 4096 : int(bytes >> 20);
        if (!hardware.graphicsVendor.isEmpty() && megabytes <= hardware.graphicsMemoryMegabytes) continue;
        hardware.graphicsVendor = vendor;
        hardware.graphicsMemoryMegabytes = megabytes;
    }
    return hardware;
}
