#pragma once
#include "engine/data/JsonRecord.h"
#include "engine/data/Log.h"
#include "engine/data/TextFormat.h"
#include "programming/protocol/EditorChannel.h"

#include <deque>
#include <mutex>

// The messages of an editor page on their way to the main thread, read as records of one kind.
template <class Command>
class CommandQueue {
public:
    // A page waits for the answer to one block before it sends the next: whoever sends this many is no page of ours.
    static constexpr size_t MostCommands = 1000;

    // For the page's connection, which calls it on any thread and may outlive the queue.
    EditorChannel::MessageCallback Receiver() const {
        return [shared = m_Shared](const QString& message) { Receive(*shared, message); };
    }

    std::optional<Command> Take() {
        const std::lock_guard lock(m_Shared->mutex);
        if (m_Shared->commands.empty()) return {};
        std::optional<Command> command = std::move(m_Shared->commands.front());
        m_Shared->commands.pop_front();
        return command;
    }
    void Clear() {
        const std::lock_guard lock(m_Shared->mutex);
        m_Shared->commands.clear();
    }

private:
    struct Shared {
        std::mutex mutex;
        std::deque<Command> commands;
    };

    static void Receive(Shared& shared, const QString& message) {
        if (message.isEmpty()) return;
        Log::Info("接收Scratch发来的消息: " + message);
        try {
            Append(shared, FromJsonText<Command>(message.toUtf8()));
        } catch (const JsonError& fault) {
            Log::Error(Format("更新Scratch发来的消息出现异常,{0}", fault.what()));
        }
    }

    static void Append(Shared& shared, Command command) {
        const std::lock_guard lock(shared.mutex);
        if (shared.commands.size() == MostCommands) throw JsonError("too many messages");
        shared.commands.push_back(std::move(command));
    }

    std::shared_ptr<Shared> m_Shared = std::make_shared<Shared>();
};
