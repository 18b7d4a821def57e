#pragma once
#include "link/transport/StrangerLog.h"
#include "station/packets/PacketHandlerBase.h"

// Commands, their answers and the state of the system: header, message id, length, content, sum.
class StationPacketHandler_0xAA : public PacketHandlerBase {
public:
    quint8 HEADER() const override { return 0xAA; }
    const std::vector<MsgInfo>& msgList() const override;
    bool UnPackMsg(QByteArrayView data, qsizetype& offset) override;

private:
    StrangerLog m_Log{Clock::System()};
};

// Where the stations stand: header, message id, content, sum.
class StationPacketHandler_0x54 : public PacketHandlerBase {
public:
    quint8 HEADER() const override { return 0x54; }
    const std::vector<MsgInfo>& msgList() const override;
    bool UnPackMsg(QByteArrayView data, qsizetype& offset) override;
};

// Header, length, content, 0x16. They tell the application nothing.
class StationPacketHandler_0x68 : public PacketHandlerBase {
public:
    quint8 HEADER() const override { return 0x68; }
    const std::vector<MsgInfo>& msgList() const override;
    bool UnPackMsg(QByteArrayView data, qsizetype& offset) override;
};

// Parts of a firmware, which only go to stations.
class StationPacketHandler_0x7B : public PacketHandlerBase {
public:
    quint8 HEADER() const override { return 0x7B; }
    const std::vector<MsgInfo>& msgList() const override;
    bool UnPackMsg(QByteArrayView, qsizetype&) override { return false; }
};
