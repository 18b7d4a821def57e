/*
 * Subscribes a form to the frames of the arena and hands them over parsed, so that its handler
 * deals with a RoomMessage and not with text.
 */
#include "battle/arena/RoomMessages.h"

#include "battle/arena/client/OnBattleRoomWSMessageEventArgs.h"
#include "engine/data/Log.h"

void ListenToRoom(GFWEventHelper& events, std::function<void(const RoomMessage& message)> receive) {
    events.Subscribe<OnBattleRoomWSMessageEventArgs>(
        [receive = std::move(receive)](const EventSender&, const OnBattleRoomWSMessageEventArgs& e) {
            // A JsonError that `receive` throws while it reads the body is caught here, too.
            try {
                const auto message = RoomMessage::Read(e.Data);
                message ? receive(*message) : Log::Info("NOMSGID:" + e.Data);
            } catch (const JsonError& error) {
                Log::Error(QString("A message of the arena: %1 in %2").arg(error.what(), e.Data));
            }
        });
}
