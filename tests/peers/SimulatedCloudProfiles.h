#pragma once

#include "peers/SimulatedCloudCall.h"
#include "peers/SimulatedCloudServer.h"

// Profiles of the simulated cloud, with the storage for their pictures: it takes a picture only at an address that was
// signed with the credentials that the cloud has handed out.
class SimulatedCloudProfiles {
public:
    explicit SimulatedCloudProfiles(SimulatedCloudState& state) : m_State(state) {}
    SimulatedCloudEndpoints Endpoints();

    static constexpr const char* StoragePath = "/storage/";
    SimulatedCloudServer::Answer Store(const SimulatedCloudServer::Request& request);

private:
    SimulatedCloudReply HandOutCredentials(const SimulatedCloudCall& call);
    SimulatedCloudReply TakeNewPicture(const SimulatedCloudCall& call);
    bool IsSigned(const SimulatedCloudServer::Request& request) const;
    void Change(const std::string& account, const Json& changes);

    SimulatedCloudState& m_State;
    std::map<std::string, std::string> m_Secrets;  // by the id of the key
};
