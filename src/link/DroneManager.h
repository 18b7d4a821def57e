#pragma once
#include "link/command/LinkedManager.h"
#include "link/discovery/BeaconReceiver.h"
#include "link/discovery/DiscoveryTips.h"
#include "link/discovery/DroneDiscovery.h"
#include "link/dispatch/MavlinkMessageMgr.h"
#include "link/fleet/Fleet.h"
#include "link/LinkConditions.h"
#include "link/LinkEnvironment.h"
#include "link/LinkTips.h"
#include "link/LocationMode.h"
#include "link/supervision/DroneLinker.h"
#include "link/supervision/LinkWatch.h"
#include "link/supervision/MissedOrders.h"
#include "link/supervision/SettingsSync.h"
#include "link/warnings/DroneStatusTexts.h"
#include "link/warnings/LinkWarnings.h"

#include <QStringList>

// The application's drones: finds them, links them, watches over their links and answers what screens ask about them.
// Each of these is a part of its own; this is where the rest of the application meets them. Made, updated and destroyed
// on the main thread; everything that isn't marked otherwise may be called from any thread.
class DroneManager {
public:
    explicit DroneManager(const LinkEnvironment& environment);
    DroneManager(const DroneManager&) = delete;

    void Update();                        // once a frame
    void OnApplicationFocus(bool focus);  // a phone may have taken the sockets of an application in the background

    // ---- The drones at this moment ----

    // The current drone: the one that was linked last, unless it was lost since.
    std::shared_ptr<::LinkedPlane> LinkedPlane() const { return m_Tables.LinkedPlane(); }
    std::shared_ptr<::LinkedPlane> LinkedPlane(const QString& sn) const { return m_Tables.LinkedPlane(sn); }
    ::LinkedManager LinkedManager() const { return ::LinkedManager(m_Tables); }     // what it can be told
    QString DisconnectedPlaneSN() const { return m_Tables.DisconnectedPlaneSN(); }  // of a current drone that was lost
    DroneTables::NetDevices NetDeviceDict() const { return m_Tables.NetDeviceDict(); }  // all that are heard
    std::shared_ptr<NetDevice> FindBySerial(const QString& sn) const { return m_Tables.FindBySerial(sn); }  // of these
    DroneTables::LinkedPlanes UdpPlaneDict() const { return m_Tables.UdpPlaneDict(); }  // all that are linked
    bool APMode() const;  // the current drone is its own access point, or there is none

    // The serial numbers of those whose link broke in flight, until they are linked again or given up.
    std::vector<QString> LostInFlight() const { return m_Tables.LostInFlight(); }

    void TryConnect(const std::shared_ptr<NetDevice>& device) { m_Linker.TryConnect(device); }
    void Disconnect(const std::shared_ptr<NetDevice>& netDevice, Unbind unbind = Unbind::ByUser) {
        m_Linker.Disconnect(netDevice, unbind);
    }

    // ---- The application ----

    AppMode CurrentAppMode() const { return m_Conditions.appMode; }
    void RefreshCurrentAppMode(AppMode appMode) { m_Conditions.appMode = appMode; }
    bool DeveloperMode() const { return m_Conditions.developerMode; }
    void SetDeveloperMode(bool developerMode) { m_Conditions.developerMode = developerMode; }
    bool NetworkAlive() const { return m_Network->IsAlive(); }
    QHostAddress LocalAddress() const { return m_Network->Address(); }  // on the drones' network; null without one
    QHostAddress BroadcastAddress() const { return m_Network->BroadcastAddress(); }
    QString GetLocalIP_Str() const;  // on the drones' network; loopback without one

    bool DynamicStick = true;     // main thread
    QStringList ConsoleCommands;  // main thread

    // ---- Messages to many drones, or to one without a link ----

    template <class Record>
    void TCP_GroupCastML(const Record& structure, bool isDebug = true) const {
        for (const auto& [address, plane] : UdpPlaneDict()) plane->TCP_SendML(structure, isDebug);
    }
    // To every drone on the network, linked or not, as long as there is a current one.
    template <class Record>
    void BroadCast_MLStructure(const Record& structure, quint16 port = LocalNetwork::PORT_SEND,
                               bool isLog = true) const {
        if (const auto plane = LinkedPlane()) plane->NetDevice()->BroadCast_MLStructure(structure, port, isLog);
    }

