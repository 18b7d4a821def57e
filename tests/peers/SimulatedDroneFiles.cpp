/*
 * Takes in files over TCP, one at a time: Expect notes what the header promises and opens the
 * server, Receive collects the content, and Check compares it with the promise. m_Expected carries
 * the file through these steps, so the header must come before the content. Only a file that
 * passes joins m_Files.
 */
#include "peers/SimulatedDroneFiles.h"

#include <QCryptographicHash>

#include <algorithm>

namespace {

constexpr quint16 FilePort = 8866;

}  // namespace

SimulatedDroneFiles::SimulatedDroneFiles() {
    QObject::connect(&m_Server, &QTcpServer::newConnection, &m_Listener, [this] {
        while (QTcpSocket* sender = m_Server.nextPendingConnection()) Receive(sender);
    });
}

SimulatedDroneFiles::HeaderAnswer SimulatedDroneFiles::Expect(const DroneMessage& header, const QHostAddress& address) {
    m_Expected = {.name = QString::fromUtf8(header.GetText(70, 50)),
                  .type = header.Get<quint8>(50),
                  .size = header.Get<quint32>(4),
                  .md5 = header.payload.mid(54, 16)};
    const auto known = std::ranges::find(m_Files, m_Expected.md5, &File::md5);
    if (known != m_Files.end()) {
        known->name = m_Expected.name;
        // The file wanted last goes to the end, as a new one would: A, B, C becomes B, C, A when A
        // is wanted again.
        std::rotate(known, known + 1, m_Files.end());
        return AlreadyHere;
    }
    // A server that still listens is kept as it is, and the address is then not used.
    return m_Server.isListening() || m_Server.listen(address, FilePort) ? SendIt : NoReceiver;
}

void SimulatedDroneFiles::Erase(quint8 type) {
    std::erase_if(m_Files, [type](const File& file) { return file.type == type; });
}

void SimulatedDroneFiles::Receive(QTcpSocket* sender) {
    // The extra byte also keeps a size of 0 from setting the buffer to 0, which Qt takes as
    // unlimited.
    sender->setReadBufferSize(qint64(m_Expected.size) + 1);  // one byte too many is enough to know
    QObject::connect(sender, &QTcpSocket::readyRead, &m_Listener, [this, sender] {
        if (sender->bytesAvailable() > m_Expected.size) sender->disconnectFromHost();
    });
    // The end of the connection is the end of the file.
    QObject::connect(sender, &QTcpSocket::disconnected, &m_Listener, [this, sender] {
        m_Expected.content = sender->readAll();
        sender->deleteLater();
        OnContent(Check());
    });
}

SimulatedDroneFiles::ContentAnswer SimulatedDroneFiles::Check() {
    if (m_Expected.content.size() != m_Expected.size) return WrongSize;
    if (QCryptographicHash::hash(m_Expected.content, QCryptographicHash::Md5) != m_Expected.md5) return WrongMd5;
    m_Files.push_back(m_Expected);
    // After a wrong size or MD5 the server stays open, so the content can be sent again under the
    // same header.
    m_Server.close();
    return Received;
}
