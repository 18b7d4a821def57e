#include "levels/commands/LevelGameProgrammingAdapter.h"

#include "base/GameEntry.h"
#include "engine/frame/Now.h"
#include "engine/scene/Node.h"
#include "levels/chapters/ChapterInfoComponent.h"
#include "levels/world/LevelGameUtility.h"
#include "levels/world/MovePlanner.h"
#include "programming/protocol/ProgrammingEvents.h"
#include "programming/protocol/ValueParsers.h"

using enum MoveCommandsFunctionName;

static bool IsBlock(MoveCommandsFunctionName message) {
    return message >= Launch && message <= OpticalFlowLandingPoint;
}

LevelGameProgrammingAdapter::LevelGameProgrammingAdapter(EditorChannel page, BornPose bornPose)
    : ProgrammingAdapter(std::move(page)), m_BornPose(std::move(bornPose)), m_Events(GameEntry::Event()) {}

void LevelGameProgrammingAdapter::Initialize() {
    ProgrammingAdapter::Initialize();
    m_Events.Subscribe(this, &LevelGameProgrammingAdapter::OnDroneMoveSteps);
    m_Events.Subscribe(this, &LevelGameProgrammingAdapter::OnInteractiveComplete);
    m_Events.Subscribe(this, &LevelGameProgrammingAdapter::OnDroneShot);
    m_Events.Subscribe(this, &LevelGameProgrammingAdapter::OnRunningLevelButtonClick);
    m_Events.Subscribe(this, &LevelGameProgrammingAdapter::OnUpdateLevelGameSpeed);
    m_Events.Subscribe(this, &LevelGameProgrammingAdapter::OnResetLevelGame);
}

void LevelGameProgrammingAdapter::InitProgrammingAdapter(Node& drone) {
    m_Drone = &drone;
    m_Commands.emplace(drone, LevelGameUtility::LevelGameSpeed);
}

void LevelGameProgrammingAdapter::OnUpdate() {
    ProgrammingAdapter::OnUpdate();
    if (!m_Commands) return;  // messages wait for the drone
    CheckDownBlock(*m_Drone);
    TakeMessage();
}

void LevelGameProgrammingAdapter::Shutdown() {
    ProgrammingAdapter::Shutdown();
    m_Events.Clear();
    m_Run.reset();
    m_Commands.reset();
    m_Drone = nullptr;
}

// ---- The page ----

void LevelGameProgrammingAdapter::TakeMessage() {
    const std::optional<LevelFunctionData> message = m_Queue.Take();
    if (!message) return;
    const bool isOfLevel = message->ClassType == LevelProgrammingClassName::MoveCommands;
    if (isOfLevel && message->FuncType == BlocksNumber) {  // also counts while no program runs
        return GameEntry::Event().Fire(
            this, std::make_unique<ModifiedBlocksEventArgs>(message->BlocksNumber, QString(), false));
    }
    if (m_StopReceiveMessage) return;
    if (!isOfLevel)
        return Log::Error(Format("积木指令类型{0}转换失败! {1:HH:mm:ss:fff}", message->ClassType, WallTime()));
    IsBlock(message->FuncType) ? RunCommand(*message) : HandleReport(*message);
}

void LevelGameProgrammingAdapter::HandleReport(const LevelFunctionData& report) {
    switch (report.FuncType) {
        case AllCommandClear:
            return GameEntry::Event().Fire(this,
                                           std::make_unique<AllCommandClearEventArgs>(ProgramDroneStatus::Standby));
        case Connected:
            Log::Info(Format("网页连接成功! {0:HH:mm:ss:fff}", WallTime()));
            return SendSavedBlockJsonData();
        case MoveCommandsFunctionName::BlockJsonData:
            m_BlockJsonData = QString(report.BlockJsonData).remove('\\');
            return;
        case ScratchLoadComplete:
            Log::Info(Format("网页加载完成! {0:HH:mm:ss:fff}", WallTime()));
            return CloseLoadingForm();
        default:
            return;
    }
}

void LevelGameProgrammingAdapter::Request(FunctionReturnType type) const {
    SendWebMessage(LevelHtmlInfos{.FuncType = int(type)});
}

void LevelGameProgrammingAdapter::SendSavedBlockJsonData() const {
    const LevelInfo* level = GameEntry::ChapterInfo().CurrentLevel();
    QString program = level ? QString(level->BlockJsonData).remove("\\'") : QString();
    const FunctionReturnData page = LoadProgramRequest(program);
    SendWebMessage(LevelHtmlInfos{.FuncType = page.FuncType,
                                  .ActiveBlocksId = level ? level->ActiveBlocksId : QString(),
                                  .BlockJsonData = page.BlockJsonData,
                                  .Language = page.Language,
                                  .WebPageScale = page.WebPageScale});
}

// ---- One block after another ----

