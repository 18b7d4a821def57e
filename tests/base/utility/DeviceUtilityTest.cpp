#include "base/utility/DeviceUtility.h"

#include "engine/device/RecordingDevice.h"

#include <gtest/gtest.h>

TEST(DeviceUtility, TellsPhonesFromTabletsByTheirSize) {
    struct Case {
        DeviceKind kind;
        float dpi;
        bool isPhone;
    };
    for (const auto& [kind, dpi, isPhone] :
         {Case{DeviceKind::Android, 400, true}, Case{DeviceKind::Android, 300, false},
          Case{DeviceKind::Android, 0, false}, Case{DeviceKind::Linux, 400, false}}) {
        RecordingDevice device;
        device.info.kind = kind;
        device.screenSize = {1080, 2340};
        device.screenDpi = dpi;
        EXPECT_EQ(DeviceUtility::IsPhone(device), isPhone) << dpi;
    }
}
