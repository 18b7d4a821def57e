#pragma once
#include <QtGlobal>

// How far the upgrade of one drone has come.
enum class UpgradeStatus : quint8 {
    Prepare = 0,  // it is asked whether it takes the image
    Uploading = 1,
    UploadSuccess = 2,  // it writes the image
    UploadFailure = 3,
    Upgrading = 4,  // it writes the image once more
    UpgradeSuccess = 5,
    UpgradeFailure = 6
};
