#pragma once
#include "engine/frame/Routine.h"
#include "programming/single/real/RealMachine.h"

// Lands a drone on a code: it looks for the code from above and from low down, and then lands.
class QRLanding : public RoutineOwner {
public:
    enum Mode : uint8_t { AtTheCode = 1, TurnedLikeTheCode = 3 };
    using SendLand = std::function<void(const mavlink_formation_cmd_t& land, const FunctionData& block)>;
    QRLanding(RealMachine& machine, SendLand sendLand);

    void Begin(const FunctionData& block, Mode mode);  // in place of one that runs
    bool IsRunning() const { return m_Landing.IsRunning(); }
    void OnFormationAck(const mavlink_formation_cmd_ack_t& ack);
    void Update();  // once a frame

private:
    Routine Land(FunctionData block, Mode mode);
    void LookForCode(const FunctionData& block, Mode mode);
    void OnCodeRecognised(const mavlink_qrrecognite_deal_t& answer);
    Routine StepDone();

    RealMachine& m_Machine;
    const SendLand m_SendLand;
    RoutineHandle m_Landing;
    bool m_StepDone = false;
    const MavlinkListener m_OnQRRecognite;
};
