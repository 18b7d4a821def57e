#pragma once
#include "engine/data/JsonRecord.h"

#include <functional>

// What the update server says about the newest version.
struct VersionInfo {
    bool ForceUpdateGame = false;  // the application itself is too old
    QString LatestGameVersion;
    int InternalGameVersion = 0;
    int InternalResourceVersion = 0;
    QString UpdatePrefixUri;  // where the resources lie
    int VersionListLength = 0, VersionListHashCode = 0;
    int VersionListCompressedLength = 0, VersionListCompressedHashCode = 0;

    static constexpr auto Fields() {
        return std::tuple{Field("ForceUpdateGame", &VersionInfo::ForceUpdateGame),
                          Field("LatestGameVersion", &VersionInfo::LatestGameVersion),
                          Field("InternalGameVersion", &VersionInfo::InternalGameVersion),
                          Field("InternalResourceVersion", &VersionInfo::InternalResourceVersion),
                          Field("UpdatePrefixUri", &VersionInfo::UpdatePrefixUri),
                          Field("VersionListLength", &VersionInfo::VersionListLength),
                          Field("VersionListHashCode", &VersionInfo::VersionListHashCode),
                          Field("VersionListCompressedLength", &VersionInfo::VersionListCompressedLength),
                          Field("VersionListCompressedHashCode", &VersionInfo::VersionListCompressedHashCode)};
    }
};

struct ResourceFailure {
    QString name;
    QString uri;
    QString errorMessage;
    int retryCount = 0, totalRetryCount = 0;
};

// Hears how the resources come in.
class ResourceUpdateListener {
public:
    virtual ~ResourceUpdateListener() = default;
    virtual void OnResourceUpdateStart(const QString& name) = 0;
    virtual void OnResourceUpdateChanged(const QString& name, int currentLength) = 0;
    virtual void OnResourceUpdateSuccess(const QString& name, int compressedLength) = 0;
    virtual void OnResourceUpdateFailure(const ResourceFailure& failure) = 0;
    virtual void OnUpdateResourcesComplete(bool result) = 0;
};

// Keeps the resources of this installation as new as those on the update server. Every answer comes on the main thread.
class ResourceManager {
public:
    virtual ~ResourceManager() = default;

    virtual void SetUpdatePrefixUri(const QString& uri) = 0;
    virtual bool IsVersionListUpToDate(int internalResourceVersion) const = 0;
    // `done` gets the address of the list, and what went wrong: none on success.
    virtual void UpdateVersionList(const VersionInfo& version,
                                   std::function<void(const QString& uri, const QString& errorMessage)> done) = 0;

    virtual void VerifyResources(std::function<void(int count, qint64 totalLength)> started,
                                 std::function<void(const QString& name, bool isSound)> verified,
                                 std::function<void(bool result)> done) = 0;
    virtual void CheckResources(
        std::function<void(int updateCount, qint64 compressedLength, qint64 uncompressedLength)> done) = 0;
    virtual void UpdateResources(ResourceUpdateListener& listener) = 0;
    virtual qint64 CurrentSpeed() const = 0;  // bytes a second
};
