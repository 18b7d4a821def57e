#pragma once
#include "cloud/CloudEnvironment.h"
#include "cloud/data/CustomSettings.h"
#include "cloud/data/DanceCatalogue.h"
#include "cloud/data/DanceFolderReader.h"
#include "cloud/data/FirmwareRecord.h"
#include "cloud/data/ProfileSync.h"
#include "engine/frame/Routine.h"

class HttpComponent;
class ObjectStorage;

// The data of the user on this device: the profile, where the flight controls lie, the shows, and the firmware at hand.
// Operations that save answer false, after a log line, when that failed, as on a full disk; the file is then as it was.
class ExternalDataComponent : public DanceFolderReader, RoutineOwner {
public:
    ExternalDataComponent(const CloudEnvironment& environment, HttpComponent& http, ObjectStorage& storage);

    void Initialize();  // begins to follow the network
    void Shutdown();

    // All that belongs to the current user lies in one folder; visitors share one.
    QString UserId() const;  // "NullValue" for visitors
    QString UserFolder() const;

    const ::UserDetailInfo& UserDetailInfo() const { return m_UserDetailInfo; }  // empty for visitors
    QString ProfilePath() const;  // the time of this file tells how new the profile is: only a new profile may touch it
    void LoadUserDetailInfo();    // of the stored login
    void SyncUserDetailInfo();    // the same, then brings it together with the one in the cloud
    bool OverWriteUserDetailInfo(const ::UserDetailInfo& userDetailInfo);

    // Puts the picture of a user into the storage of the cloud. `done` gets the fault, none on success.
    void PutObjectToCloudStorage(const OssRelatedInfo& credentials, const QString& photoName,
                                 const QByteArray& photoBytes, std::function<void(const QString& error)> done);

    const ::CustomSettings& CustomSettings() const { return m_CustomSettings; }
    void LoadCustomSettings();
    bool OverWriteCustomSettings(QPointF leftLookOrDownBg, QPointF rightLookUpOrDownBg, QPointF leftFireButton,
                                 QPointF rightFireButton, QPointF leftStick, QPointF rightStick);

    // What was last downloaded for drones and for base stations.
    const ::LocalFirmwareInfo& LocalFirmwareInfo() const { return m_PilotFirmware.Info(); }
    const ::LocalFirmwareInfo& LocalUWBFirmwareInfo() const { return m_UWBFirmware.Info(); }
    void LoadLocalFirmwareInfo();  // both
    const QString& LocalPilotFirmwarePath() const { return m_PilotFirmware.ImagePath(); }
    const QString& LocalUWBFirmwarePath() const { return m_UWBFirmware.ImagePath(); }
    // A new image takes the place of the one before together with its record, or neither does.
    bool OverWriteLocalPilotFirmwareInfo(const PackageInfo& firmwareInfo, const QString& newImagePath = {}) {
        return m_PilotFirmware.Save(firmwareInfo, newImagePath);
    }
    bool OverWriteLocalUWBFirmwareInfo(const PackageInfo& firmwareInfo, const QString& newImagePath = {}) {
        return m_UWBFirmware.Save(firmwareInfo, newImagePath);
    }

    // Where this device is, in degrees; 0, 0 until it is known.
    QPointF LongitudeLatitude() const { return m_LongitudeLatitude; }

    // Whether visitors may enter: on an iPhone only once the cloud has said so for this version.
    bool CheckOrCreateAuditStatusFile() const;
    void OverWriteAuditStatusFile(quint8 auditStatus);

    // The shows of the user. `FullDanceStepInfos` is the catalogue that was last loaded or written.
    const std::vector<DanceStepInfo>& FullDanceStepInfos() const { return m_DanceCatalogue.Full(); }
    std::vector<DanceStepInfo> LoadDanceStepInfos(StoreMode storeMode, LocationMode locationMode);
    bool OverWriteDanceStepInfos(const std::vector<DanceStepInfo>& danceStepInfos, StoreMode storeMode,
                                 LocationMode locationMode);
    std::optional<DanceStepPaths> GetDanceStepPaths(const DanceStepInfo& danceStepInfo) const;
    QString GetDanceStepName(const DanceStepInfo& danceStepInfo) const;  // in the language of the user

    // Gets ready what recognises things and people in the live video, once a run.
    void OverWriteAIModuleMNNFiles();

private:
    Routine FollowNetwork();
    void GetDeviceLongitudeAndLatitude();
    QString AuditStatusPath() const { return m_Environment.dataFolder + "/AuditStatus.txt"; }

    const CloudEnvironment m_Environment;
    HttpComponent& m_Http;
    ObjectStorage& m_Storage;
    ::UserDetailInfo m_UserDetailInfo;
    ::CustomSettings m_CustomSettings;
    DanceCatalogue m_DanceCatalogue;
    FirmwareRecord m_PilotFirmware, m_UWBFirmware;
    ProfileSync m_ProfileSync;
    QPointF m_LongitudeLatitude;
    bool m_Online = false;
    bool m_InitAIModule = false;
    Lifeline m_Lifeline;
};
