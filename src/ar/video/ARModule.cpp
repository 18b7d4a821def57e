/*
 * Sets the camera to suit the live picture, either fixed or as the markers say. initEnv notes the
 * player and, for the balloon game, starts a MarkerSearch. OnUpdate hands it the newest picture
 * and passes finished results to arObjGecPerforms, which shows and hides objects; ShowMarker moves
 * the camera rather than the object. LoseVideo ends the search and hides the objects.
 */
#include "ar/video/ARModule.h"

#include "ar/marker/MarkerSearch.h"
#include "ar/video/ARView.h"
#include "base/entity/ARGameMode.h"
#include "base/entity/EntityManager.h"
#include "base/GameEntry.h"
#include "engine/scene/Camera.h"
#include "engine/scene/SceneManager.h"
#include "piloting/video/VideoPlayer.h"

#include <algorithm>

static ARGameMode Game() { return GameEntry::Setting().Get(CurrentARGame); }

ARModule::ARModule() = default;
ARModule::~ARModule() = default;

Camera* ARModule::ARCamera() {
    if (!m_ARCamera) m_ARCamera = GameEntry::Scene().FindInScenes<Camera>();
    return m_ARCamera.Get();
}

std::vector<MarkerSettings*> ARModule::Settings() const { return GetNode().GetAllInChildren<MarkerSettings>(); }

void ARModule::initEnv(const VideoPlayer& video) {
    m_VideoPlayer = &video;
    IsArRunning = true;
    if (Game() != ARGameMode::BalloonGame) return;
    std::vector<MarkerDesign> designs;
    for (const MarkerSettings* settings : Settings()) designs.push_back(settings->markerDesign);
    m_Search = std::make_unique<MarkerSearch>(designs);
}

void ARModule::LoseVideo() {
    IsArRunning = false;
    m_VideoPlayer = nullptr;
    // Waits for the worker thread to end, which may still be searching a picture.
    m_Search.reset();
    arObjGecPerforms({});
}

void ARModule::OnUpdate(float) {
    Camera* camera = ARCamera();
    if (!IsArRunning || !camera) return;
    if (Game() == ARGameMode::DodgeGame) {
        camera->SetFieldOfView(60);
        camera->GetNode().SetLocalRotation(QQuaternion::fromEulerAngles(-30, 180, 0));
    }
    if (!m_Search) return;
    const auto picture = m_VideoPlayer->Texture2D();
    camera->SetFieldOfView(ARView(GameEntry::Window().size(), QSizeF(picture->width, picture->height)).fieldOfView);
    m_Search->Search(picture);
    // No value means that no search has finished since the last call, and the scene stays as it
    // is; an empty list hides the objects.
    if (const auto findMarkers = m_Search->TakeFound()) arObjGecPerforms(*findMarkers);
}

void ARModule::arObjGecPerforms(const std::vector<Marker>& findMarkers) {
    const bool wasInView = std::exchange(m_IsMarkerInView, false);
    for (const MarkerSettings* settings : Settings()) {
        const auto isIts = [id = settings->getMarkerId()](const Marker& marker) { return marker.id == id; };
        // Searched from the back: if an id occurs twice, the last one counts.
        const auto found = std::find_if(findMarkers.rbegin(), findMarkers.rend(), isIts);
        if (found != findMarkers.rend()) {
            ShowMarker(*settings, *found);
        } else if (Node* object = settings->getARSceneObject()) {
            object->SetActive(false);
        }
    }
    // Goes on only when the last marker has just been lost.
    if (!wasInView || m_IsMarkerInView) return;
    for (Entity* bullet : GameEntry::Entity().GetEntities("Bullet")) bullet->Hide();
}

void ARModule::ShowMarker(const MarkerSettings& settings, const Marker& marker) {
    m_IsMarkerInView = true;
    if (!m_ARSceneObject) m_ARSceneObject = settings.getARSceneObject();
    Camera* camera = ARCamera();
    if (!m_ARSceneObject || !camera) return;
    m_ARSceneObject->SetActive(true);

    // Detectors count as OpenCV does, in right-handed axes.
    QMatrix4x4 fromObject = marker.transformation;
    // Mirrors the object's z before the marker's transformation is applied.
    fromObject.scale(1, 1, -1);
    const Pose& object = m_ARSceneObject->WorldPose();
    QMatrix4x4 toWorld;
    toWorld.translate(object.position);
    toWorld.rotate(object.rotation);
    toWorld.scale(object.scale);
    // Inverted, the transformation gives the camera as the object sees it, and toWorld carries
    // that into the world. With object and marker unturned, the object at the origin in scale 1
    // and a marker translation of (0, 0, 2), the camera lands at (0, 0, 2) with its z axis towards
    // (0, 0, -1).
    const QMatrix4x4 eye = toWorld * fromObject.inverted();
    const auto axis = [&eye](int column) { return eye.column(column).toVector3D(); };
    Node& node = camera->GetNode();
    node.SetLocalPosition(axis(3));
    node.SetLocalRotation(QQuaternion::fromDirection(axis(2), axis(1)));
    // An object in scale 2 makes the axes 2 long, and the camera gets scale 2.
    node.SetLocalScale({axis(0).length(), axis(1).length(), axis(2).length()});
}
