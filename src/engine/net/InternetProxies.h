#pragma once
#include <QHostAddress>
#include <QNetworkProxy>

// A school's proxy leads to the internet. It doesn't know the drones, which have an address and no name.
class InternetProxies : public QNetworkProxyFactory {
public:
    QList<QNetworkProxy> queryProxy(const QNetworkProxyQuery& query) override {
        if (!QHostAddress(query.peerHostName()).isNull()) return {QNetworkProxy::NoProxy};
        return systemProxyForQuery(query);
    }
};
