#pragma once
#include "cloud/storage/ObjectStorage.h"

class WebRequests;

// What a signed address proves: an HMAC-SHA256 over these texts, one a line, with the secret of the credentials as key.
QByteArray StorageSignature(const QString& secret, const QByteArray& method, const QString& bucket,
                            const QString& objectName, qint64 expiry);

// Object storage over HTTP.
class HttpObjectStorage : public ObjectStorage {
public:
    explicit HttpObjectStorage(WebRequests& web) : m_Web(web) {}
    QUrl SignedAddress(const OssRelatedInfo& credentials, const QByteArray& method, const QString& objectName,
                       const QDateTime& expiry) const override;
    void Put(const QUrl& signedAddress, const QByteArray& bytes,
             std::function<void(const QString& error)> done) override;

private:
    WebRequests& m_Web;
};
