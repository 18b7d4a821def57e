#include "battle/controller/BattleController.h"

#include "base/GameEntry.h"
#include "engine/data/TextFormat.h"
#include "engine/device/Device.h"
#include "link/command/PlaneCommands.h"
#include "piloting/sticks/PilotSticks.h"

#include <algorithm>

using namespace CommunicationMgr;

void BattleController::OnOpen(std::any userData) {
    BaseController::OnOpen(userData);
    InitBattleNetListener();
}

void BattleController::InitBattleNetListener() {
    const auto onHit = [this](const mavlink_plane_ack_extend_t& report, const EndPoint& sender) {
        const QString attacker = report.extend.ToText();
        Log::Info(Format("被击:id = {0},result = {1},type = {2},attackSN = {3}", report.plane_id, report.result,
                         report.type, attacker));
        const auto plane = LinkedPlane();
        if (!plane || sender.address != plane->IPAddress())
            return Log::Error(Format("{0}非本机受伤消息", sender.ToString()));
        GetHit(attacker);
    };
    m_plane_ack_extend_Listener->Listen(MAV_PLANE_CMD_LASER, onHit);
}

void BattleController::OnUpdate(float elapseSeconds, float realElapseSeconds) {
    BaseController::OnUpdate(elapseSeconds, realElapseSeconds);
    if (!m_Sticks->Keys().Holds(Qt::Key_Space)) return;
    Atk_SingleLaser([](const mavlink_plane_ack_t& ack) {
        if (ack.result == 1) Log::Info("发射成功");
    });
}

void BattleController::GetHit(const QString&) {
    if (IsShake) Device::Current().Vibrate(230);
    hp = std::max(0, hp - 1);
}

void BattleController::Atk_SingleLaser(PlaneAck resultHandle) {
    TCPSendPlaneCommand(LinkedPlane(), MavLink::Plane_Cmd_SingleLaser(MyPlaneid()), {}, std::move(resultHandle));
}

void BattleController::MultiLaser(uint8_t frequency) {
    TCPSendPlaneCommand(LinkedPlane(), MavLink::Plane_Cmd_MultiLaser(MyPlaneid(), frequency));
}

void BattleController::Plane_Cmd_MultiLoopLaser(uint8_t frequency, uint8_t loops) {
    TCPSendPlaneCommand(LinkedPlane(), MavLink::Plane_Cmd_MultiLoopLaser(MyPlaneid(), frequency, loops));
}

void BattleController::StopLaser() { TCPSendPlaneCommand(LinkedPlane(), MavLink::Plane_Cmd_StopLaser(MyPlaneid())); }
