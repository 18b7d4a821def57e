#pragma once
#include "piloting/video/RtpPacket.h"

#include <chrono>
#include <map>

// Puts packets back into the order in which they were sent. One that is missing is waited for, but only for a moment:
// a pilot would rather see a flaw than a late picture.
class RtpSorter {
public:
    using TimePoint = std::chrono::steady_clock::time_point;
    static constexpr std::chrono::milliseconds Patience{5};

    void Add(RtpPacket packet, TimePoint now);
    std::optional<RtpPacket> Next(TimePoint now);  // none: ask again when a packet comes, and at the deadline
    std::optional<TimePoint> Deadline() const;

private:
    void StartAnew(const RtpPacket& first);

    std::map<qint64, RtpPacket> m_Waiting;  // by sequence numbers that go on where those of the stream begin anew
    std::optional<qint64> m_Expected;
    quint32 m_Source = 0;
    TimePoint m_GapSince;
    int m_LateInARow = 0;
};
