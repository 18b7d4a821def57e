/*
 * Holds the one ArenaChannel and turns its callbacks into events. StartListen makes the address
 * and the channel; from then on frames and the loss of the connection arrive on the network
 * thread, where they are packed into event arguments and given to the event pool. Close just lets
 * go of the pointer.
 */
#include "battle/arena/client/BattleRoomWebSocketHandle.h"

#include "base/GameEntry.h"
#include "battle/arena/client/ArenaChannel.h"
#include "battle/arena/client/OnBattleRoomWSMessageEventArgs.h"
#include "engine/data/Log.h"
#include "engine/data/TextFormat.h"
#include "engine/net/NetworkThread.h"

BattleRoomWebSocketHandle& BattleRoomWebSocketHandle::Instance() {
    static BattleRoomWebSocketHandle s_Instance;
    return s_Instance;
}

bool BattleRoomWebSocketHandle::StartListen(const QString& ip, int port, const QString& roomid, const QString& userid) {
    // There is one channel at a time: the old one goes first, so that two rooms don't push their
    // frames into the same events.
    if (wssv) {
        Log::Error("有WS连接未断开");
        Close();
    }
    QUrl address;
    address.setScheme("ws");
    address.setHost(ip);
    address.setPort(port);
    // DecodedMode takes the ids literally: a "%" in one is a plain character and doesn't start an
    // escape.
    address.setPath(Format("/game/gameserver/{0}/{1}", roomid, userid), QUrl::DecodedMode);
    Log::Info("WebSocket link " + address.toString());

    // The network thread ends before the event pool does.
    const auto fire = [&events = GameEntry::Event(), this](std::unique_ptr<GameEventArgs> args) {
        events.Fire(this, std::move(args));
    };
    const ArenaChannel::Events events{.OnFrame =
                                          [fire](const QString& frame, std::shared_ptr<const void> waiting) {
                                              auto args = std::make_unique<OnBattleRoomWSMessageEventArgs>();
                                              args->Data = frame;
                                              // The frame counts as waiting for as long as these
                                              // arguments exist, which is longer than the call of
                                              // Fire.
                                              args->Waiting = std::move(waiting);
                                              fire(std::move(args));
                                          },
                                      .OnLost = [fire] { fire(std::make_unique<OnBattleRoomWSLostEventArgs>()); }};
    wssv = SocketHandle(std::make_shared<ArenaChannel>(GameEntry::Network().Loop(), Patience, events));
    wssv->Open(address);
    // True says only that the attempt has begun, since Open merely posts it to the network thread.
    return true;
}

void BattleRoomWebSocketHandle::Close() { wssv.reset(); }
