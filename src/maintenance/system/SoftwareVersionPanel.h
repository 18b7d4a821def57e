#pragma once
#include "base/forms/UGuiForm.h"
#include "cloud/packets/PackagePackets.h"

// Which version of the application runs, and the way to a newer one when the cloud has it.
class SoftwareVersionPanel : public Panel {
public:
    explicit SoftwareVersionPanel(UGuiForm& form);

    void Initialize();  // when the screen around it opens: asks the cloud
    void Shutdown();

private:
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;
    void OnGetInstallPackageResponse(const EventSender& sender, const GetInstallPackageResponse& e);
    void OnUpgradeButtonClickEvent();

    UGuiForm& m_UGuiForm;
    std::optional<SoftwareInfo> m_SoftwareInfo;  // a newer version
};
