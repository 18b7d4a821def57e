#pragma once
#include "play/ProcedureMain.h"

// What the screens of shows share. Has to stand before `ScreenTest` among the bases of a fixture: a screen that is
// still open at the end writes to it.
struct WithProcedure {
    ProcedureMain m_Procedure;
};
