#pragma once
#include <chrono>
#include <memory>
#include <QHostAddress>

class NetworkThread;

struct UploadPace {
    std::chrono::milliseconds pause{0};  // after every kilobyte; some leave the network time for other drones
    int maxRetryAttempts = 3;
    std::chrono::milliseconds retryDelay{1000};
};

// A file on its way to a drone, over a connection that carries the file's bytes and nothing else. The drone was told
// about the file and agreed to take it; whether it arrived well it tells over its command link.
//
// The upload goes on for as long as the object or a copy of it lives. Any thread may look at it.
class UploadingFile {
public:
    UploadingFile(NetworkThread& network, const QString& filePath, const QHostAddress& drone,
                  const UploadPace& pace = {});

    enum class State { Uploading, Sent, Failed };
    State CurrentState() const;
    float Progress() const;  // of the present attempt, 0 to 1

private:
    class Transfer;
    std::shared_ptr<Transfer> m_Transfer;
};
