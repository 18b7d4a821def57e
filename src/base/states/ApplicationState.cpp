#include "base/states/ApplicationState.h"

#include "base/GameEntry.h"

const ApplicationState* ApplicationState::Current() {
    return static_cast<const ApplicationState*>(GameEntry::Procedure().CurrentState());
}

std::optional<SceneId> ApplicationState::CurrentScene() {
    const ApplicationState* state = Current();
    return state ? state->Scene() : std::nullopt;
}
