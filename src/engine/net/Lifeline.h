#pragma once
#include <memory>
#include <mutex>

// Lets other threads call into an object for as long as it lives. Make it the last member: when it has gone, no bound
// function starts any more, and one that was running on another thread has returned. An owner that goes must therefore
// hold no lock that a bound function takes.
//
//     client.Open({.OnReceived = m_Lifeline.Bind([this](const QByteArray& bytes) { Receive(bytes); })});
class Lifeline {
public:
    Lifeline() = default;
    Lifeline(const Lifeline&) = delete;
    ~Lifeline() { Cut(); }

    template <class Function>
    auto Bind(Function function) const {
        return [line = m_Line, function = std::move(function)](const auto&... arguments) {
            const std::lock_guard lock(line->mutex);
            if (!line->isCut) function(arguments...);
        };
    }

    void Cut() {
        const std::lock_guard lock(m_Line->mutex);
        m_Line->isCut = true;
    }

private:
    struct Line {
        std::recursive_mutex mutex;  // a bound function may end its own owner
        bool isCut = false;
    };
    std::shared_ptr<Line> m_Line = std::make_shared<Line>();
};
