#pragma once
#include "cloud/http/ClientDescription.h"
#include "cloud/http/WebRequestPacket.h"
#include "cloud/packets/PackageInfo.h"
#include "engine/device/Device.h"

// The newest packages that the cloud offers.
struct GetInstallPackageResponse : WebResponsePacket<10044, SoftwareInfo> {};
inline auto GetInstallPackageRequest() {
    return GetFrom<GetInstallPackageResponse>("/Apps/version?upobject=" +
                                              ClientDescription::UpObject(Device::Current().Info()));
}

struct GetFirmwareResponse : WebResponsePacket<10036, FirmwareInfos> {};  // of drones
inline auto GetFirmwareRequest() { return GetFrom<GetFirmwareResponse>("/Pc/Firmware2?upobject=2"); }

struct GetUWBFirmwareResponse : WebResponsePacket<10064, FirmwareInfos> {};  // of base stations
inline auto GetUWBFirmwareRequest() { return GetFrom<GetUWBFirmwareResponse>("/Pc/Firmware2?upobject=7"); }
