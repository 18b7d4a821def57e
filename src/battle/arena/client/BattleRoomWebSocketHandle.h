#pragma once
#include <chrono>
#include <memory>
#include <QString>

class ArenaChannel;

// The push channel from the server of an arena to this player: one for the whole application. What comes in is fired as
// an OnBattleRoomWSMessageEventArgs.
class BattleRoomWebSocketHandle {
public:
    static BattleRoomWebSocketHandle& Instance();
    ~BattleRoomWebSocketHandle() { Close(); }

    bool StartListen(const QString& ip, int port, const QString& roomid, const QString& userid);
    void Close();
    bool IsOpen() const { return wssv != nullptr; }

    std::chrono::milliseconds Patience{5000};  // with a server that answers no ping

private:
    std::shared_ptr<ArenaChannel> wssv;
};
