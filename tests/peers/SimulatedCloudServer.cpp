#include "peers/SimulatedCloudServer.h"

#include <QTcpSocket>
#include <QTimer>
#include <QUrl>

#include <algorithm>

QByteArray SimulatedCloudServer::Request::Header(const QByteArray& name) const {
    const auto header = headers.find(name.toLower());
    return header == headers.end() ? QByteArray() : header->second;
}

SimulatedCloudServer::Answer SimulatedCloudServer::InParts(const Request& request, Answer whole) {
    const QByteArray range = request.Header("range");  // "bytes=1000-"
    if (!range.startsWith("bytes=")) return whole;
    const qsizetype size = whole.body.size(), start = range.mid(6).split('-').front().toLongLong();
    if (start >= size) return {.status = 416};
    whole.status = 206;
    whole.headers["content-range"] = QString("bytes %1-%2/%3").arg(start).arg(size - 1).arg(size).toUtf8();
    whole.body.remove(0, start);
    return whole;
}

SimulatedCloudServer::SimulatedCloudServer(std::function<Answer(const Request&)> answer) : m_Answer(std::move(answer)) {
    QObject::connect(&m_Server, &QTcpServer::newConnection, &m_Listener, [this] {
        while (QTcpSocket* client = m_Server.nextPendingConnection()) Talk(client);
    });
}

bool SimulatedCloudServer::TurnOn(quint16 port, const QHostAddress& address) {
    const bool isOn = m_Server.listen(address, port ? port : m_Port);
    m_Port = m_Server.serverPort();
    return isOn;
}

void SimulatedCloudServer::TurnOff() {
    m_Server.close();
    for (QTcpSocket* client : m_Server.findChildren<QTcpSocket*>()) client->abort();
}

void SimulatedCloudServer::LoseConnections() {
    for (QTcpSocket* client : m_Server.findChildren<QTcpSocket*>()) client->disconnect();
}

QString SimulatedCloudServer::Address() const { return QString("http://127.0.0.1:%1").arg(m_Port); }

static bool AsksForWebSocket(QTcpSocket& client) {
    constexpr int LongestHead = 4096;
    return client.peek(LongestHead).toLower().contains("\r\nupgrade: websocket");
}

void SimulatedCloudServer::Talk(QTcpSocket* client) {
    QObject::connect(client, &QTcpSocket::disconnected, client, &QObject::deleteLater);
    const auto received = std::make_shared<QByteArray>();
    QObject::connect(client, &QTcpSocket::readyRead, &m_Listener, [this, client, received] {
        if (OnWebSocket && AsksForWebSocket(*client)) {
            client->disconnect();
            return OnWebSocket(client);
        }
        *received += client->readAll();
        while (const auto request = Take(*received)) {
            requests.push_back(*request);
            const Answer answer = m_Answer(*request);
            auto* wait = new QTimer(client);
            wait->setSingleShot(true);
            wait->callOnTimeout([client, answer] { Send(client, answer); });
            wait->start(delay);
        }
    });
}

void SimulatedCloudServer::AnswerNow() {
    const auto waits = m_Server.findChildren<QTimer*>();
    const auto longest = std::ranges::find_if(waits, &QTimer::isActive);
    if (longest != waits.end()) (*longest)->start(0);
}

std::optional<SimulatedCloudServer::Request> SimulatedCloudServer::Take(QByteArray& bytes) const {
    const qsizetype end = bytes.indexOf("\r\n\r\n");
    if (end < 0) return {};
    QList<QByteArray> lines = bytes.first(end).replace("\r\n", "\n").split('\n');
    const QList<QByteArray> start = lines.takeFirst().split(' ');
    Request request;
    for (const QByteArray& line : lines) {
        const qsizetype colon = line.indexOf(':');
        request.headers[line.first(colon).toLower()] = line.mid(colon + 1).trimmed();
    }
    const qsizetype length = request.Header("content-length").toLongLong();
    if (bytes.size() < end + 4 + length) return {};

    const QUrl url = QUrl::fromEncoded(start.value(1));
    request.method = start.value(0);
    request.path = url.path(QUrl::FullyDecoded).toUtf8();
    request.query = url.query(QUrl::FullyEncoded).toUtf8();
    request.body = bytes.mid(end + 4, length);
    bytes.remove(0, end + 4 + length);
    return request;
}

void SimulatedCloudServer::Send(QTcpSocket* client, const Answer& answer) {
    QByteArray head = "HTTP/1.1 " + QByteArray::number(answer.status) + " -\r\n";
    Headers headers = answer.headers;
    headers["content-type"] = answer.contentType;
    headers["content-length"] = QByteArray::number(answer.body.size());
    for (const auto& [name, value] : headers) head += name + ": " + value + "\r\n";
    client->write(head + "\r\n" + answer.body.first(answer.cutAfter.value_or(answer.body.size())));
    if (answer.cutAfter) client->disconnectFromHost();
}
