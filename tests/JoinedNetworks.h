#pragma once
#include "AwaitNetwork.h"

#ifdef Q_OS_LINUX
#include <sched.h>
#include <unistd.h>
#include <cstdlib>
#include <QString>

inline bool RunCommand(const QString& command) { return std::system(qPrintable(command + " 2>/dev/null")) == 0; }

struct JoinedNetwork {
    NetworkThread& thread;
    QString address;  // with the length of its network's part
};

// Puts two threads on two networks that a cable joins, as if they were two machines. That needs the right to make
// network namespaces. On both ends the interface is named "cable".
inline bool JoinNetworks(const JoinedNetwork& one, const JoinedNetwork& other) {
    const auto turnOn = [](const QString& address) {
        return RunCommand("ip address add " + address + " brd + dev cable") && RunCommand("ip link set cable up") &&
               RunCommand("ip link set lo up");
    };
    int otherThread = 0;
    bool isJoined = false;
    RunOn(other.thread, [&] { otherThread = unshare(CLONE_NEWNET) ? 0 : gettid(); });
    RunOn(one.thread, [&] {
        const QString cable = QString("ip link add name cable type veth peer name cable netns %1").arg(otherThread);
        isJoined = otherThread && unshare(CLONE_NEWNET) == 0 && RunCommand(cable) && turnOn(one.address);
    });
    RunOn(other.thread, [&] { isJoined = isJoined && turnOn(other.address); });
    return isJoined;
}
#endif
