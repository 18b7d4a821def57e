#pragma once
#include "ar/marker/Marker.h"
#include "ar/marker/MarkerSettings.h"
#include "engine/scene/Ref.h"

#include <memory>
#include <vector>

class Camera;
class MarkerSearch;
class VideoPlayer;

// Looks for printed markers in the live video, and moves the world's camera so that what is bound to a marker seems to
// stand on it. In the dodge game, which needs none, it only holds the camera.
class ARModule : public Behaviour {
public:
    ARModule();
    ~ARModule() override;

    bool CodeHide() const { return m_IsMarkerInView; }  // a marker is in view
    bool IsArRunning = false;                           // whoever leaves the game ends it

    // For the video.
    void initEnv(const VideoPlayer& video);  // it plays
    void LoseVideo();

    // Places the camera by what was found in one picture.
    void arObjGecPerforms(const std::vector<Marker>& findMarkers);

    void OnUpdate(float deltaTime) override;

private:
    std::vector<MarkerSettings*> Settings() const;
    void ShowMarker(const MarkerSettings& settings, const Marker& marker);
    Camera* ARCamera();

    const VideoPlayer* m_VideoPlayer = nullptr;
    std::unique_ptr<MarkerSearch> m_Search;
    Ref<Camera> m_ARCamera;
    Ref<Node> m_ARSceneObject;
    bool m_IsMarkerInView = false;
};
