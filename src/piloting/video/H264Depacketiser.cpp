#include "piloting/video/H264Depacketiser.h"

#include <QtEndian>

static constexpr char StartCode[] = {0, 0, 0, 1};

// The kinds of payload, by the type of their first unit.
static constexpr int LastPlainUnit = 23;
static constexpr int Aggregation = 24;
static constexpr int Fragment = 28;

// Units that only whole pictures have.
static constexpr int WholeSlice = 5;
static constexpr int ParameterSet = 7;

static constexpr qsizetype MostBytes = 8 << 20;  // of a picture; a broken stream may never end one

void H264Depacketiser::Add(const RtpPacket& packet) {
    if (packet.timestamp != m_Timestamp) FinishPicture();  // its last packet was lost
    m_Timestamp = packet.timestamp;
    if (packet.isAfterGap)
        m_IsInFragments = false;  // what has come of the unit is still good for a part of the picture

    const int type = packet.payload.front() & 0x1F;
    if (type == Fragment) {
        AddFragment(packet.payload);
    } else if (type == Aggregation) {
        AddUnits(packet.payload);
    } else if (type <= LastPlainUnit) {
        AddUnit(packet.payload);
    }
    if (packet.isLastOfPicture || m_Picture.size() > MostBytes) FinishPicture();
}

void H264Depacketiser::AddUnit(QByteArrayView unit) {
    m_IsInFragments = false;
    const int type = unit.front() & 0x1F;
    m_IsWhole = m_IsWhole || type == WholeSlice || type == ParameterSet;
    m_Picture.append(StartCode, sizeof StartCode);
    m_Picture.append(unit);
}

void H264Depacketiser::AddUnits(QByteArrayView aggregation) {
    aggregation = aggregation.sliced(1);
    while (aggregation.size() > 2) {
        const int size = qFromBigEndian<quint16>(aggregation.data());
        aggregation = aggregation.sliced(2);
        if (size == 0 || size > aggregation.size()) return;
        AddUnit(aggregation.first(size));
        aggregation = aggregation.sliced(size);
    }
}

void H264Depacketiser::AddFragment(QByteArrayView fragment) {
    if (fragment.size() < 3) return;
    const int position = fragment[1];
    const bool isFirst = position & 0x80, isLast = position & 0x40;
    if (isFirst) {
        const char header = char((fragment[0] & 0xE0) | (position & 0x1F));
        AddUnit(QByteArrayView(&header, 1));
        m_IsInFragments = true;
    }
    if (!m_IsInFragments) return;
    m_Picture.append(fragment.sliced(2));
    if (isLast) m_IsInFragments = false;
}

void H264Depacketiser::FinishPicture() {
    m_IsInFragments = false;
    if (m_Picture.isEmpty()) return;
    m_OnPicture(std::exchange(m_Picture, {}), std::exchange(m_IsWhole, false));
}
