#include "link/supervision/MissedOrders.h"

void MissedOrders::Keep(const QString& serial, Order order) {
    ForgetOld();
    if (!serial.isEmpty()) m_Orders.push_back({serial, m_Clock.Seconds(), std::move(order)});
}

void MissedOrders::ForgetOld() {
    constexpr double LongestFlight = 600;
    std::erase_if(m_Orders, [now = m_Clock.Seconds()](const Kept& kept) { return now - kept.time >= LongestFlight; });
}

void MissedOrders::OnLinkEnded(const NetDevice& device) {
    constexpr double LongestOrder = 2;  // some are several messages, one after the other
    std::erase_if(m_Orders, [&](const Kept& kept) {
        return kept.serial == device.SN() && device.LastHeard() > kept.time + LongestOrder;
    });
}

void MissedOrders::OnLinked(const std::shared_ptr<LinkedPlane>& plane) {
    ForgetOld();
    std::vector<Order> missed;
    for (Kept& kept : m_Orders) {
        if (kept.serial != plane->SN()) continue;
        kept.time = m_Clock.Seconds();  // the link may end again before the drone has heard it
        missed.push_back(kept.tell);
    }
    for (const Order& tell : missed) tell(plane);
}
