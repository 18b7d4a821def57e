#include "cloud/ExternalDataComponent.h"

#include "base/files/FileUtility.h"
#include "base/vision/AIModels.h"
#include "cloud/data/ProfileChangedEventArgs.h"
#include "cloud/data/StoredLogin.h"
#include "cloud/HttpComponent.h"
#include "cloud/storage/ObjectStorage.h"
#include "engine/data/Localization.h"
#include "engine/data/Log.h"
#include "engine/data/PlainFileName.h"
#include "engine/data/RecordFile.h"
#include "engine/data/Settings.h"
#include "engine/data/TextFormat.h"
#include "engine/frame/Clock.h"

#include <QDir>

static constexpr double SecondsBetweenLooksAtNetwork = 3;
static constexpr int SecondsToUpload = 15 * 60;

static bool WriteFile(const QString& path, const QString& text) {
    return FileUtility::FileWriteAllTextAsync(path, text).result();
}

ExternalDataComponent::ExternalDataComponent(const CloudEnvironment& environment, HttpComponent& http,
                                             ObjectStorage& storage)
    : m_Environment(environment),
      m_Http(http),
      m_Storage(storage),
      m_PilotFirmware("飞控", environment.dataFolder + "/Firmware/FirmwareInfo.json",
                      environment.dataFolder + "/Firmware/Firmware.img"),
      m_UWBFirmware("基站", environment.dataFolder + "/Firmware/UWBFirmwareInfo.json",
                    environment.dataFolder + "/Firmware/QZ_UWB.bin"),
      m_ProfileSync(environment.event, http, *this) {}

void ExternalDataComponent::Initialize() { Start(FollowNetwork()); }

void ExternalDataComponent::Shutdown() { StopRoutines(); }

Routine ExternalDataComponent::FollowNetwork() {
    for (;;) {
        GetDeviceLongitudeAndLatitude();
        m_ProfileSync.Update();
        co_await RealSeconds(SecondsBetweenLooksAtNetwork);
    }
}

void ExternalDataComponent::GetDeviceLongitudeAndLatitude() {
    const bool hasComeBack = m_Http.NetworkReachable && !m_Online;
    m_Online = m_Http.NetworkReachable;
    if (!hasComeBack || !Device::Current().IsMobile()) return;
    Device::Current().RequestLocation(m_Lifeline.Bind([this](const std::optional<QPointF>& place) {
        if (!place) return Log::Error("Location service initialization failed");
        m_LongitudeLatitude = *place;
        Log::Info(Format("获取设备的经纬度信息,经度:{0},纬度:{1}", place->x(), place->y()));
    }));
}

QString ExternalDataComponent::UserId() const {
    if (!m_UserDetailInfo.uid.isEmpty()) return m_UserDetailInfo.uid;
    const QString uid = StoredLogin::UserId(m_Environment.setting);  // the profile may be unreadable
    return IsPlainFileName(uid) ? uid : "NullValue";
}

QString ExternalDataComponent::UserFolder() const { return m_Environment.dataFolder + '/' + UserId(); }

QString ExternalDataComponent::ProfilePath() const { return UserFolder() + "/UserDetailInfo.json"; }

void ExternalDataComponent::LoadUserDetailInfo() {
    m_UserDetailInfo = {};
    const QString uid = StoredLogin::UserId(m_Environment.setting);
    if (!IsPlainFileName(uid)) return;  // nobody is logged in
    const QString path = Format("{0}/{1}/UserDetailInfo", m_Environment.dataFolder, uid);
    if (QFile::exists(path + ".txt")) {  // written by an earlier version
        QFile::remove(path + ".json");
        QFile::rename(path + ".txt", path + ".json");
    }
    QString error;
    const auto profile = ReadRecordFile<::UserDetailInfo>(path + ".json", &error);
    if (profile && profile->uid == uid) {
        m_UserDetailInfo = *profile;
    } else {
        if (profile) error = "it belongs to another user";
        Log::Error(Format("用户信息: 解析用户信息失败, errorMessage={0}", error));
    }
}

void ExternalDataComponent::SyncUserDetailInfo() {
    LoadUserDetailInfo();
    const QString sessid = StoredLogin::Sessid(m_Environment.setting);
    if (StoredLogin::UserId(m_Environment.setting).isEmpty() || sessid.isEmpty()) return m_ProfileSync.Cancel();
    m_Http.AddRequestHeader(HttpComponent::SessionHeader, sessid);
    const bool isOnMainland = m_Http.m_ServerLocation == HttpComponent::ServerLocation::SZ;
    m_Environment.setting.SetBool(StoredLogin::IsOnMainland, isOnMainland);
    m_ProfileSync.Start();
    m_ProfileSync.Update();
}

bool ExternalDataComponent::OverWriteUserDetailInfo(const ::UserDetailInfo& userDetailInfo) {
    const bool isVisitor = userDetailInfo.uid.isEmpty();
    if (!isVisitor && !IsPlainFileName(userDetailInfo.uid)) {
        Log::Error("The id of a user would lead out of the data folder");
        return false;
    }
    m_UserDetailInfo = userDetailInfo;
    if (!IsPlainFileName(m_UserDetailInfo.photoName)) m_UserDetailInfo.photoName.clear();
    if (isVisitor) return true;
    QDir().mkpath(UserFolder());
    QFile::setPermissions(UserFolder(), QFile::ReadOwner | QFile::WriteOwner | QFile::ExeOwner);  // and nobody else's
    m_Environment.event.FireNow(this, ProfileChangedEventArgs());
    return WriteFile(ProfilePath(), ToJsonText(m_UserDetailInfo));
}

