#pragma once
#include "cloud/offers/UpgradePackage.h"
#include "engine/frame/Routine.h"

#include <deque>

struct EventSender;
class MenuForm;
struct GetFirmwareResponse;
struct GetInstallPackageResponse;

// What the menu offers to upgrade: it asks the cloud whenever the menu opens, looks at each drone that is linked, and
// opens the upgrade form for one job after the other.
class UpgradeOffers {
public:
    explicit UpgradeOffers(MenuForm& form) : m_Form(form) {}
    UpgradeOffers(const UpgradeOffers&) = delete;

    void Start();
    void Stop();
    void Update();  // once a frame

private:
    void OnGetInstallPackageResponse(const EventSender& sender, const GetInstallPackageResponse& e);
    void OnGetFirmwareResponse(const EventSender& sender, const GetFirmwareResponse& e);
    Routine OfferFirmware(FirmwareInfo firmware);
    void CheckPilotFirmwareVersion();
    void OpenUpgradeFormWhenDequeue();
    bool Open(const UpgradePackage& job) const;
    void Offer(PackageMode mode, const PackageInfo& package);

    MenuForm& m_Form;
    std::deque<UpgradePackage> m_UpgradePackageQueue;
};
