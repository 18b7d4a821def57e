#pragma once
#include "engine/frame/Routine.h"
#include "programming/single/real/RealMachine.h"
#include "programming/single/SingleProgramAI.h"

#include <array>

// The blocks with which a program on a real drone looks for codes, tags, lines and colours, which the drone answers
// when it has found something or given up, and for things and people in its live video, which is looked at here.
class VisionBlocks : public RoutineOwner {
public:
    explicit VisionBlocks(RealMachine& machine);
    void Run(const FunctionData& block);

private:
    using WaitingBlock = std::optional<FunctionData>;
    void LookAtVideo(const FunctionData& block);
    void FollowLine(const FunctionData& block, bool ahead);
    void TrackCode(const FunctionData& block, uint8_t type, uint16_t duration);
    void RecogniseCode(const FunctionData& block, float size, uint8_t mode, float yaw = 0);
    Routine AnswerAfter(FunctionData block);
    void DrawFrame(const FunctionData& block) const;

    void OnLineWalkingAck(const mavlink_line_walking_t& answer);
    void OnColorRecognizeAck(const mavlink_colorrecog_t& answer);
    void OnQRRecognite(const mavlink_qrrecognite_deal_t& answer);
    void OnQROrMarkAck(const mavlink_camera_t& answer);
    void Finish(WaitingBlock& waiting, const QString& value = {});

    RealMachine& m_Machine;
    WaitingBlock m_LineBlock, m_ColorBlock, m_TagBlock, m_TrackedCodeBlock, m_RecognisedCodeBlock;
    bool m_IdentifyResult = false;
    QRect m_IdentifyPicturePosition;          // of the last thing that was looked for; empty when it wasn't found
    std::array<float, 4> m_QROrMarkResult{};  // x, y and z in centimetres, and the angle
    const std::array<MavlinkListener, 4> m_Listeners;
    SingleProgramAI m_AI;
};
