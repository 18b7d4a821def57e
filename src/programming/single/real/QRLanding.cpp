/*
 * Runs a landing on a code as a routine that sends a request, sleeps until the drone answers and
 * goes on with the next step. Two sources wake it through one flag: the recognition listener, and
 * the formation acknowledgements that the owner passes on while the routine runs. The final LAND
 * goes through the owner's callback, because the owner waits for its answer.
 */
#include "programming/single/real/QRLanding.h"

#include "link/command/FormationCommands.h"
#include "programming/single/real/FlightCommand.h"

static constexpr int16_t LowHeight = 80, DescentSpeed = 80;  // centimetres, and centimetres a second

QRLanding::QRLanding(RealMachine& machine, SendLand sendLand)
    : m_Machine(machine),
      m_SendLand(std::move(sendLand)),
      m_OnQRRecognite(
          machine.Listen<mavlink_qrrecognite_deal_t>([this](const auto& answer) { OnCodeRecognised(answer); })) {}

void QRLanding::Begin(const FunctionData& block, Mode mode) {
    m_Landing.Stop();
    m_Landing = Start(Land(block, mode));
}

Routine QRLanding::Land(FunctionData block, Mode mode) {
    const int16_t height = m_Machine.FlightData().z;
    if (height > LowHeight) {
        LookForCode(block, mode);
        co_await StepDone();
        // From a height of 200 it goes down by 120, which leaves 80 for the second look.
        m_Machine.Send(MoveCommand(Direction::Down, height - LowHeight, DescentSpeed, m_Machine.Id()));
        co_await StepDone();
    }
    LookForCode(block, mode);
    co_await StepDone();
    const auto land = CommunicationMgr::MavLink::GetFormationCmd_LAND(FormationCmdMode::Program, m_Machine.Id());
    // The routine ends here, so the acknowledgement of LAND is no longer taken for a step of it.
    m_SendLand(land, block);
}

void QRLanding::LookForCode(const FunctionData& block, Mode mode) {
    static constexpr float SmallestCode = 6, UsualCode = 20;
    m_Machine.switchedOn.codeRecognition = true;
    m_Machine.Send(mavlink_qrrecognite_deal_t{.time_duration = 5,
                                              .search_radius = 1,
                                              .qr_size = block.Radius < SmallestCode ? UsualCode : block.Radius,
                                              .qr_id = block.TrackingTargetType,
                                              .yaw_r = block.Angle,
                                              .mode = mode});
}

Routine QRLanding::StepDone() {
    // Cleared for each step, or the end of the last one would pass for the end of this one.
    m_StepDone = false;
    co_await Until([this] { return m_StepDone; });
}

void QRLanding::OnFormationAck(const mavlink_formation_cmd_ack_t& ack) {
    using enum MAV_FORMATION_CMD;
    const auto command = MAV_FORMATION_CMD(ack.cmd);  // those that say nothing about where the drone is:
    m_StepDone |=
        command != SET_RGB && command != CANSEL_RGB && command != ENABLE_AVOIDANCE && command != DISABLE_AVOIDANCE;
}

void QRLanding::OnCodeRecognised(const mavlink_qrrecognite_deal_t& answer) {
    static constexpr int8_t StillLooking = 1;
    // Any higher status ends the step, and the landing goes on whatever it says.
    if (answer.status <= StillLooking) return;
    m_Machine.switchedOn.codeRecognition = false;
    m_StepDone = true;
}

void QRLanding::Update() {
    if (!IsRunning()) return;
    // The routine is over once it has sent its own LAND, so a landing seen here was started by
    // something else and the remaining steps make no sense.
    if (m_Machine.IsOnTheGround() || m_Machine.Plane()->DroneStatus() == NetDevice::Landing) m_Machine.GiveUp();
}
