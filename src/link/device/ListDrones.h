#pragma once
#include "engine/data/TextFormat.h"
#include "link/device/LinkedPlane.h"

#include <QStringList>

// For developers: the drones of one of DroneTables, a line each. `name` says which drone it is.
template <class Table, class Name>
QString ListDrones(const Table& table, Name name) {
    QStringList lines;
    for (const auto& [address, drone] : table) {
        const NetDevice* device;
        if constexpr (requires { drone->NetDevice(); }) {
            device = drone->NetDevice().get();
        } else {
            device = drone.get();
        }
        lines += Format("{0} BindClient:{1} Tcp:{2}", name(*device), int(device->BindClient()),
                        device->tcpClient() ? "True" : "False");
    }
    return lines.isEmpty() ? "在线飞机数量为0" : lines.join('\n');
}
