#pragma once
#include "station/packets/PacketHandlerBase.h"

// All handlers, in the order in which they are offered what a station sends.
class PacketHandlerModule {
public:
    void AddPacketHandler(std::unique_ptr<PacketHandlerBase> packetHandler);
    template <class Handler>
    void AddPacketHandler() {
        AddPacketHandler(std::make_unique<Handler>());
    }

    // Takes every whole frame out of the bytes. Returns what follows the last of them: the begin of a frame whose end
    // is still to come, or garbage.
    QByteArray TryUnpackMsg(const QByteArray& data);
    bool Verify(QByteArrayView data) const;  // whether it begins like a frame

    void Update();  // once a frame, on the main thread

    // The handler of a message type; none when no frame kind has it.
    template <class T>
    PacketHandlerBase* GetPackHandler() const {
        for (const auto& handler : m_packetHandlers)
            if (handler->ContainsType<T>()) return handler.get();
        return nullptr;
    }

    template <class T>
    Routine GetMsg(std::optional<T>& message) {
        return HandlerOf<T>().template WaitGetMsg<T>(message);
    }
    template <class T>
    [[nodiscard]] PacketListener AddListener(std::function<void(const T& message)> callback) {
        return HandlerOf<T>().template AddListener<T>(std::move(callback));
    }

private:
    template <class T>
    PacketHandlerBase& HandlerOf() const {
        if (PacketHandlerBase* handler = GetPackHandler<T>()) return *handler;
        throw std::logic_error("handler:无订阅对象");
    }

    std::vector<std::unique_ptr<PacketHandlerBase>> m_packetHandlers;
};
