#pragma once

class Camera;
class SceneManager;

// Sets up the camera that a scene is seen with. Screens always lie in front of it and need none.
class CameraManager {
public:
    explicit CameraManager(SceneManager& scenes) : m_Scenes(scenes) {}

    // Makes one if the scene has none. With a white solid color it shows nothing else.
    Camera& InitMainCamera(bool useSkybox, bool orthographic, bool whiteSolidColor);

private:
    SceneManager& m_Scenes;
};
