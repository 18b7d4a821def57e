#include "cloud/http/NetworkProbe.h"

#include <QHostInfo>

NetworkProbe DnsProbe(const QString& hostName) {
    if (hostName.isEmpty()) return [](const auto& answer) { answer(2); };
    return [hostName](const auto& answer) {
        QHostInfo::lookupHost(hostName, qApp, [answer](const QHostInfo& host) { answer(host.addresses().size()); });
    };
}
