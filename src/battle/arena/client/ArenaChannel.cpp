/*
 * Runs one WebSocket on the network thread and passes its frames on. Open and Close only post to
 * the loop, so they may be called from elsewhere. Start makes the session, and Abort ends it; only
 * Lose also reports the loss to the owner.
 */
#include "battle/arena/client/ArenaChannel.h"

#include "engine/data/Log.h"
#include "engine/data/TextFormat.h"

static constexpr quint64 LongestFrame = 1 << 20;    // bytes; a list of all players is far shorter
static constexpr qsizetype MostWaiting = 16 << 20;  // characters that the main thread has yet to read
static const QString Greeting = "连接成功";

void ArenaChannel::Open(const QUrl& address) {
    m_Loop->Post([self = shared_from_this(), address] { self->Start(address); });
}

void ArenaChannel::Close() {
    m_Loop->Post([self = shared_from_this()] { self->Abort(); });
}

void ArenaChannel::Start(const QUrl& address) {
    // The loop keeps the channel alive until Abort releases it, so the callbacks below can do with
    // a plain `this`.
    m_Loop->Keep(shared_from_this());
    auto* socket = new QWebSocket;
    m_Session =
        std::make_unique<RoomSession>(socket, m_Patience, LongestFrame,
                                      RoomSession::Events{.OnOpened = [] { Log::Info(Greeting); },
                                                          .OnText = [this](const QString& frame) { Receive(frame); },
                                                          .OnClosed = [this](quint16 closeCode) { Lose(closeCode); }});
    socket->open(address);
}

void ArenaChannel::Receive(const QString& frame) {
    Log::Debug(frame);
    // The greeting isn't JSON, so it stops here before anyone tries to parse it.
    if (frame == Greeting) return;
    *m_Waiting += frame.size();
    if (*m_Waiting > MostWaiting) return m_Session->Close(QWebSocketProtocol::CloseCodePolicyViolated);
    // Only the deleter of this pointer matters: when the last copy goes, the size of the frame is
    // taken off the count. It shares the counter and doesn't touch the channel, which may be gone
    // by then.
    m_Events.OnFrame(frame, std::shared_ptr<const void>(
                                this, [waiting = m_Waiting, size = frame.size()](const void*) { *waiting -= size; }));
}

void ArenaChannel::Lose(quint16 closeCode) {
    // Abort makes the loop let go of the channel, perhaps as its last owner; this reference keeps
    // m_Events valid for the call after it.
    const auto self = shared_from_this();
    Log::Info(Format("WebSocket 连接断开 {0}", closeCode));
    Abort();
    m_Events.OnLost();
}

void ArenaChannel::Abort() {
    const auto self = shared_from_this();
    m_Session.reset();
    m_Loop->Release(self);
}
