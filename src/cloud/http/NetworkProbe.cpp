#include "cloud/http/NetworkProbe.h"

#include <QHostInfo>
#include <QtConcurrentRun>

// Not lookupHost: that goes on finding a name for a minute after the network has gone.
static int CountAddresses(const QString& hostName) {
    QThreadPool* threads = QThreadPool::globalInstance();
    threads->releaseThread();  // to others: where no server answers, this only waits, and for long
    const int addresses = int(QHostInfo::fromName(hostName).addresses().size());
    threads->reserveThread();
    return addresses;
}

NetworkProbe DnsProbe(const QString& hostName) {
    if (hostName.isEmpty()) return [] { return QtFuture::makeReadyFuture(2); };
    return [hostName] { return QtConcurrent::run(CountAddresses, hostName); };
}
