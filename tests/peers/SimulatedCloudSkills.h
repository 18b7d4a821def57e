#pragma once

#include "peers/SimulatedCloudCall.h"

// The projects that users of the simulated cloud have uploaded: programs for one drone and for teams.
class SimulatedCloudSkills {
public:
    explicit SimulatedCloudSkills(SimulatedCloudState& state) : m_State(state) {}
    SimulatedCloudEndpoints Endpoints();

private:
    Json& SkillsOf(const std::string& account);
    SimulatedCloudReply Keep(const SimulatedCloudCall& call, int infoId);

    SimulatedCloudState& m_State;
};
