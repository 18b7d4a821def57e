/*
 * Keeps the outgoing frames under one lock, since they are added and taken on different threads.
 */
#include "station/server/SendQueue.h"

#include "engine/data/Log.h"

#include <algorithm>
#include <utility>

// Compares addresses, not contents: equal requests stay apart, and a copy that is changed detaches
// and is no longer found.
static auto IsSame(const QByteArray& frame) {
    return [data = frame.constData()](const QByteArray& other) { return other.constData() == data; };
}

void SendQueue::Add(const QByteArray& frame) {
    const std::lock_guard lock(m_Mutex);
    m_Frames.push_back(frame);
}

bool SendQueue::Withdraw(const QByteArray& frame) {
    const std::lock_guard lock(m_Mutex);
    return std::erase_if(m_Frames, IsSame(frame));
}

bool SendQueue::Has(const QByteArray& frame) const {
    const std::lock_guard lock(m_Mutex);
    return std::ranges::any_of(m_Frames, IsSame(frame));
}

std::vector<QByteArray> SendQueue::TakeAll() {
    const std::lock_guard lock(m_Mutex);
    // Empties the list in the same step, so an entry isn't handed out twice.
    return std::exchange(m_Frames, {});
}

QueuedRequest::QueuedRequest(std::shared_ptr<SendQueue> queue, const QByteArray& frame)
    : m_Queue(std::move(queue)), m_Frame(frame) {
    // Withdrawn first so that the same frame doesn't wait twice.
    if (m_Queue->Withdraw(frame)) Log::Error("(SendAndWait)数据异常");
    m_Queue->Add(frame);
}
