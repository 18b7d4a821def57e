#pragma once

#include <nlohmann/json.hpp>

#include <QDateTime>
#include <QString>

#include <functional>

using Json = nlohmann::ordered_json;

// All that the simulated cloud remembers, in one file that people can read and change while it is off. Without a file
// it is forgotten at the end.
class SimulatedCloudState {
public:
    explicit SimulatedCloudState(const QString& filePath);

    Json json;
    std::function<QDateTime()> now = [] { return QDateTime::currentDateTime(); };

    void Save() const;
    Json* Account(const std::string& account);  // by phone number or e-mail address; none when it is unknown
    std::string NewSession(const std::string& account);
    void EndSessions(const std::string& account);

    // A hard text to guess, for sessions and secrets.
    static std::string NewSecret();

private:
    const QString m_FilePath;
};
