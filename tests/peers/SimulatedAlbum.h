#pragma once

#include "peers/SimulatedCloudServer.h"

#include <QImage>
#include <QTemporaryDir>

// The memory card of a simulated drone: the photos and films that it took, the logs of its flights, and the web server
// that lists them, hands them out and deletes them. It is empty again for the next drone.
class SimulatedAlbum {
public:
    SimulatedAlbum();

    bool TurnOn(const QHostAddress& address) { return m_Server.TurnOn(12346, address); }
    void TurnOff() { m_Server.TurnOff(); }

    void AddPhoto(const QImage& photo);
    // The file that a new film belongs into; it is listed as soon as it exists.
    QString AddFilm(const QImage& firstPicture);
    QString LogFolder() const { return m_Card.filePath("log"); }

private:
    using Answer = SimulatedCloudServer::Answer;
    using Request = SimulatedCloudServer::Request;
    Answer Reply(const Request& request) const;
    QByteArray List(const QString& kind, int page, int perPage) const;
    QByteArray ListLogs() const;
    Answer HandOut(const Request& request) const;

    QTemporaryDir m_Card;
    SimulatedCloudServer m_Server;
};
