/*
 * Finds or adds the world's main camera and sets its planes, projection, sky, layers and
 * background anew on each call, so nothing of these is left from an earlier setup.
 */
#include "base/scene/CameraManager.h"

#include "base/entity/Layers.h"
#include "engine/scene/Camera.h"
#include "engine/scene/SceneManager.h"

static Camera& AddMainCamera(SceneManager& scenes) {
    Node& node = scenes.AddNode("MainCamera");
    node.SetTag("MainCamera");
    return node.Add<Camera>();
}

Camera& CameraManager::InitMainCamera(bool useSkybox, bool orthographic, bool whiteSolidColor) {
    Camera* existing = m_Scenes.GetWorld().MainCamera();
    Camera& camera = existing ? *existing : AddMainCamera(m_Scenes);
    camera.SetPlanes(0.03f, orthographic ? 100 : 1000);
    camera.SetOrthographic(orthographic);
    camera.SetShowsSky(useSkybox);
    if (whiteSolidColor) {
        // An empty set of layers leaves just the background to be seen.
        camera.SetLayers(LayerMask::Only({}));
        camera.SetBackground(Qt::white);
    } else {
        // What lies on these two layers isn't drawn by this camera.
        camera.SetLayers(LayerMask::AllBut({Layers::UI(), Layers::Paddle()}));
        camera.SetBackground(QColor::fromRgbF(0.19f, 0.3f, 0.47f, 0));
    }
    return camera;
}
