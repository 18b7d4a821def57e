#pragma once
#include <chrono>
#include <functional>
#include <QTest>

// A busy machine takes its time, for its first web page above all. Only a test that fails waits this long.
constexpr std::chrono::seconds Patience{120};

// Events go on until something is so.
inline bool WaitFor(const std::function<bool()>& isSo) {
    return QTest::qWaitFor(isSo, int(std::chrono::milliseconds(Patience).count()));
}
