#pragma once
#include <memory>

// Keeps a callback registered for one kind of message, for as long as it lives.
class PacketListener {
public:
    PacketListener() = default;
    PacketListener(PacketListener&&) = default;
    PacketListener& operator=(PacketListener&&) = default;

private:
    friend class PacketHandlerBase;
    explicit PacketListener(std::shared_ptr<const void> callback) : m_Callback(std::move(callback)) {}
    std::shared_ptr<const void> m_Callback;
};
