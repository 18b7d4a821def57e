#pragma once
#include "engine/frame/EventSubscriptions.h"
#include "levels/commands/LevelCommands.h"
#include "levels/protocol/LevelEvents.h"
#include "programming/protocol/CommandQueue.h"
#include "programming/protocol/ProgrammingAdapter.h"

#include <optional>

struct Pose;

// Runs the program of a level, block by block, on the simulated drone. The page sends the next block when it has got
// the answer to the last one: each block is answered exactly once, by its own motion or by a tile, or it was in the
// wrong order and the run is over.
class LevelGameProgrammingAdapter : public ProgrammingAdapter {
public:
    static constexpr QVector3D DroneScale{1.8f, 1.8f, 1.8f};  // as large as a cell

    // Where the map lets the drone begin; nothing while there is no map.
    using BornPose = std::function<std::optional<Pose>()>;
    LevelGameProgrammingAdapter(EditorChannel page, BornPose bornPose);

    void Initialize() override;
    void OnUpdate() override;
    void Shutdown() override;
    void InitProgrammingAdapter(Node& drone) override;

    ProgramDroneStatus DroneStatus() const { return m_DroneStatus; }
    const QString& BlockJsonData() const { return m_BlockJsonData; }  // the program that ran last

private:
    struct Command {
        LevelFunctionData data;
        bool isAnswered = false;
    };
    enum class Order { CarryOut, Skip, Refuse };

    EditorChannel::MessageCallback MessageReceiver() override { return m_Queue.Receiver(); }
    void TakeMessage();
    void HandleReport(const LevelFunctionData& report);
    void RunCommand(const LevelFunctionData& data);
    Order CheckOrder(MoveCommandsFunctionName command) const;
    void Complete(const std::shared_ptr<Command>& command, const QString& value = {});
    void Request(FunctionReturnType type) const;
    void SendSavedBlockJsonData() const;
    void ResetDronePerformance();

    void OnDroneMoveSteps(const EventSender& sender, const DroneMoveStepsEventArgs& e);
    void OnInteractiveComplete(const EventSender& sender, const InteractiveCompleteEventArgs& e);
    void OnDroneShot(const EventSender& sender, const DroneShotEventArgs& e);
    void OnRunningLevelButtonClick(const EventSender& sender, const RunningLevelButtonClickEventArgs& e);
    void OnUpdateLevelGameSpeed(const EventSender& sender, const UpdateLevelGameSpeedEventArgs& e);
    void OnResetLevelGame(const EventSender& sender, const ResetLevelGameEventArgs& e);

    const BornPose m_BornPose;
    CommandQueue<LevelFunctionData> m_Queue;
    bool m_StopReceiveMessage = false;
    QString m_BlockJsonData;
    Node* m_Drone = nullptr;
    std::optional<LevelCommands> m_Commands;  // once the drone is there
    ProgramDroneStatus m_DroneStatus = ProgramDroneStatus::Standby;
    std::shared_ptr<Command> m_Command;  // the last one that was carried out; none after a reset
    std::shared_ptr<const void> m_Run = std::make_shared<int>();  // answers that are to go out end with it
    EventSubscriptions m_Events;
};