    template <class Record>
    void SendMLStructure(const Record& structure, const QHostAddress& ipAddress, quint16 port = LocalNetwork::PORT_SEND,
                         bool isLog = true, std::optional<uint8_t> ipEnd = {}) const {
        const auto ownIpEnd = static_cast<uint8_t>(m_Network->Address().toIPv4Address());
        m_Network->SendMLStructure(structure, {ipAddress, port}, ipEnd.value_or(ownIpEnd), isLog);
    }

    // ---- What a drone has to hear whatever becomes of its link, on the main thread ----

    // Told once it is linked again, if it is lost, or its link breaks before it has heard what it was told now.
    void TellOnceBack(const QString& sn, MissedOrders::Order order) { m_MissedOrders.Keep(sn, std::move(order)); }
    void TellNowOrOnceBack(const QString& sn, const MissedOrders::Order& order);
    void LandOnceBack(const QString& sn);
    void LandOnceBack();  // all that are linked, or lost in flight, of which it tells the user
    void Land(FormationCmdMode mode = FormationCmdMode::Flight);  // the same, and the current one now

    // ---- All linked drones ----

    // One that was lost in flight counts as one that lands.
    bool PilotInFlight(bool landingCounts = true) const { return m_Tables.PilotInFlight(landingCounts); }
    Fleet::IdRange GetZeroLinkedPlaneAndStartEndId() const { return LinkedFleet().GetZeroLinkedPlaneAndStartEndId(); }
    uint16_t StartId() const { return GetZeroLinkedPlaneAndStartEndId().startId; }
    uint16_t EndId() const { return GetZeroLinkedPlaneAndStartEndId().endId; }
    Fleet::MaxSameValue GetMaxSameValue() const { return LinkedFleet().GetMaxSameValue(); }
    std::vector<Fleet::Position> GetAllDronesPosition() const { return LinkedFleet().GetAllDronesPosition(); }

    // Where the drones of a show are to see the origin: x, y and z in centimetres. Main thread.
    struct AuxSetUp {
        int16_t x = 0, y = 0, z = 0, yaw = 0;
        uint16_t startId = 0, endId = 0;
    };
    AuxSetUp GetAuxSetUp(const QString& danceStepFolderPath, LocationMode locationMode, StoreMode storeMode) const;

    // ---- Fit to fly ----

    // True, with a tip, when the software of one of them is too old.
    bool ForceDownloadAndUpgradePilotFirmware(const std::vector<std::shared_ptr<::LinkedPlane>>& linkedPlanes) const;
    bool ForceDownloadAndUpgradePilotFirmware(const std::vector<std::shared_ptr<NetDevice>>& netDevices) const;
    // Of the current drone; false without one and in developer mode.
    bool IsPilotLowBattery(uint8_t minBattery) const;
    bool IsPilotAbnormalTOFAltitude(int16_t minHeight, int16_t maxHeight) const;

    // ---- Warnings, on the main thread ----

    void UpdateMinBattery(bool autoLand, int minBattery) { m_Warnings.UpdateMinBattery(autoLand, minBattery); }
    bool LowMemory() const { return m_Warnings.LowMemory(); }
    DroneStatusTexts& StatusTexts() { return m_StatusTexts; }

private:
    Fleet LinkedFleet() const { return Fleet(m_Tables.UdpPlaneDict()); }
    void UpdateConditions();
    void Announce(const DeviceNews& news);
    void ShowTip(const DeviceNews& news) const;

    const LinkEnvironment m_Environment;
    const std::shared_ptr<LocalNetwork> m_Network;
    LinkConditions m_Conditions;
    const LinkTips m_Tips;
    MavlinkMessageMgr m_Messages;
    DroneTables m_Tables;
    DroneLinker m_Linker;
    DroneDiscovery m_Discovery;
    BeaconReceiver m_Beacons;
    LinkWatch m_Watch;
    DiscoveryTips m_DiscoveryTips;
    SettingsSync m_SettingsSync;
    LinkWarnings m_Warnings;
    DroneStatusTexts m_StatusTexts;
    MissedOrders m_MissedOrders;
    double m_NextSecond;
    Lifeline m_Lifeline;
};
