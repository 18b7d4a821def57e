/*
 * Runs the blocks that look for something: codes, tags, lines, colours, poses and objects. A block
 * that needs the drone is stored in a waiting slot for its kind and then sent; the listener for
 * that kind notes the result and answers the block through Finish. Poses and objects are searched
 * for in the live video instead and answered from a callback. Results stay in members, where later
 * blocks read them without asking the drone again.
 */
#include "programming/single/real/VisionBlocks.h"

#include "base/tips/ShowTip.h"
#include "engine/data/TextFormat.h"
#include "link/command/FormationCommands.h"
#include "piloting/video/VideoPlayer.h"
#include "programming/single/real/AddedAction.h"
#include "programming/single/real/FlightCommand.h"

#include <cmath>
#include <QStringList>

namespace {

constexpr int ByTheDroneItself = 1;  // DeviceMode
constexpr float UsualCodeSize = 20;  // centimetres
constexpr uint32_t LineSpeed = 500;
constexpr uint32_t GroundLine = 0, LineAhead = 11;  // fun_id

enum CodeMode : uint8_t { Aim = 1, Identify = 2, AimAndTurn = 3 };  // of the drone's own recognition
enum CameraTask : uint8_t { Tag = 0, TrackCode = 1, IdentifyCode = 2, AimAtCode = 3 };

std::array<float, 4> Place(float x, float y, float z, float angle) {
    return {std::round(x * 100), std::round(y * 100), std::round(z * 100), angle};
}

}  // namespace

VisionBlocks::VisionBlocks(RealMachine& machine)
    : m_Machine(machine),
      m_Listeners{
          machine.Listen<mavlink_line_walking_t>([this](const auto& answer) { OnLineWalkingAck(answer); }),
          machine.Listen<mavlink_colorrecog_t>([this](const auto& answer) { OnColorRecognizeAck(answer); }),
          machine.Listen<mavlink_qrrecognite_deal_t>([this](const auto& answer) { OnQRRecognite(answer); }),
          machine.Listen<mavlink_camera_t>([this](const auto& answer) { OnQROrMarkAck(answer); }),
      } {}

// Blocks that only read a stored result or draw are answered at once. The others are answered when
// the drone, the detector or a timer is done, so the program waits for them.
void VisionBlocks::Run(const FunctionData& block) {
    using enum AIFunctionName;
    const bool byTheDrone = block.DeviceMode == ByTheDroneItself;
    switch (AIFunctionName(block.FuncType)) {
        case TrackingQRCode:
            return TrackCode(block, CameraTask::TrackCode, WholeNumber(block.Duration));
        case FlowLineWalking:
            return FollowLine(block, false);
        case CameraLineWalking:
            return FollowLine(block, true);
        case AimingColor:
            Start(AnswerAfter(block));
            return;
        case TrackingPose:
        case TrackingPicture:
            return LookAtVideo(block);
        case TrackingTag:
            m_Machine.switchedOn.tagRecognition = true;
            // There is one slot for each kind, so a new block of the same kind replaces one that
            // still waits, and that one is not answered.
            m_TagBlock = block;
            return m_Machine.Send(mavlink_camera_t{.mode = uint8_t(block.TrackingTargetType)});
        case IdentifyQRCode:
        case FrontCameraIdentifyQRCode:
            // The device mode decides who looks: the drone's own recognition or its camera. The
            // two answer with different messages, so each has its own slot and listener.
            return byTheDrone ? RecogniseCode(block, UsualCodeSize, Identify) : TrackCode(block, IdentifyCode, 0);
        case AimingQRCode:
        case FrontCameraAimingQRCode:
            return byTheDrone ? RecogniseCode(block, UsualCodeSize, Aim) : TrackCode(block, AimAtCode, 4);
        case IdentifyQRCodeWithRadius:
            return RecogniseCode(block, block.Radius, Identify);
        case AimingQRCodeToDegree:
            return RecogniseCode(block, block.Radius, AimAndTurn, block.Angle);
        case GetIdentifyResult:
            // Reading clears the result, so a second question without a new search in between gets
            // "0".
            return m_Machine.Done(block, std::exchange(m_IdentifyResult, false) ? "1" : "0");
        case GetIdentifyColorResult:
            m_ColorBlock = block;
            return m_Machine.Send(mavlink_colorrecog_t{.mode = 1});
        case GetTargetPosition: {
            const QRect& place = m_IdentifyPicturePosition;
            // The program gets two opposite corners, not a size: x 10 with a width of 30 gives 10
            // and 40. Reading leaves the place as it is, so it can be asked for again.
            return m_Machine.Done(block, Format("{0},{1},{2},{3}", place.x(), place.y(), place.x() + place.width(),
                                                place.y() + place.height()));
        }
        case GetQRAndDroneProperty: {
            const auto [x, y, z, angle] = m_QROrMarkResult;
            return m_Machine.Done(block, Format("{0},{1},{2},{3}", x, y, z, angle));
        }
        case CoordinateDrawingFrame:
            DrawFrame(block);
            return m_Machine.Done(block);
        case DeleteImageFrame:
            if (VideoPlayer* player = VideoPlayer::Current()) player->CloseRectTarget();
            return m_Machine.Done(block);
        default:
            return;
    }
}

