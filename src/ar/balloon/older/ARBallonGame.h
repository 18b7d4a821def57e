#pragma once
#include "ar/balloon/BalloonPoints.h"
#include "ar/flight/SecondsCount.h"
#include "engine/scene/Behaviour.h"
#include "engine/scene/Ref.h"

#include <vector>

class ARBallonGameForm;

// The older balloon game: all of it in one component, for scenes that have it. It has no difficulties and keeps no
// record. While its node is hidden, as the marker is out of view, it stands still.
class ARBallonGame : public Behaviour {
public:
    enum class GameState { IDLE, START, RUN, PAUSE, STOP };

    void Read(const OrderedJson& values) override;  // "ballon" and "bullet": the templates of what it makes

    void AddScoreQueue(int colorId, int score) { m_Points.AddScoreQueue(colorId, score); }  // a balloon was hit
    void BulletInsClick();                                                                  // for a button of the scene

    GameState State() const { return m_State; }
    int RemainTime() const { return m_RemainTime; }  // seconds
    const BalloonPoints& Points() const { return m_Points; }

    void OnUpdate(float deltaTime) override;

protected:
    void OnActiveChanged(bool active) override;

private:
    using Running = std::vector<Ref<Node>>;
    ARBallonGameForm* UI();  // none until it has opened
    void StartRun(ARBallonGameForm& ui);
    void Run(ARBallonGameForm& ui, float deltaTime);
    void InsBallon(float deltaTime);
    void Move(float deltaTime);
    void UpdateGameTime(ARBallonGameForm& ui, float deltaTime);
    void Stop(ARBallonGameForm& ui);

    QString m_BallonModel;
    QString m_BulletModel;
    GameState m_State = GameState::IDLE;
    bool m_ShowQRNotFindUI = false;
    Ref<Node> m_ARCamera;
    Running m_RunningBallon;
    Running m_RunningBullet;
    BalloonPoints m_Points;
    float m_SinceBallon = 0;
    int m_RemainTime = 0;
    SecondsCount m_Seconds;
};
