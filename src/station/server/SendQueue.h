#pragma once
#include <memory>
#include <mutex>
#include <QByteArray>
#include <vector>

// The frames that wait for a station's next connection. One of them is told from others like it by where its bytes lie,
// so copies of an array mean the same frame.
class SendQueue {
public:
    void Add(const QByteArray& frame);
    bool Withdraw(const QByteArray& frame);  // false: it has gone out
    bool Has(const QByteArray& frame) const;
    std::vector<QByteArray> TakeAll();

private:
    mutable std::mutex m_Mutex;
    std::vector<QByteArray> m_Frames;
};

// A request that goes out no more once nobody waits for its answer.
class QueuedRequest {
public:
    QueuedRequest(std::shared_ptr<SendQueue> queue, const QByteArray& frame);
    ~QueuedRequest() { m_Queue->Withdraw(m_Frame); }
    QueuedRequest(const QueuedRequest&) = delete;

private:
    const std::shared_ptr<SendQueue> m_Queue;
    const QByteArray m_Frame;
};
