#include "shell/SceneComponents.h"

#include "ar/balloon/older/ARBallonGame.h"
#include "ar/balloon/older/Ballon.h"
#include "ar/balloon/props/ARBalloonInit.h"
#include "ar/dodge/props/ObstacleParts.h"
#include "ar/dodge/props/RaceTrack.h"
#include "ar/video/ARGameManager.h"
#include "ar/video/ARModule.h"
#include "base/entity/BindingPoint.h"
#include "base/scene/AnimatorManager.h"
#include "base/scene/EmissionComponent.h"
#include "base/scene/LookAtCamera.h"
#include "base/scene/SkyboxComponent.h"
#include "engine/scene/Templates.h"
#include "levels/RegisterTiles.h"
#include "play/menu/MenuCamera.h"
#include "play/menu/MenuPerformance.h"

void RegisterSceneComponents(Templates& templates) {
    templates.Register<AnimatorManager>("AnimatorManager");
    templates.Register<ARBalloonInit>("ARBalloonInit");
    templates.Register<ARBallonGame>("ARBallonGame");
    templates.Register<ARBullet>("ARBullet");
    templates.Register<ARGameManager>("ARGameManager");
    templates.Register<ARModule>("ARModule");
    templates.Register<Ballon>("Ballon");
    templates.Register<BalloonScore>("BalloonScore");
    templates.Register<BindingPoint>("BindingPoint");
    templates.Register<EmissionComponent>("EmissionComponent");
    templates.Register<EntityRotate>("EntityRotate");
    templates.Register<InitGameNoShow>("InitGameNoShow");
    templates.Register<LookAtCamera>("LookAtCamera");
    templates.Register<MarkerSettings>("MarkerSettings");
    templates.Register<MenuCamera>("MenuCamera");
    templates.Register<MenuPerformance>("MenuPerformance");
    templates.Register<Obstacle_Tunnel>("Obstacle_Tunnel");
    templates.Register<Obstacle_TunnelColor>("Obstacle_TunnelColor");
    templates.Register<ObstacleSway>("ObstacleSway");
    templates.Register<RaceTrack>("RaceTrack");
    templates.Register<SignFange>("SignFange");
    templates.Register<SignStartHide>("SignStartHide");
    templates.Register<SkyboxComponent>("SkyboxComponent");
    RegisterTiles(templates);
}
