#pragma once
#include "station/firmware/StationUpgrade.h"
#include "station/layout/StationSpacing.h"
#include "station/messages/StationReplies.h"
#include "station/server/UwbServer.h"
#include "station/StationEnvironment.h"

// The application's base stations: what they have told last, what they can be told, and whether they stand as a show
// needs them. On the main thread.
class StationModule {
public:
    explicit StationModule(const StationEnvironment& environment);
    ~StationModule();
    StationModule(const StationModule&) = delete;

    void StartUwbSever();  // once; stations can connect from then on
    void Update();         // once a frame

    // Once a frame by each screen that needs stations, and by no other: they go to whoever calls them, and the other
    // devices of a class are in the same Wi-Fi.
    void CallStations();

    // ---- What is known. It stays known when the stations go away. ----

    bool IsStationOnline() const { return UwbState() == UwbServerState::Connected; }
    UwbServerState UwbState() const;
    std::optional<double> LastUwbTime() const;  // of their last connection, in the steady seconds of the clock
    const StationMessage::UWBSystemInfos& UWBSystemInfos() const { return m_UWBSystemInfos; }
    const std::vector<StationMessage::UWBStationInfo>& StationInfos() const { return m_UWBSystemInfos.StationInfos; }
    quint8 CurrentBand() const { return m_UWBSystemInfos.CurrentBand; }
    const std::vector<QVector3D>& StationPostions() const {
        return m_StationPositions;
    }  // metres; empty until measured
    // What a scan has found, by device number.
    const std::vector<StationMessage::ScanDeviceResponse>& ScanDeviceResponses() const { return m_ScanDeviceResponses; }
    std::optional<StationMessage::ScanDeviceResponse> GetScanDeviceResponseByDeviceNumber(quint16 deviceNumber) const;
    void ResetScanDeviceResponses();

    float StationHeight = 1.5f;  // metres above the ground, as the user says
    bool StationCalibrated() const { return m_StationCalibrated; }
    void SetStationCalibrated(bool success) { m_StationCalibrated = success; }

    // ---- Checks ----

    struct StationStatus {
        bool isOnline = false, isCharged = false, hasSameVersion = false;
        bool IsWell() const { return isOnline && isCharged && hasSameVersion; }
    };
    StationStatus CheckStationStatus(int stationID) const;
    int CheckStationVersion() const;  // 0: all the same; 1: some differ; -1: can't be told
    // Metres from one station to the next, once around a layout of 4, 6 or 8; empty while they aren't known.
    std::vector<float> GetDistanceBetweenStations(int stationCapacity) const;

    struct AllStationStatus {
        bool areOnline = false, areCharged = false, haveSameVersion = false, areCalibrated = false;
        bool IsWell() const { return areOnline && areCharged && haveSameVersion && areCalibrated; }
    };
    AllStationStatus CheckAllStationStatus() const;
    // How much room they give the show in a folder: 1 too little, or it isn't known; -1 too much; 0 just enough.
    int CheckStationRangeStatus(const QString& danceStepFolderPath) const;
    // Whether they stand as that show needs them.
    StationCheck CheckStationPostion(const QString& danceStepFolderPath) const;

    // ---- Telling them something ----

    // The station takes it when it connects the next time. False: none is online, and nothing is sent.
    bool SendBytes(const QByteArray& bytes);
    template <StationMessage::ISendMessage T>
    bool SendStruct(const T& message) {
        return SendBytes(message.ToBytes());
    }

    // Asks and waits. `reply` stays empty when none comes in time:
    //
    //     const StationMessage::StationCapicity request{.Capacity = 6};
    //     std::optional<StationMessage::StationCapicityResponse> reply;
    //     co_await GameEntry::StationModule().LoopPollMsg(request, reply);
    template <StationMessage::ISendMessage TReq, class TResp>
    Routine SendAndWait(TReq sendMsg, std::optional<TResp>& reply, double seconds) {
        return m_UWBServer->SendAndWait<TResp>(sendMsg.ToBytes(), seconds, reply);
    }
    // Asks again and again: 52 times, for about 10 s; each `cnt` is one time less.
    template <StationMessage::ISendMessage TReq, class TResp>
    Routine LoopPollMsg(TReq sendMsg, std::optional<TResp>& reply, int cnt = 0) {
        Forget<TResp>();
        for (; !reply && cnt <= MaxRetries; ++cnt) co_await SendAndWait(sendMsg, reply, RetrySeconds);
    }
    // Waits for the next message of a type.
    template <class T>
    Routine GetMessage(std::optional<T>& message) {
        Forget<T>();
        return m_UWBServer->WaitMsg<T>(message);
    }
    template <class T>
    [[nodiscard]] PacketListener AddListener(std::function<void(const T& message)> callback) {
        return m_UWBServer->AddListener<T>(std::move(callback));
    }

    // ---- Firmware ----

    // Checks the file and sends it to all stations, which takes minutes and ends with no screen. False: another update
    // is still running.
    bool SendUpgradeStation(const QString& filePath, bool downgrade);
    const StationUpgradeStatus& UpgradeStatus() const { return m_Upgrade.Status(); }
    Routine UpgradeStation(float& result) { return m_Upgrade.UpgradeStation(result); }

private:
    static constexpr int MaxRetries = 51;
    static constexpr double RetrySeconds = 0.2;

    // What came too late for an earlier request is no answer to a new one.
    template <class T>
    void Forget() {
        m_UWBServer->GetPacketHandler<T>()->template UnWaitMsg<T>();
    }

    void Merge(const StationMessage::ScanDeviceResponse& response);

    const std::function<QString()> m_FirmwareMD5;
    const std::unique_ptr<UwbServer> m_UWBServer;
    StationUpgrade m_Upgrade;
    bool m_IsStarted = false;
    StationMessage::UWBSystemInfos m_UWBSystemInfos;
    bool m_StationCalibrated = false;
    std::vector<QVector3D> m_StationPositions;
    std::vector<StationMessage::ScanDeviceResponse> m_ScanDeviceResponses;
    std::vector<PacketListener> m_Listeners;
};
