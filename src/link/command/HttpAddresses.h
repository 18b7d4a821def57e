#pragma once
#include "engine/data/TextFormat.h"
#include "engine/frame/Published.h"

#include <QUrl>

// Addresses of the web servers that the application meets on the drones' network.
namespace CommunicationMgr::HTTP {

// ---- The album of a drone. Everything is asked for with GET and answered with JSON. ----

inline QString AlbumAddress(const QString& planeip, const QString& query) {
    return Format("http://{0}:12346/http.cgi?{1}", planeip, query);
}
inline QString PictureJsonAdress(const QString& planeip) {
    return AlbumAddress(planeip, "media_type=0&page=1&pagecount=20");
}
inline QString VideoJsonAdress(const QString& planeip) {
    return AlbumAddress(planeip, "media_type=1&page=1&pagecount=20");
}
inline QString DeletePictureAddress(const QString& planeip, const QString& filename) {
    return AlbumAddress(planeip, "del_type=0&filename=" + QUrl::toPercentEncoding(filename));
}
inline QString DeleteVideoAddress(const QString& planeip, const QString& filename) {
    return AlbumAddress(planeip, "del_type=1&filename=" + QUrl::toPercentEncoding(filename));
}
// Its lists name files as they lie on the drone, its server as they lie on the card.
inline QString PathBelowCard(const QString& path) {
    const QString card = "/sdcard";
    return path.startsWith(card) ? QString(path).remove(card) : path;
}
inline QString FileAddress(const QString& planeip, const QString& pathBelowCard) {
    QUrl url;
    url.setScheme("http");
    url.setHost(planeip);
    url.setPort(12346);
    url.setPath(pathBelowCard, QUrl::DecodedMode);
    return url.toString(QUrl::FullyEncoded);
}
inline QString LogJsonAddress(const QString& planeip) { return AlbumAddress(planeip, "media_type=2"); }

// ---- The rooms of an arena, on the computer that hosts them ----

inline Published<QString> LANServerIP;  // empty until the host is heard
inline int LANServerPort = 8282;
inline quint16 LANAnnouncementPort = 8280;  // where the application hears it

inline QString RoomAddress(const QString& path) {
    return Format("http://{0}:{1}{2}", LANServerIP.Get(), LANServerPort, path);
}
inline QString GetAddRoom() { return RoomAddress("/game/room/add"); }
inline QString GetEditRoom() { return RoomAddress("/game/room/edit"); }
inline QString GetRoomList() { return RoomAddress("/game/room/list"); }
inline QString GetRoomAdjust() { return RoomAddress("/game/room/adjust"); }
inline QString GetAddPlayerInfo() { return RoomAddress("/game/room/addPlayerInfo"); }
inline QString GetEditDroneInfo() { return RoomAddress("/game/room/editDroneInfo"); }
inline QString GetBeginGame() { return RoomAddress("/game/room/begin"); }
inline QString GetHandleAttack() { return RoomAddress("/game/moba/handleAttack"); }

}  // namespace CommunicationMgr::HTTP
