#include "shell/SceneComponents.h"

#include "base/entity/BindingPoint.h"
#include "base/scene/AnimatorManager.h"
#include "base/scene/EmissionComponent.h"
#include "base/scene/LookAtCamera.h"
#include "base/scene/SkyboxComponent.h"
#include "engine/scene/Templates.h"
#include "levels/tiles/RegisterTiles.h"
#include "play/menu/MenuCamera.h"
#include "play/menu/MenuPerformance.h"

void RegisterSceneComponents(Templates& templates) {
    templates.Register<AnimatorManager>("AnimatorManager");
    templates.Register<BindingPoint>("BindingPoint");
    templates.Register<EmissionComponent>("EmissionComponent");
    templates.Register<LookAtCamera>("LookAtCamera");
    templates.Register<MenuCamera>("MenuCamera");
    templates.Register<MenuPerformance>("MenuPerformance");
    templates.Register<SkyboxComponent>("SkyboxComponent");
    RegisterTiles(templates);
}