void ExternalDataComponent::PutObjectToCloudStorage(const OssRelatedInfo& credentials, const QString& photoName,
                                                    const QByteArray& photoBytes,
                                                    std::function<void(const QString& error)> done) {
    const QDateTime now = m_Environment.clock.Now();
    if (credentials.epoint.isEmpty() || credentials.kid.isEmpty() || credentials.ksecret.isEmpty()) {
        Log::Warning(Format("用户信息: 用于上传到OSS的相关数据不存在! {0:HH:mm:ss}", now));
        return done("there are no credentials");
    }
    const QString name = Format("{0}/{1}.png", credentials.oname, photoName);
    const QUrl address = m_Storage.SignedAddress(credentials, "PUT", name, now.addSecs(SecondsToUpload));
    m_Storage.Put(address, photoBytes, [name, done = std::move(done)](const QString& error) {
        if (error.isEmpty()) {
            Log::Info(Format("User Info: Put object {0} succeeded.", name));
        } else {
            Log::Error(Format("Put object {0} failed. \n{1}", name, error));
        }
        done(error);
    });
}

void ExternalDataComponent::LoadCustomSettings() {
    m_CustomSettings = {};
    const QString path = UserFolder() + "/CustomSettings";
    QFile::remove(path + ".txt");  // of an earlier version; it said something else
    if (!QFile::exists(path + ".json")) return;
    QString error;
    if (const auto settings = ReadRecordFile<::CustomSettings>(path + ".json", &error)) {
        m_CustomSettings = *settings;
    } else {
        Log::Error(
            Format("读取本地存储的用户自定义设置信息失败,{0}! {1:HH:mm:ss:fff}", error, m_Environment.clock.Now()));
    }
}

bool ExternalDataComponent::OverWriteCustomSettings(QPointF leftLookOrDownBg, QPointF rightLookUpOrDownBg,
                                                    QPointF leftFireButton, QPointF rightFireButton, QPointF leftStick,
                                                    QPointF rightStick) {
    const auto whole = [](double value) { return qint16(qint32(value)); };
    m_CustomSettings = {whole(leftLookOrDownBg.x()),    whole(leftLookOrDownBg.y()), whole(rightLookUpOrDownBg.x()),
                        whole(rightLookUpOrDownBg.y()), whole(leftFireButton.x()),   whole(leftFireButton.y()),
                        whole(rightFireButton.x()),     whole(rightFireButton.y()),  whole(leftStick.x()),
                        whole(leftStick.y()),           whole(rightStick.x()),       whole(rightStick.y())};
    QDir().mkpath(UserFolder());  // a visitor may have none yet
    return WriteFile(UserFolder() + "/CustomSettings.json", ToJsonText(m_CustomSettings));
}

void ExternalDataComponent::LoadLocalFirmwareInfo() {
    m_PilotFirmware.Load();
    m_UWBFirmware.Load();
}

bool ExternalDataComponent::CheckOrCreateAuditStatusFile() const {
    if (Device::Current().Info().kind != DeviceKind::IPhone) return true;
    QFile file(AuditStatusPath());
    return file.open(QFile::ReadOnly) && file.readAll() == Format("{0}:1", m_Environment.applicationVersion()).toUtf8();
}

void ExternalDataComponent::OverWriteAuditStatusFile(quint8 auditStatus) {
    if (Device::Current().Info().kind != DeviceKind::IPhone) return;
    WriteFile(AuditStatusPath(), Format("{0}:{1}", m_Environment.applicationVersion(), auditStatus));
}

std::vector<DanceStepInfo> ExternalDataComponent::LoadDanceStepInfos(StoreMode storeMode, LocationMode locationMode) {
    return m_DanceCatalogue.Load(UserFolder(), storeMode, locationMode);
}

bool ExternalDataComponent::OverWriteDanceStepInfos(const std::vector<DanceStepInfo>& danceStepInfos,
                                                    StoreMode storeMode, LocationMode locationMode) {
    return m_DanceCatalogue.OverWrite(danceStepInfos, UserFolder(), storeMode, locationMode);
}

std::optional<DanceStepPaths> ExternalDataComponent::GetDanceStepPaths(const DanceStepInfo& danceStepInfo) const {
    return DanceCatalogue::PathsOf(danceStepInfo, UserFolder());
}

QString ExternalDataComponent::GetDanceStepName(const DanceStepInfo& danceStepInfo) const {
    switch (m_Environment.localization.CurrentLanguage()) {
        case Language::ChineseSimplified:
            return danceStepInfo.name;
        case Language::ChineseTraditional:
            return danceStepInfo.nameTw.isEmpty() ? danceStepInfo.name : danceStepInfo.nameTw;
        default:
            return danceStepInfo.nameEn;
    }
}

void ExternalDataComponent::OverWriteAIModuleMNNFiles() {
    if (!std::exchange(m_InitAIModule, true)) AIModels::Prepare(m_Environment.dataFolder);
}