void LevelGameProgrammingAdapter::RunCommand(const LevelFunctionData& data) {
    const auto command = std::make_shared<Command>(data);
    switch (CheckOrder(data.FuncType)) {
        case Order::Refuse:
            Request(FunctionReturnType::StopCommand);
            return GameEntry::Event().Fire(this,
                                           std::make_unique<AllCommandClearEventArgs>(ProgramDroneStatus::Standby));
        case Order::Skip:
            return Complete(command);
        case Order::CarryOut:
            break;
    }
    m_Command = command;
    m_DroneStatus = data.FuncType == Launch  ? ProgramDroneStatus::Launch
                    : data.FuncType == Apron ? ProgramDroneStatus::Land
                                             : ProgramDroneStatus::Flying;
    try {
        m_Commands->Run(data, [this, command](const QString& value) { Complete(command, value); });
    } catch (const ValueError& error) {
        Log::Error(Format("Block {0} can't run: {1}", data.FuncType, error.what()));
        Complete(command);
    }
}

LevelGameProgrammingAdapter::Order LevelGameProgrammingAdapter::CheckOrder(MoveCommandsFunctionName command) const {
    const bool takesOff = command == Launch;
    switch (m_DroneStatus) {
        case ProgramDroneStatus::Launch:
            return takesOff ? Order::Skip : Order::CarryOut;
        case ProgramDroneStatus::Flying:
            return takesOff ? Order::Refuse : Order::CarryOut;
        case ProgramDroneStatus::Land:
            return takesOff ? Order::CarryOut : Order::Skip;
        default:
            return takesOff ? Order::CarryOut : Order::Refuse;
    }
}

void LevelGameProgrammingAdapter::Complete(const std::shared_ptr<Command>& command, const QString& value) {
    static constexpr float CompleteDelayTime = 0.3f;
    if (!command || std::exchange(command->isAnswered, true)) return;
    const LevelFunctionData& data = command->data;
    if (data.EmbedId == LevelEmbedCommandsFunctionName::UpdateDroneLightEffect) m_Commands->Motions().StopLightEffect();
    const LevelHtmlInfos answer{
        .ClassType = int(data.ClassType), .FuncType = int(data.FuncType), .FuncReturnValue = value};
    Tween::Delay(CompleteDelayTime).SetRealTime().SetTarget(this, m_Run).OnComplete([this, answer] {
        SendWebMessage(answer);
    });
}

// ---- The tiles and the screen ----

void LevelGameProgrammingAdapter::OnInteractiveComplete(const EventSender&, const InteractiveCompleteEventArgs& e) {
    e.GameOver ? Request(FunctionReturnType::StopCommand) : Complete(m_Command);
}

// The page may have sent the next block already, or the end of its program.
void LevelGameProgrammingAdapter::OnDroneShot(const EventSender&, const DroneShotEventArgs&) {
    m_StopReceiveMessage = true;
    Tween::Delay(0.1f).SetTarget(this, m_Run).OnComplete([this] { Request(FunctionReturnType::StopCommand); });
}

void LevelGameProgrammingAdapter::OnDroneMoveSteps(const EventSender&, const DroneMoveStepsEventArgs& e) {
    if (!m_Commands) return;
    const auto done = [this, command = m_Command] { Complete(command); };
    LevelDroneMotions& motions = m_Commands->Motions();
    e.HalfStep ? motions.DroneMoveHalfStep(e.Direction, done) : motions.DroneMoveForward(e.Steps, e.Direction, done);
}

void LevelGameProgrammingAdapter::OnRunningLevelButtonClick(const EventSender&,
                                                            const RunningLevelButtonClickEventArgs& e) {
    Request(e.ResetProgrammingArea ? FunctionReturnType::ResetProgrammingArea
            : e.Running            ? FunctionReturnType::StartCommand
                                   : FunctionReturnType::StopCommand);
    m_StopReceiveMessage = !e.Running || e.ResetProgrammingArea;
    if (m_StopReceiveMessage) ResetDronePerformance();
}

void LevelGameProgrammingAdapter::OnUpdateLevelGameSpeed(const EventSender&, const UpdateLevelGameSpeedEventArgs& e) {
    if (m_Commands) m_Commands->Motions().SetLevelGameSpeed(e.GameSpeed);
}

void LevelGameProgrammingAdapter::OnResetLevelGame(const EventSender&, const ResetLevelGameEventArgs& e) {
    if (e.LoadNextLevel) SendSavedBlockJsonData();
}

void LevelGameProgrammingAdapter::ResetDronePerformance() {
    m_Queue.Clear();
    m_Command.reset();
    m_Run = std::make_shared<int>();
    m_DroneStatus = ProgramDroneStatus::Standby;
    if (!m_Commands) return;
    m_Commands->Motions().Stop();
    if (const std::optional<Pose> start = m_BornPose()) m_Drone->Place(start->position, start->rotation);
    m_Drone->SetLocalScale(DroneScale);
}
