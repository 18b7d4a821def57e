#pragma once

#include "peers/SimulatedCloudCall.h"

// How far the users of the simulated cloud have come in the level puzzles. Everyone gets all chapters that there are,
// with the user's own results in them.
class SimulatedCloudLevels {
public:
    explicit SimulatedCloudLevels(SimulatedCloudState& state) : m_State(state) {}
    SimulatedCloudEndpoints Endpoints();

    // The chapters as the application ships them. The file is read each time somebody asks.
    void Offer(const QString& chaptersFile) { m_ChaptersFile = chaptersFile; }

    bool keepsLastResult = false;  // of each level; otherwise the best one

private:
    Json ChaptersOf(const std::string& account) const;
    SimulatedCloudReply Keep(const SimulatedCloudCall& call);

    SimulatedCloudState& m_State;
    QString m_ChaptersFile;
};
