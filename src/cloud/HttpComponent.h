#pragma once
#include "cloud/CloudEnvironment.h"
#include "cloud/http/WebRequestPacket.h"
#include "engine/frame/Routine.h"
#include "engine/net/Lifeline.h"

#include <map>
#include <set>

struct HttpReply;

// The client of the cloud service. A request goes out with the headers that are set when it is added. Its answer comes
// back as the event of its response class, and a failure as a WebRequestFailureEventArgs.
//
//     GameEntry::Http().AddWebRequest(PasswordLoginRequest(account, password));
class HttpComponent : RoutineOwner {
public:
    enum class UrlVersion { Beta = 0, Official = 1 };
    enum class ServerLocation { SZ = 0, HK = 1 };  // mainland China, everywhere else

    explicit HttpComponent(const CloudEnvironment& environment);

    void Initialize();  // begins to watch the network and the login
    void Shutdown();

    // Chooses the server of the latest login, or else by the language, and drops the session.
    void RefreshOfficialUrl();
    UrlVersion CurrentUrlVersion() const;

    // Headers of all later requests to the cloud; every request tells by itself what kind of client this is. An empty
    // value changes nothing.
    static constexpr const char* SessionHeader = "sendsessid";  // of the login
    void AddRequestHeader(const QString& key, const QString& value);
    void RemoveRequestHeader(const QString& key);

    // What is given as `userData` comes back with the answer or the failure.
    void AddWebRequest(const WebRequestPacketBase& packet, std::any userData = {});
    // To a server on the local network. It never gets the session, and its answers say nothing about the login.
    void AddLANRequest(const WebRequestPacketBase& packet, std::any userData = {});

    // Asks whether the session still holds, unless there is none to ask about.
    void CheckMultiPlayerLogin();

    bool NetworkReachable = false;
    int AddressesLength = 0;    // that the last look at the network found
    bool LoginInvalid = false;  // the cloud has ended the session
    ServerLocation m_ServerLocation = ServerLocation::SZ;

    // What the user has answered once is not asked again in this run.
    bool IgnoreUpgradeSoftware = false;
    bool IgnoreDownloadFirmware = false;
    bool IgnoreDownloadUWBFirmware = false;
    std::set<QString> IgnoreUpgradeFirmware;  // of these drones, by serial number

private:
    using Headers = std::map<QByteArray, QByteArray>;
    struct Sent {
        WebRequestPacketBase packet;
        std::any userData;
        QByteArray login = {};  // the session of the login, when it went with that
    };
    Routine WatchNetwork();
    Routine WatchLogin();
    QByteArray Session() const;  // empty without one
    void Send(const QString& address, Headers headers, const Sent& sent);
    void Receive(const Sent& sent, const HttpReply& reply);
    void Fail(const Sent& sent, const QString& error);

    const CloudEnvironment m_Environment;
    QString m_Url;
    Headers m_HeaderDict;
    Lifeline m_Lifeline;
};
