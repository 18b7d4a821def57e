/*
 * Carries out the parts of LinkedManager that need more than a builder and Send. Commands that are
 * answered pass through PlaneToAnswer, which registers the waiting callbacks before the message
 * leaves, so that a quick answer isn't missed.
 */
#include "link/command/LinkedManager.h"

#include "engine/data/Log.h"
#include "link/command/CommandTokens.h"

uint16_t LinkedManager::LinkedPlaneId() const {
    const auto plane = LinkedPlane();
    return plane ? plane->PlaneID() : 0;
}

// With a null drone the callbacks run at once with empty answers; the key isn't used then.
void LinkedManager::AnswerNothing() const {
    for (const auto& answer : m_Answers) answer(nullptr, 0);
}

// The drone to send to, whose answer is awaited from now on. None when there is no drone: everyone has been answered.
std::shared_ptr<LinkedPlane> LinkedManager::PlaneToAnswer(int64_t key) const {
    // Looked up once, so that the callbacks listen to the very drone that the command goes to.
    auto plane = LinkedPlane();
    for (const auto& answer : m_Answers) answer(plane.get(), key);
    return plane;
}

void LinkedManager::UpdatePlaneCameraAngle(uint16_t angle, CAMERA_PITCH type) const {
    auto command = CommunicationMgr::MavLink::Plane_Cmd_Pitch(LinkedPlaneId(), type, angle);
    // Asks the drone for an answer only when somebody waits for one.
    command.ack = !m_Answers.empty();
    if (const auto plane = PlaneToAnswer(AnswerKey(command))) plane->UDP_SendML(command);
}

void LinkedManager::ColorTrackTarget(const mavlink_color_track_target_t& target) const {
    if (const auto plane = LinkedPlane()) plane->TCP_SendML(target);
}

void LinkedManager::FirmwareFileHeads(mavlink_file_heads_t heads) const {
    // The heads are a copy, so the number is filled in without touching the caller's.
    heads.plane_id = LinkedPlaneId();
    if (const auto plane = LinkedPlane()) plane->TCP_SendML(heads);
}

void LinkedManager::UpdateWiFiNameOrPassword(uint8_t type, const QString& wifiName, const QString& password) const {
    constexpr int Room = 20;  // bytes that the message has for each
    const QByteArray ssid = wifiName.toUtf8(), psk = password.toUtf8();
    // Bytes count, not characters: seven Chinese characters take 21 bytes in UTF-8 and are
    // refused, six take 18 and fit. The check comes before a token is drawn or a listener is set.
    if (ssid.size() > Room || psk.size() > Room) {
        Log::Error("The Wi-Fi name or password is too long for the drone");
        return AnswerNothing();
    }
    Send(mavlink_wifi_sets_t{.token = CommunicationMgr::MavLink::systemToken++,
                             .plane_id = LinkedPlaneId(),
                             .type = type,
                             .ack = 1,
                             .ssid = ssid,
                             .psk = psk});
}
