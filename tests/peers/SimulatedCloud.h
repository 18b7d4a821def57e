#pragma once

#include "peers/SimulatedCloudAccounts.h"
#include "peers/SimulatedCloudLevels.h"
#include "peers/SimulatedCloudOffers.h"
#include "peers/SimulatedCloudProfiles.h"
#include "peers/SimulatedCloudServer.h"
#include "peers/SimulatedCloudSkills.h"

// The cloud service made of software: it registers users, shows the codes that others would get by message, keeps their
// things, and a test can make it misbehave.
class SimulatedCloud {
public:
    explicit SimulatedCloud(const QString& stateFile = {});

    std::function<void(const QString&)> OnEvent;

    bool TurnOn(quint16 port = 0) { return m_Server.TurnOn(port); }
    void TurnOff() { m_Server.TurnOff(); }
    QString Address() const { return m_Server.Address(); }

    // Hands out a file from now on, whole or in parts; gives its address.
    std::string Publish(const std::string& name, const QByteArray& content);

    SimulatedCloudState& State() { return m_State; }
    SimulatedCloudLevels& Levels() { return m_Levels; }
    QString LastCode() const { return QString::fromStdString(m_Accounts.LastCode()); }
    const std::vector<SimulatedCloudServer::Request>& Requests() const { return m_Server.requests; }
    int TimesAsked(const QByteArray& path) const;

    // Faults.
    void EndSessions();  // all of them
    void AnswerSlowly(int milliseconds) { m_Server.delay = milliseconds; }
    void AnswerNow() { m_Server.AnswerNow(); }  // whoever has waited longest
    // Whatever is asked, or only what begins with a path.
    void AnswerAlways(const SimulatedCloudServer::Answer& answer, const QByteArray& path = {}) {
        m_Fault = answer;
        m_FaultyPath = path;
    }
    void AnswerAsUsual() { m_Fault.reset(); }

private:
    SimulatedCloudServer::Answer Answer(const SimulatedCloudServer::Request& request);
    SimulatedCloudReply Reply(const std::string& path, const SimulatedCloudCall& call);
    SimulatedCloudCall Understand(const SimulatedCloudServer::Request& request);

    SimulatedCloudState m_State;
    SimulatedCloudAccounts m_Accounts;
    SimulatedCloudProfiles m_Profiles;
    SimulatedCloudOffers m_Offers;
    SimulatedCloudSkills m_Skills;
    SimulatedCloudLevels m_Levels;
    SimulatedCloudEndpoints m_ForEverybody, m_ForUsers;
    std::map<QByteArray, QByteArray> m_Files;  // by path
    std::optional<SimulatedCloudServer::Answer> m_Fault;
    QByteArray m_FaultyPath;
    SimulatedCloudServer m_Server;
};
