#pragma once
#include "engine/frame/EventArgs.h"
#include "levels/protocol/LevelMessages.h"
#include "programming/protocol/ProgrammingTypes.h"

// What the parts of a level tell each other while it is played.

// A tile has finished what the running command began there. With `GameOver` the run ends as well.
struct InteractiveCompleteEventArgs : EventArgs<InteractiveCompleteEventArgs> {
    InteractiveCompleteEventArgs(bool gameOver, bool landOnApronPoint)
        : GameOver(gameOver), LandOnApronPoint(landOnApronPoint) {}
    bool GameOver;
    bool LandOnApronPoint;  // the level is solved
};

struct InterruptCommandEventArgs : EventArgs<InterruptCommandEventArgs> {
    InterruptCommandEventArgs(MoveCommandsFunctionName moveCommands, int blockHashCode)
        : MoveCommands(moveCommands), BlockHashCode(blockHashCode) {}
    MoveCommandsFunctionName MoveCommands;
    int BlockHashCode;
};

// A tile pushes the drone on.
struct DroneMoveStepsEventArgs : EventArgs<DroneMoveStepsEventArgs> {
    DroneMoveStepsEventArgs(int steps, bool halfStep, ::Direction direction)
        : Steps(steps), HalfStep(halfStep), Direction(direction) {}
    int Steps;
    bool HalfStep;          // the way is blocked: half a step there and back
    ::Direction Direction;  // seen from the drone
};

// The drone performs a command: for the tiles that have a part in it.
struct EmbedCommandEventArgs : EventArgs<EmbedCommandEventArgs> {
    EmbedCommandEventArgs(MoveCommandsFunctionName moveCommands, LevelEmbedCommandsFunctionName embedCommands,
                          const ::LevelFunctionData& levelFunctionData)
        : MoveCommands(moveCommands), EmbedCommands(embedCommands), LevelFunctionData(levelFunctionData) {}
    MoveCommandsFunctionName MoveCommands;
    LevelEmbedCommandsFunctionName EmbedCommands;
    ::LevelFunctionData LevelFunctionData;  // with the duration of the drone's motion
};

// Play this level again, or load the next: the one that is current in the settings by now.
struct ResetLevelGameEventArgs : EventArgs<ResetLevelGameEventArgs> {
    explicit ResetLevelGameEventArgs(bool loadNextLevel) : LoadNextLevel(loadNextLevel) {}
    bool LoadNextLevel;
};

// The user has started or stopped the program, or cleared it.
struct RunningLevelButtonClickEventArgs : EventArgs<RunningLevelButtonClickEventArgs> {
    RunningLevelButtonClickEventArgs(bool running, bool resetProgrammingArea)
        : Running(running), ResetProgrammingArea(resetProgrammingArea) {}
    bool Running;
    bool ResetProgrammingArea;
};

// By how much the counters of the level screen grow.
struct UpdateCollectItemsEventArgs : EventArgs<UpdateCollectItemsEventArgs> {
    int DiamondNumber = 0;
    int BackpackNumber = 0;
    int SaplingNumber = 0;
    int TreeletNumber = 0;
    int BigTreeNumber = 0;
    int FloreScenceNumber = 0;
    int FruiterNumber = 0;
    int FruitBasketNumber = 0;
    int PhotoNumber = 0;
    int ElectromagneticNumber = 0;
};

// A turret has hit the drone. It falls, and with it on the ground the run ends.
struct DroneShotEventArgs : EventArgs<DroneShotEventArgs> {};

struct UpdateLevelGameSpeedEventArgs : EventArgs<UpdateLevelGameSpeedEventArgs> {
    explicit UpdateLevelGameSpeedEventArgs(float gameSpeed) : GameSpeed(gameSpeed) {}
    float GameSpeed;  // 1, 1.5 or 2: the time scale of every motion in the level
};

// A move will pass over a tile that pushes.
struct UpdateLevelStepsEventArgs : EventArgs<UpdateLevelStepsEventArgs> {
    UpdateLevelStepsEventArgs(int allSteps, int steps) : AllSteps(allSteps), Steps(steps) {}
    int AllSteps;  // of the move
    int Steps;     // that remain behind the tile
};
