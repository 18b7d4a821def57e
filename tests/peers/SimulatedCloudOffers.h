#pragma once

#include "peers/SimulatedCloudCall.h"
#include "peers/SimulatedCloudShows.h"

// What the simulated cloud has for everybody: packages, notices and shows; and what it keeps of everyone's games.
class SimulatedCloudOffers {
public:
    explicit SimulatedCloudOffers(SimulatedCloudState& state) : m_State(state) {}
    SimulatedCloudEndpoints ForEverybody();
    SimulatedCloudEndpoints ForUsers();
    SimulatedCloudShows& Shows() { return m_Shows; }

private:
    SimulatedCloudReply Package(const SimulatedCloudCall& call);
    SimulatedCloudReply Notices(const SimulatedCloudCall& call);
    SimulatedCloudReply Notice(const SimulatedCloudCall& call);
    SimulatedCloudReply Ranks(const SimulatedCloudCall& call);
    void MarkAsRead(Json& notice, const std::string& account);

    SimulatedCloudState& m_State;
    SimulatedCloudShows m_Shows;
};
