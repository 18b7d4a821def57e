#include "cloud/storage/HttpObjectStorage.h"

#include "engine/net/WebRequests.h"

#include <QMessageAuthenticationCode>
#include <QUrlQuery>

QByteArray StorageSignature(const QString& secret, const QByteArray& method, const QString& bucket,
                            const QString& objectName, qint64 expiry) {
    const QByteArray text =
        method + '\n' + bucket.toUtf8() + '\n' + objectName.toUtf8() + '\n' + QByteArray::number(expiry);
    return QMessageAuthenticationCode::hash(text, secret.toUtf8(), QCryptographicHash::Sha256).toHex();
}

QUrl HttpObjectStorage::SignedAddress(const OssRelatedInfo& credentials, const QByteArray& method,
                                      const QString& objectName, const QDateTime& expiry) const {
    const qint64 seconds = expiry.toSecsSinceEpoch();
    QUrl address(credentials.epoint + '/' + credentials.bname + '/' + objectName);
    QUrlQuery query;
    query.addQueryItem("keyId", credentials.kid);
    query.addQueryItem("token", QUrl::toPercentEncoding(credentials.ktoken));
    query.addQueryItem("expires", QString::number(seconds));
    query.addQueryItem("signature",
                       StorageSignature(credentials.ksecret, method, credentials.bname, objectName, seconds));
    address.setQuery(query);
    return address;
}

void HttpObjectStorage::Put(const QUrl& signedAddress, const QByteArray& bytes,
                            std::function<void(const QString& error)> done) {
    const HttpRequest request{"PUT", signedAddress, {{"content-type", "application/octet-stream"}}, bytes};
    m_Web.Send(request, [done = std::move(done)](const HttpReply& reply) { done(reply.error); });
}
