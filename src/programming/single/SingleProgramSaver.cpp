#include "programming/single/SingleProgramSaver.h"

#include "base/GameEntry.h"
#include "engine/frame/Now.h"
#include "engine/ui/Label.h"
#include "link/DroneManager.h"
#include "programming/protocol/ProgrammingEvents.h"
#include "programming/single/SingleGameProgrammingAdapter.h"

SingleProgramSaver::SingleProgramSaver(FormLogic& form)
    : ProgramSaver(form, SkillFormProgramMode::SingleProgram, {"m_SaveButton", "m_PythonButton"}),
      m_BlockNumberText(Find<Label>("m_BlockNumberText")) {
    // The page sends both forms of the program, and it is saved.
    OnClick("m_PythonButton", [this] { SaveWith(FunctionReturnType::SaveProgramAndPython); });
}

void SingleProgramSaver::Begin(SingleGameProgrammingAdapter& runner) {
    m_Runner = &runner;
    ProgramSaver::Begin(runner);
}

void SingleProgramSaver::CompleteSkillInfo(SkillInfo& skillInfo) const {
    const auto plane = GameEntry::DroneMgr().LinkedPlane();
    skillInfo.SNCode = plane ? plane->SN() : QString();
    if (!IsSkill()) skillInfo.CreateTime = WallTime().toMSecsSinceEpoch();
}

void SingleProgramSaver::OnSaved(const UpdateBlockJsonDataEventArgs& e) {
    if (e.GetPythonAndJson()) onSavedAsPython.Invoke(e.BlockPythonData);
}

bool SingleProgramSaver::IsFlying() const { return GameEntry::DroneMgr().PilotInFlight(false); }

void SingleProgramSaver::StopProgram() {
    if (m_Runner->IsRunRealMachine()) m_Runner->EndRun();
}

void SingleProgramSaver::UpdateBlockNumberText(int blockNumber) {
    m_BlockNumberText->SetText(QString::number(blockNumber));
}
