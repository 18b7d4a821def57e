#pragma once
#include "levels/drone/LevelDroneMotions.h"
#include "levels/protocol/LevelMessages.h"

// Carries out the blocks of a level's program: the drone moves, looks or shines, and the tiles hear what it does.
class LevelCommands {
public:
    // Called when a block is done, with what the drone has read, if that was its purpose.
    using Done = std::function<void(const QString& value)>;
    LevelCommands(Node& drone, float levelGameSpeed) : m_Drone(drone), m_Motions(drone, levelGameSpeed) {}

    // Throws ValueError, before anything happens, when the block makes no sense. Landings, and flights from a
    // guidepost, are done when the tile says so.
    void Run(LevelFunctionData command, const Done& done);
    LevelDroneMotions& Motions() { return m_Motions; }

private:
    float Start(LevelFunctionData& command, const Done& done);
    void StartFromGuidepost(LevelFunctionData& command, const LevelDroneMotions::Callback& done);
    int FindTree(const LevelFunctionData& command) const;  // that the command is for; 0: none
    void TellTiles(const LevelFunctionData& command);
    QString ReadTagCard(Direction direction) const;
    QString FindLandingPoint() const;

    Node& m_Drone;
    LevelDroneMotions m_Motions;
    Tween m_LateNotice;  // for the tiles: of a light
};
