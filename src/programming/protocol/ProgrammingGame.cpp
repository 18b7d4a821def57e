#include "programming/protocol/ProgrammingGame.h"

void ProgrammingGame::Initialize() {
    GameBase::Initialize();
    m_Adapter = InitProgrammingGame();
    m_Adapter->Initialize();
}

void ProgrammingGame::Update(float, float) { m_Adapter->OnUpdate(); }

void ProgrammingGame::Shutdown() {
    GameBase::Shutdown();
    m_Adapter->Shutdown();
    m_Adapter.reset();
}