// Without a video nothing is ever found, and the user has to know why.
void VisionBlocks::LookAtVideo(const FunctionData& block) {
    // The search is started all the same, since the block is only answered from its callback.
    if (!VideoPlayer::PictureNow()) ShowTip("50101");
    if (block.FuncType == int(AIFunctionName::TrackingPose)) {
        // The callback holds a copy of the block, because the reference may be gone by the time it
        // is called. A pose gives no place, so the one from the last object stays.
        return m_AI.PoseDetect(block.TrackingTargetType, [this, block](int, bool found) {
            m_IdentifyResult = found;
            m_Machine.Done(block);
        });
    }
    m_AI.ObjectDetect(block.TrackingTargetType, [this, block](int, bool found, const QRect& place) {
        m_IdentifyResult = found;
        m_IdentifyPicturePosition = place;
        m_Machine.Done(block);
    });
}

void VisionBlocks::FollowLine(const FunctionData& block, bool ahead) {
    (ahead ? m_Machine.switchedOn.lineAhead : m_Machine.switchedOn.lineOnTheGround) = true;
    AddActions(m_Machine, block);
    m_LineBlock = block;
    // A negative distance is sent as 0; turned into an unsigned number, -5 would become
    // 4294967291.
    m_Machine.Send(mavlink_line_walking_t{.fun_id = ahead ? LineAhead : GroundLine,
                                          .dist = uint32_t(std::max<int16_t>(WholeNumber(block.Distance), 0)),
                                          .tv = LineSpeed,
                                          .way_color = uint8_t(block.LineColor)});
}

void VisionBlocks::TrackCode(const FunctionData& block, uint8_t type, uint16_t duration) {
    // Only real tracking moves along with added actions; identifying and aiming share this path
    // without them.
    if (type == CameraTask::TrackCode) AddActions(m_Machine, block);
    m_Machine.switchedOn.codeTracking = true;
    m_TrackedCodeBlock = block;
    // The type comes back in the answer, where it tells which slot to finish and whether there is
    // a result to keep.
    m_Machine.Send(
        mavlink_camera_t{.time_duration = duration, .mode = uint8_t(block.TrackingTargetType), .type = type});
}

// A landing on a code sends the same kind of message, and its answers are heard here too. The slot
// is then normally empty, so Finish does nothing with them.
void VisionBlocks::RecogniseCode(const FunctionData& block, float size, uint8_t mode, float yaw) {
    m_Machine.switchedOn.codeRecognition = true;
    m_RecognisedCodeBlock = block;
    m_Machine.Send(mavlink_qrrecognite_deal_t{.time_duration = 5,
                                              .search_radius = 1,
                                              .qr_size = size,
                                              .qr_id = block.TrackingTargetType,
                                              .yaw_r = yaw,
                                              .mode = mode});
}

// Takes the block by value, since the routine lives on after the caller's reference has ended.
Routine VisionBlocks::AnswerAfter(FunctionData block) {
    AddActions(m_Machine, block);
    co_await Seconds(block.Duration);
    m_Machine.Done(block);
}

