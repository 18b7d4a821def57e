#pragma once
#include "base/forms/UGuiForm.h"
#include "engine/scene/Ref.h"

#include <memory>

class ARBallonGame;
class BalloonPoints;
class BalloonResultPanel;
class BalloonRunPanel;
class GameStartPanel;

// The three panels of the older balloon game. They go with it.
class ARBallonGameForm : public UGuiForm {
public:
    ARBallonGameForm();
    ~ARBallonGameForm() override;
    void OnInit(std::any userData) override;
    void OnOpen(std::any userData) override;
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;

    bool CountDown(float elapseSeconds);  // once the user has started it; true: the run begins
    bool IsStartShown() const;            // again, after a run
    void ShowRun(const BalloonPoints& points, int remainTime);
    void ShowTime(int remainTime);
    void ShowHit(const BalloonPoints& points, int remainTime, int score);
    void ShowEnd(const BalloonPoints& points);

private:
    void ShowStart();
    void ChangeUI(const Widget& shown);

    Ref<ARBallonGame> m_Game;
    std::unique_ptr<GameStartPanel> m_Tips;
    std::unique_ptr<BalloonRunPanel> m_Running;
    std::unique_ptr<BalloonResultPanel> m_End;
};
