#pragma once
#include "link/device/LinkedPlane.h"
#include "link/dispatch/MavlinkMessageMgr.h"
#include "programming/protocol/FunctionReturnData.h"
#include "programming/single/real/CleanUp.h"

// The drone on which a program runs, from its first block to its last, and what the parts of the run share.
class RealMachine {
public:
    using SendAnswer = std::function<void(const FunctionReturnData&)>;
    RealMachine(std::shared_ptr<LinkedPlane> plane, SendAnswer sendAnswer)
        : m_Plane(std::move(plane)), m_SendAnswer(std::move(sendAnswer)) {}

    const std::shared_ptr<LinkedPlane>& Plane() const { return m_Plane; }
    uint16_t Id() const { return m_Plane->PlaneID(); }
    mavlink_report_flight_data_t FlightData() const { return m_Plane->NetDevice()->t206(); }
    bool IsOnTheGround() const { return m_Plane->NetDevice()->ReportsGround(); }

    template <class Record>
    void Send(const Record& command) const {
        m_Plane->TCP_SendML(command);
    }
    // Hears this drone, on the main thread, for as long as the result lives.
    template <class Record>
    [[nodiscard]] MavlinkListener Listen(std::function<void(const Record&)> callback) const {
        return CommunicationMgr::MavLink::AddMLMsgListener<Record>(
            [address = m_Plane->IPAddress(), callback = std::move(callback)](const Record& message,
                                                                             const EndPoint& sender) {
                if (sender.address == address) callback(message);
            },
            true);
    }

    void Answer(const FunctionReturnData& answer) const { m_SendAnswer(answer); }
    void Done(const FunctionData& block, const QString& value = {}) const {
        Answer(FunctionReturnData::Done(block, value));
    }

    // The drone doesn't do a block: the program can't go on.
    void GiveUp() { m_HasGivenUp = true; }
    bool HasGivenUp() const { return m_HasGivenUp; }

    SwitchedOn switchedOn;

private:
    const std::shared_ptr<LinkedPlane> m_Plane;
    const SendAnswer m_SendAnswer;
    bool m_HasGivenUp = false;
};
