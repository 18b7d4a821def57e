#pragma once
#include "engine/ui/UIEvent.h"
#include "programming/protocol/CommandQueue.h"
#include "programming/protocol/ProgrammingAdapter.h"

#include <deque>

class RealMachineProgram;
class Simulation;

// Runs the program of one drone, block by block: on the drone of the scene or on the linked real one. Once a run has
// ended, blocks of it that were still on their way do nothing.
class SingleGameProgrammingAdapter : public ProgrammingAdapter {
public:
    // The saved program is for a page to load when it connects: null for an empty one.
    SingleGameProgrammingAdapter(EditorChannel page, std::function<QString()> savedProgram);
    ~SingleGameProgrammingAdapter() override;

    void Initialize() override;
    void OnUpdate() override;
    void Shutdown() override;
    void InitProgrammingAdapter(Node& drone) override;

    // ---- The controls of the screen ----

    // In the scene: begins at the first block, or pauses the program that runs there, or goes on with it.
    void PlayOrPauseSimulation();
    // On the linked drone, from the first block, after ending a run in the scene. Without a drone there is a tip, and
    // the answer is false.
    bool PlayOnRealMachine();
    // Ends what runs, and the page stops. A real drone finishes its present motion and hovers.
    void EndRun();
    void Reset();  // the same, and the drone of the scene returns to where it began

    bool IsRunSimulation() const { return m_Run == Run::Simulation; }  // also while it is paused
    bool IsRunRealMachine() const { return m_Run == Run::RealMachine; }
    bool IsPaused() const { return m_IsPaused; }

    UIEvent<> onDroneLost;  // which has ended a real run

private:
    // Awaited: blocks that come begin a real run.
    enum class Run { Ended, Awaited, Simulation, RealMachine };

    EditorChannel::MessageCallback MessageReceiver() override { return m_Messages.Receiver(); }
    bool TakeMessage();
    void HandleReport(const FunctionData& report);
    void RunNextBlock();
    void RunBlock(const FunctionData& block);
    bool BeginRealRun();
    void UpdateRealRun();

    const std::function<QString()> m_SavedProgram;
    CommandQueue<FunctionData> m_Messages;
    std::deque<FunctionData> m_Blocks;  // that have come and not yet begun
    Run m_Run = Run::Awaited;
    bool m_IsPaused = false;
    std::unique_ptr<Simulation> m_Simulation;           // while the scene has a drone
    std::unique_ptr<RealMachineProgram> m_RealMachine;  // while it runs there
};
