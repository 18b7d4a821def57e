/*
 * Files packets under 64-bit numbers that don't wrap, and hands them out from the lowest up. Next
 * gives out the expected one at once, but one behind a gap only when Patience is over. Another
 * source, a far jump or a long row of late packets makes the count start anew.
 */
#include "piloting/video/RtpSorter.h"

#include <cstdlib>

// A drone that restarts its stream may go on with any other number.
static constexpr int LongestGap = 1000;
static constexpr int MostLateInARow = 20;

void RtpSorter::Add(RtpPacket packet, TimePoint now) {
    if (!m_Expected || packet.source != m_Source) StartAnew(packet);
    // The 16-bit difference survives the wrap: with 65535 expected, number 0 is 1 ahead and is
    // filed under 65536.
    int distance = qint16(packet.sequence - quint16(*m_Expected));
    m_LateInARow = distance < 0 ? m_LateInARow + 1 : 0;
    if (std::abs(distance) > LongestGap || m_LateInARow > MostLateInARow) {
        StartAnew(packet);
        distance = 0;
    }
    if (distance < 0) return;
    if (m_Waiting.empty()) m_GapSince = now;
    // For a duplicate of a waiting packet, emplace keeps the first.
    m_Waiting.emplace(*m_Expected + distance, std::move(packet));
}

std::optional<RtpPacket> RtpSorter::Next(TimePoint now) {
    if (m_Waiting.empty()) return std::nullopt;
    const auto first = m_Waiting.begin();
    const bool isGap = first->first != *m_Expected;
    if (isGap && now < m_GapSince + Patience) return std::nullopt;
    RtpPacket packet = std::move(first->second);
    packet.isAfterGap = isGap;
    m_Expected = first->first + 1;
    m_Waiting.erase(first);
    // If there is a gap before the next packet, the wait for it counts from here.
    m_GapSince = now;
    return packet;
}

std::optional<RtpSorter::TimePoint> RtpSorter::Deadline() const {
    if (m_Waiting.empty()) return std::nullopt;
    return m_GapSince + Patience;
}

void RtpSorter::StartAnew(const RtpPacket& first) {
    m_Waiting.clear();
    m_Source = first.source;
    m_Expected = first.sequence;
    m_LateInARow = 0;
}
