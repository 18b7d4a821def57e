#include "shell/scene/SceneComponents.h"

#include "engine/scene/Templates.h"
#include "shell/menu/MenuCamera.h"
#include "shell/menu/MenuPerformance.h"
#include "shell/scene/AnimatorManager.h"
#include "shell/scene/EmissionComponent.h"
#include "shell/scene/LookAtCamera.h"
#include "shell/scene/SkyboxComponent.h"

void RegisterSceneComponents(Templates& templates) {
    templates.Register<AnimatorManager>("AnimatorManager");
    templates.Register<EmissionComponent>("EmissionComponent");
    templates.Register<LookAtCamera>("LookAtCamera");
    templates.Register<MenuCamera>("MenuCamera");
    templates.Register<MenuPerformance>("MenuPerformance");
    templates.Register<SkyboxComponent>("SkyboxComponent");
}
