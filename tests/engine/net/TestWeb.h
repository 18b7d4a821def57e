#pragma once
#include "engine/frame/FrameLoop.h"
#include "engine/net/WebRequests.h"
#include "peers/SimulatedCloudServer.h"
#include "WaitFor.h"

#include <gtest/gtest.h>
#include <QCoreApplication>
#include <QDeadlineTimer>

// A web server that answers as a test says, and a clock that only tests move.
class TestWeb : public testing::Test {
protected:
    // Everyone works on until something is so; the clock stands still.
    bool Until(const std::function<bool()>& isSo) {
        for (const QDeadlineTimer end(Patience); !isSo(); Frame())
            if (end.hasExpired()) return false;
        return true;
    }
    void Pass(double seconds) {  // in frames of a tenth of a second, each with time for the network
        for (int frame = 0; frame < qRound(seconds * 10); ++frame) {
            m_Clock.Advance(0.1);
            for (const QDeadlineTimer end(5); !end.hasExpired();) Frame();
        }
    }
    QUrl Address(const QString& path) const { return m_Server.Address() + path; }

    std::function<SimulatedCloudServer::Answer(const SimulatedCloudServer::Request&)> m_Answer;
    SimulatedCloudServer m_Server{[this](const SimulatedCloudServer::Request& request) { return m_Answer(request); }};
    const bool m_IsServerOn = m_Server.TurnOn();
    ManualClock m_Clock;
    FrameLoop m_Frames{m_Clock};
    WebRequests m_Web{m_Frames};

private:
    void Frame() {
        m_Frames.Step();
        QCoreApplication::processEvents();
    }
};
