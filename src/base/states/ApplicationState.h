#pragma once
#include "engine/frame/StateMachine.h"

#include <optional>

// The scenes of the application; the value is the id of the row in the table "Scene".
enum class SceneId { Login = 0, Menu = 1, Driving = 2, Selection = 3, Level = 4, Main = 5, Battle = 6, DrivingAR = 7 };

// A state of the application as everybody may know it.
class ApplicationState : public State {
public:
    // While the application starts, dialogs can't be shown and count as confirmed.
    virtual bool UseNativeDialog() const { return false; }

    // The scene that this state runs in; a scene change enters the state once that scene is loaded.
    virtual std::optional<SceneId> Scene() const { return {}; }

    static const ApplicationState* Current();      // none before the first and after the last
    static std::optional<SceneId> CurrentScene();  // none while the application starts or changes scenes
};
