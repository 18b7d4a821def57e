/*
 * Opens the video while a drone is linked and keeps its image fitted to the window. FollowDrone
 * opens and closes m_Video; its events call Play and Lose, which start and stop ARModule and then
 * fire a LoadingProgressEventArgs with true or false. OnUpdate retries a lost video and places the
 * image anew, as the window may change size.
 */
#include "ar/video/ARGameManager.h"

#include "ar/video/ARModule.h"
#include "ar/video/ARView.h"
#include "base/GameEntry.h"
#include "base/loading/LoadingProgressEventArgs.h"
#include "engine/frame/EventPool.h"
#include "engine/scene/Node.h"
#include "engine/ui/RawImage.h"
#include "link/DroneManager.h"

#include <QQmlEngine>

// Negative, so Qt Quick draws the image beneath siblings with z 0.
static constexpr int BehindTheWorld = -2;

ARGameManager::ARGameManager()
    : m_RawImage(std::make_unique<RawImage>(GameEntry::Window().contentItem())),
      m_VideoDecodeSample(*m_RawImage),
      m_Video(m_VideoDecodeSample) {
    QQmlEngine::setContextForObject(m_RawImage.get(), GameEntry::Qml().rootContext());  // for the marks on the video
    m_RawImage->setZ(BehindTheWorld);
    m_Video.onPlaying.AddListener([this] { Play(); });
    m_Video.onFailed.AddListener([this] { Lose(); });
}

ARGameManager::~ARGameManager() = default;

void ARGameManager::OnStart() { Start(FollowDrone()); }

Routine ARGameManager::FollowDrone() {
    const LinkedPlane* plane = nullptr;
    const auto isLinked = [] { return GameEntry::DroneMgr().LinkedPlane() != nullptr; };
    // Only the address is compared; plane is never dereferenced. Also true once no drone is
    // linked.
    const auto isAnother = [&plane] { return GameEntry::DroneMgr().LinkedPlane().get() != plane; };
    for (;;) {
        if (!isLinked()) Lose();  // whoever waits for the video needn't
        co_await Until(isLinked);
        co_await RealSeconds(0.5);
        plane = GameEntry::DroneMgr().LinkedPlane().get();
        // The drone may have gone during the half second.
        if (!plane) continue;
        m_Video.Open();
        co_await Until(isAnother);
        m_Video.Close();
    }
}

void ARGameManager::OnUpdate(float) {
    if (m_Video.IsClosed()) return;
    if (m_Video.IsLost()) m_Video.Retry();
    m_Video.Update();
    PlaceImage();
}

void ARGameManager::Play() {
    // The module runs before the event tells the listeners.
    GetNode().Get<ARModule>()->initEnv(m_VideoDecodeSample.Player());
    GameEntry::Event().Fire(this, std::make_unique<LoadingProgressEventArgs>(true));
}

void ARGameManager::Lose() {
    GetNode().Get<ARModule>()->LoseVideo();
    m_RawImage->SetImage({});
    GameEntry::Event().Fire(this, std::make_unique<LoadingProgressEventArgs>(false));
}

void ARGameManager::PlaceImage() {
    if (!m_RawImage->HasImage()) return;
    const QRectF rect = ARView(GameEntry::Window().size(), m_RawImage->Image().size()).videoRect;
    m_RawImage->setPosition(rect.topLeft());
    m_RawImage->setSize(rect.size());
}
