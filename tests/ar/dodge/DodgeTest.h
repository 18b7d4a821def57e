/*
 * Prepares a dodge run and offers the steps that its tests share. The constructor stores the
 * settings, builds the camera with the virtual drone below it and opens both screens, but leaves
 * the video off. StartRun switches it on, presses start and waits until the game runs; after that,
 * PutOnDrone and OnTrack place things and find them again.
 */
#pragma once
#include "ar/dodge/ARAvoidingForm.h"
#include "ar/dodge/props/ARAvoidingPropData.h"
#include "ar/dodge/props/RaceTrack.h"
#include "ar/flight/ARForm.h"
#include "ar/menu/ARDifficulty.h"
#include "base/entity/ARGameMode.h"
#include "base/entity/EntityManager.h"
#include "base/loading/LoadingProgressEventArgs.h"
#include "base/ScreenTest.h"
#include "engine/scene/Camera.h"
#include "engine/scene/Node.h"
#include "engine/scene/SceneManager.h"
#include "engine/ui/Button.h"

// The dodge game over the flight screen, with a linked drone whose video a test switches on.
class DodgeTest : public ScreenTest {
protected:
    explicit DodgeTest(int level = 1) {
        // With this stored, the game opens without its guide.
        GameEntry::Setting().SetString("第一次进去游戏", "否");
        GameEntry::Setting().Set(CurrentARGame, ARGameMode::DodgeGame);
        GameEntry::Setting().Set(DodgeDifficulty, level);
        m_Eye.SetTag("MainCamera");
        m_Eye.Add<Camera>();
        m_Eye.SetLocalRotation(QQuaternion::fromEulerAngles(-30, 180, 0));
        GameEntry::Scene().GetTemplates().Instantiate("Assets/GameMain/Entities/ARAvoiding/VirtualDrone.json", m_Eye);
        m_Flight = Open<ARForm>(UIFormId::ARForm);
        m_Game = Open<ARAvoidingForm>(UIFormId::ARAvoidingForm);
    }

    void ShowVideo(bool shows) {
        GameEntry::Event().FireNow(this, LoadingProgressEventArgs(shows));
        m_Application.Frame();
    }
    void StartRun() {
        ShowVideo(true);
        m_Application.Frames(3);
        Click("button_start");
        m_Application.Frames(3.1);
        // A failed ASSERT leaves this helper but not the test that called it.
        ASSERT_EQ(m_Game->State(), ARAvoidingForm::GameState::RUN);
    }
    static std::vector<Entity*> OnTrack(const char* name) {
        std::vector<Entity*> found = GameEntry::Entity().GetEntities(EntityExtension::AvoidingGroup);
        // Part of a name is enough, so "Obstacle_" finds obstacles of different kinds.
        std::erase_if(found, [&](const Entity* entity) { return !entity->GetNode().Name().contains(name); });
        return found;
    }
    // Something on the track that the drone touches with the next frame.
    Entity* PutOnDrone(int dataId, const char* name) {
        auto data = ARAvoidingPropData::Create(dataId);
        data->Position = Drone().Position();
        EntityExtension::ShowAvoiding(std::move(data));
        m_Application.Frame();
        // Null when nothing of that name is left after the frame; otherwise the last match in the
        // group's list.
        return OnTrack(name).empty() ? nullptr : OnTrack(name).back();
    }
    Node& Drone() const { return *m_Eye.Find("VirtualDrone"); }

    TestDrone m_Drone{m_Application};
    Node& m_Eye = GameEntry::Scene().AddNode("ARCamera");
    ARForm* m_Flight = nullptr;
    ARAvoidingForm* m_Game = nullptr;
};
