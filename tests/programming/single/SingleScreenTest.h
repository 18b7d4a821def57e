#pragma once
#include "programming/EditorScreenTest.h"
#include "programming/single/SingleForm.h"
#include "programming/single/SingleProgramming.h"

class SingleScreenTest : public EditorScreenTest {
protected:
    SingleScreenTest() : EditorScreenTest(SkillFormProgramMode::SingleProgram) {
        StandInForm::Install("SingleForm", UIFormId::SingleForm, {});
    }
    void OpenScreen() override {
        Open<SingleForm>(UIFormId::SingleForm, static_cast<SingleProgramming*>(m_Main->CurrentGame()));
    }
};
