#pragma once
#include <chrono>
#include <functional>
#include <QTest>

// A busy machine takes its time, for its first web page above all. Only a test that fails waits this long.
constexpr std::chrono::seconds Patience{120};

// Events go on until something is so, with a step before each look.
inline bool WaitFor(
    const std::function<bool()>& isSo, const std::function<void()>& step = [] {}) {
    const auto look = [&] {
        step();
        return isSo();
    };
    return QTest::qWaitFor(look, int(std::chrono::milliseconds(Patience).count()));
}
