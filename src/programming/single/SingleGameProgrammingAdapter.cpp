#include "programming/single/SingleGameProgrammingAdapter.h"

#include "base/drone/DroneInFlight.h"
#include "base/GameEntry.h"
#include "base/tips/ShowTip.h"
#include "engine/data/Settings.h"
#include "engine/data/TextFormat.h"
#include "link/Choices.h"
#include "link/DroneManager.h"
#include "programming/protocol/ProgramReports.h"
#include "programming/protocol/ValueParsers.h"
#include "programming/single/real/RealMachineProgram.h"
#include "programming/single/Simulation.h"

// What a page tells about itself and its program, in place of a block to run.
static bool IsReport(const FunctionData& message) {
    return message.ClassType == ProgrammingClassName::BasicFunctions &&
           message.FuncType >= int(BasicFunctionName::Connected);
}

static bool IsTakeOff(const FunctionData& block) {
    return block.FuncType == int(BasicFunctionName::LaunchHeight) ||
           block.FuncType == int(BasicFunctionName::LaunchHeightWithClamp);
}

SingleGameProgrammingAdapter::SingleGameProgrammingAdapter(EditorChannel page, std::function<QString()> savedProgram)
    : ProgrammingAdapter(std::move(page)), m_SavedProgram(std::move(savedProgram)) {}

SingleGameProgrammingAdapter::~SingleGameProgrammingAdapter() = default;

void SingleGameProgrammingAdapter::Initialize() {
    ProgrammingAdapter::Initialize();
    if (const auto plane = GameEntry::DroneMgr().LinkedPlane()) SetUpForPrograms(plane);
    GameEntry::Setting().Set(Choice::DroneLaser, false);
}

void SingleGameProgrammingAdapter::InitProgrammingAdapter(Node& drone) {
    m_Simulation = std::make_unique<Simulation>(drone, [this](const auto& answer) { SendWebMessage(answer); });
}

void SingleGameProgrammingAdapter::Shutdown() {
    ProgrammingAdapter::Shutdown();
    const auto plane = m_RealMachine ? m_RealMachine->Machine().Plane() : GameEntry::DroneMgr().LinkedPlane();
    const SwitchedOn switchedOn = m_RealMachine ? m_RealMachine->Machine().switchedOn : SwitchedOn{};
    m_RealMachine.reset();
    m_Simulation.reset();
    if (plane) CleanUp(plane, switchedOn, Leaving::AllPrograms);
}

void SingleGameProgrammingAdapter::OnUpdate() {
    ProgrammingAdapter::OnUpdate();
    if (m_RealMachine) UpdateRealRun();
    if (!m_Simulation) return;  // messages wait for the scene
    TakeMessage();
    if (!m_IsPaused) RunNextBlock();
}

// ---- The page ----

bool SingleGameProgrammingAdapter::TakeMessage() {
    const std::optional<FunctionData> message = m_Messages.Take();
    if (!message) return false;
    IsReport(*message) ? HandleReport(*message) : m_Blocks.push_back(*message);
    return true;
}

void SingleGameProgrammingAdapter::HandleReport(const FunctionData& report) {
    switch (BasicFunctionName(report.FuncType)) {
        case BasicFunctionName::Connected:
            if (m_Run == Run::Ended) m_Run = Run::Awaited;
            return SendWebMessage(LoadProgramRequest(m_SavedProgram()));
        case BasicFunctionName::ScratchLoadComplete:
            return CloseLoadingForm();
        case BasicFunctionName::AllCommandClear:
            FireProgramReport(*this, report);
            if (IsRunSimulation() || IsRunRealMachine()) EndRun();
            return;
        default:
            return FireProgramReport(*this, report);
    }
}

// ---- One block after another ----

void SingleGameProgrammingAdapter::RunNextBlock() {
    if (m_Blocks.empty()) return;
    const FunctionData block = std::move(m_Blocks.front());
    m_Blocks.pop_front();
    try {
        RunBlock(block);
    } catch (const ValueError& error) {
        Log::Error(Format("Block {0} can't run: {1}", block.FuncType, error.what()));
    }
}

void SingleGameProgrammingAdapter::RunBlock(const FunctionData& block) {
    if (m_Run == Run::Ended) return;
    if (m_Run == Run::Simulation) return m_Simulation->Run(block);
    if (m_Run == Run::Awaited && !BeginRealRun()) return EndRun();
    if (IsTakeOff(block)) m_RealMachine->Machine().Plane()->NetDevice()->TakesOff();
    m_RealMachine->Run(block);
}

bool SingleGameProgrammingAdapter::BeginRealRun() {
    const auto plane = GameEntry::DroneMgr().LinkedPlane();
    if (!plane) {
        TellOfNoDrone();
        return false;
    }
    m_RealMachine = std::make_unique<RealMachineProgram>(plane, [this](const auto& answer) { SendWebMessage(answer); });
    m_Run = Run::RealMachine;
    return true;
}

void SingleGameProgrammingAdapter::UpdateRealRun() {
    m_RealMachine->Update();
    if (m_RealMachine->HasLostDrone()) {
        EndRun();
        onDroneLost.Invoke();
    } else if (m_RealMachine->Machine().HasGivenUp()) {
        ShowTip("90047");
        EndRun();
    }
}

// ---- The controls ----

void SingleGameProgrammingAdapter::PlayOrPauseSimulation() {
    if (!m_Simulation || IsRunRealMachine()) return;
    if (IsRunSimulation()) {
        m_IsPaused = !m_IsPaused;
        m_Simulation->TogglePause();
        return SendWebMessage(FunctionReturnData::Request(FunctionReturnType::PauseProgram, m_IsPaused ? "1" : "0"));
    }
    m_Run = Run::Simulation;
    SendWebMessage(FunctionReturnData::Request(FunctionReturnType::StartCommand));
}

bool SingleGameProgrammingAdapter::PlayOnRealMachine() {
    if (IsRunSimulation()) Reset();
    if (IsRunRealMachine() || !BeginRealRun()) return false;
    SendWebMessage(FunctionReturnData::Request(FunctionReturnType::StartCommand));
    return true;
}

void SingleGameProgrammingAdapter::EndRun() {
    m_Run = Run::Ended;
    m_IsPaused = false;
    while (TakeMessage()) {  // reports still count
    }
    m_Blocks.clear();
    if (m_Simulation) m_Simulation->Stop();
    if (m_RealMachine) {
        CleanUp(m_RealMachine->Machine().Plane(), m_RealMachine->Machine().switchedOn, Leaving::TheProgram);
        m_RealMachine.reset();
    }
    SendWebMessage(FunctionReturnData::Request(FunctionReturnType::StopCommand));
}

void SingleGameProgrammingAdapter::Reset() {
    EndRun();
    if (m_Simulation) m_Simulation->ReturnToStart();
}
