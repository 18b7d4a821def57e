#pragma once
#include "engine/frame/StateMachine.h"
#include "shell/GameEntry.h"
#include "shell/states/ProcedureBase.h"

// That the application is in; none while it starts or changes scenes.
inline std::optional<SceneId> CurrentScene() {
    const auto* state = dynamic_cast<ProcedureBase*>(GameEntry::Procedure().CurrentState());
    return state ? state->Scene() : std::nullopt;
}
