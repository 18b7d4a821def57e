#pragma once
#include <QByteArray>
#include <QString>

// What is in a firmware file of the base stations.
struct UWBFirmwareFile {
    struct Image {
        QByteArray parts[2];
        bool IsWhole() const { return !parts[0].isEmpty() && !parts[1].isEmpty(); }
    };
    struct Version {
        quint8 major = 0, minor = 0;
    };

    Version appVersion, bootloaderVersion;
    Image bootload;   // of stations and tags alike
    Image appTag;     // tags are carried by those who are to be found
    Image appAnchor;  // of stations

    // Throws when it isn't a whole firmware.
    static UWBFirmwareFile ReadInfo(QByteArray data);
};
