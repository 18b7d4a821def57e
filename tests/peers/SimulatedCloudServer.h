#pragma once

#include <QTcpServer>

#include <functional>
#include <map>
#include <optional>
#include <vector>

class QTcpSocket;

// A small web server on loopback that a test can make slow or cut off in the middle of an answer. It lives on the event
// loop of the thread that makes it.
class SimulatedCloudServer {
public:
    using Headers = std::map<QByteArray, QByteArray>;  // names in lower case

    struct Request {
        QByteArray method;
        QByteArray path;   // decoded
        QByteArray query;  // as it came
        Headers headers;
        QByteArray body;

        QByteArray Header(const QByteArray& name) const;  // null without one
    };
    struct Answer {
        int status = 200;
        QByteArray contentType = "application/json";
        QByteArray body;
        Headers headers = {};
        std::optional<qsizetype> cutAfter = {};  // bytes of the body; then the connection breaks
    };

    // The answer with the rest of a download that broke off, when the request asks for that.
    static Answer InParts(const Request& request, Answer whole);

    explicit SimulatedCloudServer(std::function<Answer(const Request&)> answer);

    // Port 0: any that is free; the same one again when it was on before.
    bool TurnOn(quint16 port = 0, const QHostAddress& address = QHostAddress::LocalHost);
    void TurnOff();
    void LoseConnections();   // without a word, as those to a device that has changed its network
    QString Address() const;  // "http://127.0.0.1:8290"

    // Takes over whoever asks for a web socket; the request has yet to be read.
    std::function<void(QTcpSocket* client)> OnWebSocket;

    int delay = 0;                  // milliseconds before each answer
    std::vector<Request> requests;  // that have arrived
    void AnswerNow();               // whoever has waited longest

private:
    void Talk(QTcpSocket* client);
    std::optional<Request> Take(QByteArray& bytes) const;  // none while it isn't complete
    static void Send(QTcpSocket* client, const Answer& answer);

    const std::function<Answer(const Request&)> m_Answer;
    quint16 m_Port = 0;
    QTcpServer m_Server;
    QObject m_Listener;  // destroyed first, so that dying sockets call nobody
};
