#pragma once
#include "cloud/offers/UpgradePackage.h"
#include "engine/ui/FormLogic.h"

class UpgradeForm;

// The part of the upgrade form that does the work. Once the user has confirmed an offer, it takes its place.
class UpgradeJob : public Panel {
public:
    UpgradeJob(UpgradeForm& form, const char* group);

    virtual void Confirm(const UpgradePackage& package) = 0;
    virtual bool MayBeLeft() const = 0;     // it has failed, or nothing moves any more
    virtual bool HasSucceeded() const = 0;  // and waits until the user has seen it

protected:
    UpgradeForm& m_Form;
};
