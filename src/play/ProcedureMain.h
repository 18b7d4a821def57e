#pragma once
#include "cloud/packets/DancePackets.h"
#include "link/LocationMode.h"
#include "link/StoreMode.h"
#include "play/ProcedureGame.h"

#include <functional>
#include <set>

class NetDevice;

// Programming with blocks, alone or for a team, and formation shows. Holds what the formation screens share.
class ProcedureMain : public ProcedureGame {
public:
    static constexpr qint16 YawNotSet = -32768;

    ProcedureMain() : ProcedureGame(SceneId::Menu) {}
    std::optional<SceneId> Scene() const override { return SceneId::Main; }
    void OnEnter(StateMachine& stateMachine) override;
    void OnLeave(StateMachine& stateMachine, bool isShutdown) override;

    void GotoMenu() { RequestExit(); }

    // The numbers of the linked drones that don't stand where the chosen show starts them; height doesn't count.
    std::set<int> DronesOutOfPlace() const;
    bool IsAllPlaceNormal() const { return Yaw != YawNotSet && DronesOutOfPlace().empty(); }

    ::DanceStepInfo DanceStepInfo;  // the chosen show; empty without one
    QString DanceStepFolderPath;
    ::LocationMode LocationMode = ::LocationMode::QR;
    ::StoreMode StoreMode = ::StoreMode::Universal;
    qint16 Yaw = YawNotSet;  // heading of the swarm

    // Only the console knows, while it is open: whether it has yet to upload, and whether a drone has missed the latest
    // upload. Until then drones may hold the chosen show as it was before.
    bool IsUploadToCome = false;
    std::function<bool(const NetDevice&)> LacksDance;

protected:
    QString AnalyticsEvent(GameMode mode) const override;
};
