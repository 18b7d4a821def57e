#pragma once
#include "link/device/LinkedPlane.h"

#include <vector>

// Orders that a drone has to hear whatever becomes of its link: whoever wasn't heard since is told again once it is
// back. Not after ten minutes, when its battery is empty and somebody else may fly it. Main thread.
class MissedOrders {
public:
    using Order = std::function<void(const std::shared_ptr<LinkedPlane>& plane)>;
    explicit MissedOrders(const Clock& clock) : m_Clock(clock) {}

    void Keep(const QString& serial, Order order);
    void OnLinkEnded(const NetDevice& device);
    void OnLinked(const std::shared_ptr<LinkedPlane>& plane);

private:
    struct Kept {
        QString serial;
        double time;  // when it was given, or told again
        Order tell;
    };
    void ForgetOld();

    const Clock& m_Clock;
    std::vector<Kept> m_Orders;
};
