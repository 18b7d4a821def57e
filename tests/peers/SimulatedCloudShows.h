#pragma once

#include "peers/SimulatedCloudServer.h"
#include "peers/SimulatedCloudState.h"

// The shows that the simulated cloud offers to fly, and their files.
class SimulatedCloudShows {
public:
    static constexpr const char* FilesPath = "/shows/";

    Json Catalogue(int bookType, const std::string& address);
    SimulatedCloudServer::Answer Download(const QByteArray& path);

private:
    const QByteArray& File(const QByteArray& name);  // null when there is none

    std::map<QByteArray, QByteArray> m_Files;  // that somebody has asked for
};
