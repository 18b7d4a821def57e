#pragma once

class HttpComponent {
public:
    enum class ServerLocation { SZ = 0, HK = 1 };
    void Initialize() {}
    void Shutdown() {}
    void RefreshOfficialUrl() {}

    bool LoginInvalid = false;
    bool NetworkReachable = false;
    bool IgnoreUpgradeSoftware = false;
    bool IgnoreDownloadFirmware = false;
    bool IgnoreUpgradeFirmware = false;
    ServerLocation m_ServerLocation = ServerLocation::SZ;
};