// Marks a place in the live video, if that is open.
void VisionBlocks::DrawFrame(const FunctionData& block) const {
    VideoPlayer* player = VideoPlayer::Current();
    if (!player) return;
    const QStringList parts = block.Position.split(',');
    // The text holds two corners: "10,20,50,80" is a frame at 10,20 that is 40 wide and 60 high.
    // With any other number of parts, all corners are 0 and the frame has no size.
    const auto corner = [&](int i) { return parts.size() == 4 ? parts[i].toInt() : 0; };
    player->UpdateRectTarget({{.rect_name = block.Data,
                               .position = QPointF(corner(0), corner(1)),
                               .width = corner(2) - corner(0),
                               .height = corner(3) - corner(1)}});
}

void VisionBlocks::OnLineWalkingAck(const mavlink_line_walking_t& answer) {
    // The line on the ground answers with colour 0 or 255, and other values belong to the line
    // ahead. This decides which switch is cleared; the waiting slot is the same for both.
    const bool ahead = answer.way_color != 0 && answer.way_color != 255;
    (ahead ? m_Machine.switchedOn.lineAhead : m_Machine.switchedOn.lineOnTheGround) = false;
    Finish(m_LineBlock);
}

void VisionBlocks::OnColorRecognizeAck(const mavlink_colorrecog_t& answer) {
    Finish(m_ColorBlock, Format("{0},{1},{2}", answer.r, answer.g, answer.b));
}

void VisionBlocks::OnQRRecognite(const mavlink_qrrecognite_deal_t& answer) {
    enum Status : int8_t { Found = 2, FoundAndAimed = 3 };
    if (answer.status < Found) {
        // Nothing found yet: an old position must not be read as a new one, and the block goes on
        // waiting.
        m_QROrMarkResult = {};
        return;
    }
    m_Machine.switchedOn.codeRecognition = false;
    // Statuses 2 and 3 mean found; a higher one ends the search without a find. Aiming leaves the
    // last result alone.
    if (answer.mode == Identify) m_IdentifyResult = answer.status <= FoundAndAimed;
    m_QROrMarkResult = Place(answer.x_com, answer.y_com, answer.z_com, answer.yaw_com);
    Finish(m_RecognisedCodeBlock);
}

void VisionBlocks::OnQROrMarkAck(const mavlink_camera_t& answer) {
    if (answer.type > AimAtCode) return;
    const bool isTag = answer.type == Tag;
    // Tracking and aiming bring no result, so what an earlier search has found stays readable.
    if (isTag || answer.type == IdentifyCode) {
        m_IdentifyResult = answer.result == 1;
        m_QROrMarkResult = Place(answer.x, answer.y, answer.z, answer.angle);
    }
    (isTag ? m_Machine.switchedOn.tagRecognition : m_Machine.switchedOn.codeTracking) = false;
    Finish(isTag ? m_TagBlock : m_TrackedCodeBlock);
}

// Answers a waiting block and empties its slot. The slot is emptied first, so an answer that the
// drone repeats finds nothing and the program doesn't go on twice.
void VisionBlocks::Finish(WaitingBlock& waiting, const QString& value) {
    const WaitingBlock block = std::exchange(waiting, {});
    if (!block) return;
    FunctionReturnData answer = FunctionReturnData::Done(*block, value);
    // Compares the address of the slot, which still holds after it has been emptied.
    const bool isMotion = &waiting == &m_LineBlock || block->FuncType == int(AIFunctionName::TrackingQRCode);
    if (isMotion) answer.EmbedId = block->EmbedId;
    m_Machine.Answer(answer);
    if (isMotion && block->Embeds(ProgrammingClassName::BasicFunctions)) {
        // The light embedded in a motion ends with that motion. Clearing the flag tells the
        // cleaning up that no endless light is left to cancel.
        m_Machine.Send(CommunicationMgr::MavLink::GetFormationCmd_Cancel_RGB(m_Machine.Id()));
        m_Machine.switchedOn.endlessLight = false;
    }
}
