/*
 * Expects no tip 90019 while the login lasts, and expects it after GotoMenu once more frames have
 * run.
 */
#include "base/StatesTest.h"
#include "shell/states/ProcedureLogin.h"

class DroneSearch : public StatesTest {};

TEST_F(DroneSearch, BeginsAfterTheLogin) {
    Leave(SceneId::Login);
    m_Application.Frames(1.2);
    for (int i = 0; i < 7; ++i) {
        m_Application.Frames(1);
        EXPECT_FALSE(ShowsTip("90019"));
    }
    Procedure().GetState<ProcedureLogin>()->GotoMenu();
    m_Application.Frames(5);
    EXPECT_TRUE(ShowsTip("90019")) << "there is none";
}
