#include "programming/single/real/AddedAction.h"

#include "link/command/FormationCommands.h"
#include "link/command/PlaneCommands.h"
#include "programming/single/real/FlightCommand.h"

#include <algorithm>

using namespace CommunicationMgr::MavLink;

void FireAlong(RealMachine& machine, const FunctionData& block) {
    if (!block.Embeds(ProgrammingClassName::EmitterFunctions)) return;
    machine.switchedOn.laser = true;
    mavlink_plane_command_t command = Plane_Cmd_MultiLoopLaser(machine.Id(), std::clamp(block.Frequency, 1, 14),
                                                               std::clamp(block.LaserLoops, 1, 255));
    command.ack = 0;
    machine.Send(command);
}

void AddActions(RealMachine& machine, const FunctionData& block) {
    FireAlong(machine, block);
    if (!block.Embeds(ProgrammingClassName::BasicFunctions)) return;
    machine.switchedOn.endlessLight = true;
    machine.Send(GetMLS_Formation_Cmd(SET_RGB, FormationCmdMode::Program, machine.Id(), {.param4 = LightWord(block)}));
}
