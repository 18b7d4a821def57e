#pragma once
#include "link/device/LinkedPlane.h"

// The drone that something was begun with, known by its serial number: another one may be linked meanwhile, and this
// one may have been lost and linked again. What follows is for it alone.
//
//     Ask("12017", "12018", [drone = ChosenDrone()] {
//         if (const auto plane = drone.LinkOnGround()) plane->TCP_SendML(…);
//     });
class ChosenDrone {
public:
    ChosenDrone();  // the current one
    explicit ChosenDrone(const QString& sn) : m_SN(sn) {}

    const QString& SN() const { return m_SN; }  // empty: there was none
    bool IsCurrent() const;                     // commands still go to it, or still to none
    bool RefuseAnother() const;                 // true, with a tip, when they no longer go to it

    std::shared_ptr<LinkedPlane> Link() const;  // none while it isn't linked
    // For what updates, restarts or shuts it down: none, after a tip, while it isn't linked or flies.
    std::shared_ptr<LinkedPlane> LinkOnGround() const;
    bool HasSent(const EndPoint& sender) const;
    void TellOfLoss() const;

private:
    QString m_SN;
    mutable std::weak_ptr<LinkedPlane> m_Link;  // the latest, since some ask for it all the time
};
