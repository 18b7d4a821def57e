/*
 * Sends a flight or light block to the drone as a formation command and keeps both in a waiting
 * list until an acknowledgement with the same command and token ends the block. A refused command
 * stays in the list and goes out again from Update, so Update has to run every frame. Landing on a
 * code takes several steps and is left to QRLanding, which gets the acknowledgements for as long
 * as it runs.
 */
#include "programming/single/real/FlightBlocks.h"

#include "base/GameEntry.h"
#include "base/tips/ShowMessageMgr.h"
#include "base/tips/ShowTip.h"
#include "engine/data/Log.h"
#include "engine/data/TextFormat.h"
#include "engine/frame/Now.h"
#include "link/command/CommandTokens.h"
#include "link/DroneManager.h"
#include "programming/single/real/AddedAction.h"
#include "programming/single/real/FlightCommand.h"

#include <algorithm>

namespace {

enum Result : uint8_t { Accepted = 1, Refused = 240, WrongHeight = 241, BatteryTooLow = 242, Finished = 255 };

constexpr double SecondsToNextTry = 0.2;
constexpr uint32_t CannotFlyText = 135;  // the drone has said why it takes no commands

void TellWhyNot(const mavlink_formation_cmd_ack_t& ack) {
    if (ack.result == WrongHeight) ShowTip("90037");
    if (ack.result != BatteryTooLow) return;
    const auto command = MAV_FORMATION_CMD(ack.cmd);
    const bool isWild = command == MAV_FORMATION_CMD::BOUNCE || command == MAV_FORMATION_CMD::FLIP;
    GameEntry::ShowMessageMgr().ShowBlackTipFormat_L("90038", 2.5f, isWild ? 30 : 1);
}

}  // namespace

// The landing hands its last command to Send, so that LAND waits in the list like other commands
// and its acknowledgement answers the block. The listener is the last member and so is destroyed
// first, before the list that its callback uses.
FlightBlocks::FlightBlocks(RealMachine& machine)
    : m_Machine(machine),
      m_QRLanding(machine,
                  [this](const mavlink_formation_cmd_t& land, const FunctionData& block) { Send(land, block); }),
      m_OnFormationAck(machine.Listen<mavlink_formation_cmd_ack_t>([this](const auto& ack) { OnFormationAck(ack); })) {}

void FlightBlocks::Run(const FunctionData& block) {
    std::optional<mavlink_formation_cmd_t> command = FlightCommand(block, m_Machine.Id());
    FireAlong(m_Machine, block);
    switch (BasicFunctionName(block.FuncType)) {
        case BasicFunctionName::QRLand:
            return m_QRLanding.Begin(block, QRLanding::AtTheCode);
        case BasicFunctionName::QRLandWithLimit:
            return m_QRLanding.Begin(block, QRLanding::TurnedLikeTheCode);
        case BasicFunctionName::UpdateDroneLightEffect:
            m_Machine.switchedOn.light = true;
            break;
        default:
            break;
    }
    if (!command) return;
    if (block.Embeds(ProgrammingClassName::BasicFunctions)) {
        m_Machine.switchedOn.light = true;
        // A flight command carries the embedded light in the same message, so the light needs no
        // entry or answer of its own.
        command->param4 = LightWord(block);
    }
    Send(*command, block);
}

void FlightBlocks::Send(const mavlink_formation_cmd_t& command, const FunctionData& block) {
    m_Waiting.push_back({command, block});
    m_Machine.Send(command);
}

void FlightBlocks::OnFormationAck(const mavlink_formation_cmd_ack_t& ack) {
    Log::Info(Format("formation_ack:cmd={0},token={1},result={2}", ack.cmd, ack.token, ack.result));
    if (ack.result == Accepted) return;
    // The descent of a landing is not in the waiting list, so its acknowledgement has to reach the
    // routine. Accepted has returned above and ends no step.
    if (m_QRLanding.IsRunning()) return m_QRLanding.OnFormationAck(ack);

    const auto info = std::ranges::find_if(m_Waiting, [&](const FormationInfo& waiting) {
        return waiting.command.cmd == ack.cmd && waiting.command.token == ack.token;
    });
    if (info == m_Waiting.end()) return;
    switch (ack.result) {
        case Refused:
            // With a new token, a late answer to the refused try no longer matches this entry.
            info->command.token = CommunicationMgr::MavLink::formationToken++;
            info->sendAgainAt = SteadySeconds() + SecondsToNextTry;
            return;
        case WrongHeight:
        case BatteryTooLow:
        case Finished: {
            // Erasing destroys the entry, and the answer still needs its block.
            const FunctionData block = info->block;
            m_Waiting.erase(info);
            TellWhyNot(ack);
            return m_Machine.Done(block);
        }
        default:
            return;
    }
}

void FlightBlocks::Update() {
    m_QRLanding.Update();
    SendRefusedAgain();
}

void FlightBlocks::SendRefusedAgain() {
    const bool canFly = GameEntry::DroneMgr().StatusTexts().StatusTextId != CannotFlyText && !m_Machine.IsOnTheGround();
    for (FormationInfo& info : m_Waiting) {
        if (!info.sendAgainAt) continue;
        // A refusal is worth another try only in the air and while the drone takes commands;
        // otherwise the whole program ends.
        if (!canFly) return m_Machine.GiveUp();
        if (SteadySeconds() < *info.sendAgainAt) continue;
        // Cleared so that it goes out once and not in every frame; another refusal sets it again.
        // Refused at 10.0 s, it leaves in the first frame from 10.2 s on.
        info.sendAgainAt.reset();
        m_Machine.Send(info.command);
    }
}
