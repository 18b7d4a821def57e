/*
 * Offers received bytes to the handlers in the order in which they were added, and passes the
 * frame update on to them. A handler that recognises a frame moves the shared index behind it;
 * bytes that no handler takes are passed over one at a time.
 */
#include "station/packets/PacketHandlerModule.h"

#include <algorithm>

void PacketHandlerModule::AddPacketHandler(std::unique_ptr<PacketHandlerBase> packetHandler) {
    m_packetHandlers.push_back(std::move(packetHandler));
}

QByteArray PacketHandlerModule::TryUnpackMsg(const QByteArray& data) {
    if (m_packetHandlers.empty()) return {};
    qsizetype lastEnd = 0;
    // Relies on handlers leaving `index` alone when they refuse. With 2 bytes of garbage, a frame
    // of 7 and 3 bytes of the next, `lastEnd` is 9 and the last 3 bytes are returned.
    for (qsizetype index = 0; index < data.size();) {
        const qsizetype start = index;
        for (const auto& handler : m_packetHandlers)
            if (handler->UnPackMsg(data, index)) lastEnd = index;
        if (index == start) ++index;  // garbage
    }
    return lastEnd >= data.size() - 1 ? QByteArray() : data.sliced(lastEnd);
}

bool PacketHandlerModule::Verify(QByteArrayView data) const {
    return std::ranges::any_of(m_packetHandlers, [&](const auto& handler) { return handler->Verify(data); });
}

void PacketHandlerModule::Update() {
    for (const auto& handler : m_packetHandlers) handler->Update();
}
