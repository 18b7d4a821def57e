#pragma once
#include "engine/frame/EventArgs.h"
#include "programming/protocol/ProgrammingTypes.h"

#include <QString>

// What an editor page reports about the user's program, on its way from an adapter to the screens.

// The page sends the program since somebody asked for it.
struct UpdateBlockJsonDataEventArgs : EventArgs<UpdateBlockJsonDataEventArgs> {
    UpdateBlockJsonDataEventArgs(const QString& blockJsonData, const QString& blockPythonData, bool modified)
        : BlockJsonData(blockJsonData), BlockPythonData(blockPythonData), Modified(modified) {}
    bool GetPythonAndJson() const { return !BlockJsonData.isEmpty() && !BlockPythonData.isEmpty(); }

    QString BlockJsonData;
    QString BlockPythonData;
    bool Modified;  // since it was loaded or saved
};

struct ModifiedBlocksEventArgs : EventArgs<ModifiedBlocksEventArgs> {
    ModifiedBlocksEventArgs(int number, const QString& message, bool modified)
        : BlocksNumber(number), BlocksMessage(message), Modified(modified) {}
    int BlocksNumber;
    QString BlocksMessage;
    bool Modified;  // since the program was loaded or saved
};

// All blocks have run, or they can't in this order.
struct AllCommandClearEventArgs : EventArgs<AllCommandClearEventArgs> {
    explicit AllCommandClearEventArgs(ProgramDroneStatus status) : DroneStatus(status) {}
    ProgramDroneStatus DroneStatus;
};
