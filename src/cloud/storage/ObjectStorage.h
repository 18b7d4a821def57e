#pragma once
#include "cloud/storage/OssRelatedInfo.h"

#include <functional>
#include <QDateTime>
#include <QUrl>

// Where the pictures of users are kept: named objects in buckets.
class ObjectStorage {
public:
    virtual ~ObjectStorage() = default;

    // An address that allows one thing ("PUT") with one object for a while.
    virtual QUrl SignedAddress(const OssRelatedInfo& credentials, const QByteArray& method, const QString& objectName,
                               const QDateTime& expiry) const = 0;

    // `done` gets the fault, none on success; it comes later, on the main thread.
    virtual void Put(const QUrl& signedAddress, const QByteArray& bytes,
                     std::function<void(const QString& error)> done) = 0;
};
