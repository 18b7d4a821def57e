#pragma once
#include "programming/editor/ProgramSaver.h"

class SingleGameProgrammingAdapter;

// Saves a program for one drone, and counts its blocks.
class SingleProgramSaver : public ProgramSaver {
public:
    explicit SingleProgramSaver(FormLogic& form);
    void Begin(SingleGameProgrammingAdapter& runner);

    UIEvent<const QString&> onSavedAsPython;  // the program in Python, which the user has asked for

protected:
    void OnSaved(const UpdateBlockJsonDataEventArgs& e) override;
    void CompleteSkillInfo(SkillInfo& skillInfo) const override;
    bool IsFlying() const override;
    void StopProgram() override;
    void UpdateBlockNumberText(int blockNumber) override;

private:
    Label* m_BlockNumberText;
    SingleGameProgrammingAdapter* m_Runner = nullptr;
};
