/*
 * Checks, case by case, which performance level a device gets from its graphics vendor, processor
 * count, graphics memory and memory.
 */
#include "base/entity/DevicePerformanceUtility.h"
#include "engine/device/Device.h"

#include <gtest/gtest.h>

TEST(DevicePerformance, FollowsProcessorsAndMemory) {
    using enum DevicePerformanceLevel;
    struct Case {
        const char* vendor;
        int processors, graphicsMemory, memory;
        DevicePerformanceLevel expected;
    };
    // Neighbouring values mark the limits. With 8 processors and 6000 of graphics memory, 8000 of
    // memory gives High, 7999 Medium and 3999 Low; 5999 of graphics memory gives just Medium even
    // with 16000 of memory. The Intel row stays Low despite ample numbers, while Apple reaches
    // High with 5 processors.
    static constexpr Case Cases[] = {
        {"NVIDIA", 8, 6000, 8000, High}, {"NVIDIA", 8, 6000, 7999, Medium}, {"NVIDIA", 8, 6000, 3999, Low},
        {"AMD", 8, 5999, 16000, Medium}, {"AMD", 8, 2000, 4000, Medium},    {"AMD", 8, 1999, 16000, Low},
        {"AMD", 8, 2000, 3999, Low},     {"Intel", 16, 8000, 32000, Low},   {"AMD", 4, 8000, 32000, Low},
        {"Apple", 5, 6000, 12000, High},
    };
    for (const auto& [vendor, processors, graphicsMemory, memory, expected] : Cases) {
        const DeviceInfo device{.processorCount = processors,
                                .memoryMegabytes = memory,
                                .graphicsVendor = vendor,
                                .graphicsMemoryMegabytes = graphicsMemory};
        EXPECT_EQ(DevicePerformanceUtility::GetDevicePerformanceLevel(device), expected)
            << vendor << ' ' << processors << ' ' << graphicsMemory << ' ' << memory;
    }
}
