/*
 * Builds the scene a balloon test plays in: a camera, a module with one marker, a drone, and the
 * flight screen with the game opened after it. The constructor leaves the video on but does not
 * fly the drone. StartRun goes on from there: it flies the drone if needed, reports the marker,
 * presses start and waits for the run. Balloons and Bullets then read from the entity manager what
 * is in the scene.
 */
#pragma once
#include "ar/balloon/ARBalloonForm.h"
#include "ar/balloon/props/ARBalloonInit.h"
#include "ar/balloon/props/Balloon.h"
#include "ar/flight/ARForm.h"
#include "ar/menu/ARDifficulty.h"
#include "base/entity/ARGameMode.h"
#include "base/entity/EntityManager.h"
#include "base/loading/LoadingProgressEventArgs.h"
#include "base/ScreenTest.h"
#include "engine/scene/Camera.h"

// The balloon game over the flight screen, with a drone that flies once a run starts. Tests say when the marker is in
// view.
class BalloonTest : public ScreenTest {
protected:
    using GameState = ARBalloonForm::GameState;

    // Both settings are stored before the forms open, so the forms find the game and its
    // difficulty already chosen. The camera and module nodes exist by then, since member
    // initializers run before this body.
    explicit BalloonTest(int difficulty = 1) {
        GameEntry::Setting().Set(CurrentARGame, ARGameMode::BalloonGame);
        GameEntry::Setting().Set(BalloonDifficulty, difficulty);
        m_Eye.SetTag("MainCamera");
        m_Eye.Add<Camera>();
        m_Eye.AddChild("Muzzle");
        Node& marker = m_Module.GetNode().AddChild("Marker");
        m_Settings = &marker.Add<MarkerSettings>();
        marker.AddChild("OnMarker").SetLocalRotation(QQuaternion::fromEulerAngles(0, 0, 180));
        m_Flight = Open<ARForm>(UIFormId::ARForm);
        m_Game = Open<ARBalloonForm>(UIFormId::ARBalloonForm);
        ShowVideo();
    }
    void ShowVideo() { GameEntry::Event().FireNow(this, LoadingProgressEventArgs(true)); }
    void Fly() {
        m_Drone.Lift(100);
        EXPECT_TRUE(m_Drone.Until([this] { return m_Flight->Flying(); }));
    }

    // Straight ahead of the camera, three metres away.
    void SeeMarker(bool isSeen = true) {
        // The id is that of the marker node made in the constructor, so the two match. An empty
        // list reports that no marker is in view.
        Marker marker{.id = m_Settings->getMarkerId()};
        marker.transformation.translate(0, 0, 7.5);
        m_Module.arObjGecPerforms(isSeen ? std::vector{marker} : std::vector<Marker>());
        m_Application.Frame();
    }
    void StartRun() {
        if (!m_Flight->Flying()) Fly();
        SeeMarker();
        Click("button_start");
        m_Application.Frames(3.1);
        ASSERT_EQ(m_Game->State(), GameState::RUN);
    }
    static std::vector<Entity*> Balloons() { return GameEntry::Entity().GetEntities(Balloon::Group); }
    static std::vector<Entity*> Bullets() { return GameEntry::Entity().GetEntities("Bullet"); }

    TestDrone m_Drone{m_Application};
    Node& m_Eye = GameEntry::Scene().AddNode("ARCamera");
    ARModule& m_Module = GameEntry::Scene().AddNode("AR").Add<ARModule>();
    MarkerSettings* m_Settings = nullptr;
    ARForm* m_Flight = nullptr;
    ARBalloonForm* m_Game = nullptr;
};
