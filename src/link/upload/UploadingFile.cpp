#include "link/upload/UploadingFile.h"

#include "engine/data/Log.h"
#include "engine/data/TextFormat.h"
#include "engine/net/NetworkThread.h"
#include "engine/net/TcpClient.h"

#include <atomic>
#include <QFile>

namespace {

constexpr quint16 FilePort = 8866;
constexpr qint64 ChunkSize = 1024;

}  // namespace

// What the copies of an UploadingFile share. It works on the network thread.
class UploadingFile::Transfer : public std::enable_shared_from_this<Transfer> {
public:
    Transfer(NetworkThread& network, const QString& filePath, const QHostAddress& drone, const UploadPace& pace)
        : m_Network(network), m_Loop(network.Loop()), m_File(filePath), m_Drone{drone, FilePort}, m_Pace(pace) {}

    void Begin();
    void Cancel();

    std::atomic<State> state = State::Uploading;
    std::atomic<float> progress = 0;

private:
    void SendChunk();
    void CountChunk();
    void End(const QString& reason);

    NetworkThread& m_Network;                   // for what runs on it
    const std::shared_ptr<NetworkLoop> m_Loop;  // of that thread, which the last copy may outlive
    QFile m_File;
    const EndPoint m_Drone;
    const UploadPace m_Pace;
    int m_FailedAttempts = 0;
    bool m_IsCancelled = false;

    // Of the present attempt.
    TcpClient m_Connection;
    qint64 m_Size = 0;
    bool m_IsSent = false;
};

void UploadingFile::Transfer::Begin() {
    if (m_IsCancelled) return;
    progress = 0;
    m_IsSent = false;
    if (!m_File.open(QFile::ReadOnly)) return End(m_File.errorString());
    m_Size = m_File.size();
    m_Connection = TcpClient(m_Network, m_Drone);
    m_Connection.Open({.OnConnected = [self = shared_from_this()] { self->SendChunk(); },
                       .OnSent = [self = shared_from_this()] { self->CountChunk(); },
                       .OnClosed = [self = shared_from_this()](const QString& reason) { self->End(reason); }});
}

void UploadingFile::Transfer::SendChunk() {
    m_IsSent = m_File.pos() == m_Size;
    const QByteArray chunk = m_File.read(std::min(ChunkSize, m_Size - m_File.pos()));
    if (chunk.isEmpty()) return m_Connection.Close();  // which tells the drone that the file ends
    m_Connection.Send(chunk);
}

void UploadingFile::Transfer::CountChunk() {
    progress = static_cast<float>(m_File.pos()) / static_cast<float>(m_Size);
    if (m_Pace.pause.count() == 0 || m_File.pos() == m_Size) return SendChunk();
    m_Network.PostLater(m_Pace.pause, [self = shared_from_this(), connection = m_Connection] {
        if (connection.IsOnline()) self->SendChunk();
    });
}

void UploadingFile::Transfer::End(const QString& reason) {
    m_File.close();
    m_Connection = {};
    if (m_IsCancelled) return;
    if (m_IsSent) {
        progress = 1;
        state = State::Sent;
        return;
    }
    Log::Error(Format("向IP:{0}第{1}次上传文件失败!{2}", m_Drone.address.toString(), ++m_FailedAttempts,
                      reason.isEmpty() ? "The file has become shorter" : reason));
    if (m_FailedAttempts < m_Pace.maxRetryAttempts) {
        m_Network.PostLater(m_Pace.retryDelay, [self = shared_from_this()] { self->Begin(); });
    } else {
        state = State::Failed;
    }
}

void UploadingFile::Transfer::Cancel() {
    m_Loop->Post([self = shared_from_this()] {
        self->m_IsCancelled = true;
        self->m_Connection.Close();
    });
}

UploadingFile::UploadingFile(NetworkThread& network, const QString& filePath, const QHostAddress& drone,
                             const UploadPace& pace) {
    Log::Info(Format("开始向IPAddress:{0}上传文件,文件路径:{1}!", drone.toString(), filePath));
    const auto transfer = std::make_shared<Transfer>(network, filePath, drone, pace);
    m_Transfer = {transfer.get(), [transfer](Transfer*) { transfer->Cancel(); }};
    network.Post([transfer] { transfer->Begin(); });
}

UploadingFile::State UploadingFile::CurrentState() const { return m_Transfer->state; }

float UploadingFile::Progress() const { return m_Transfer->progress; }
