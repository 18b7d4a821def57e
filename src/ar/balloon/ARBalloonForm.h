#pragma once
#include "ar/balloon/BalloonPoints.h"
#include "ar/balloon/MarkerView.h"
#include "ar/flight/ARGameForm.h"

#include <memory>

class BalloonResultPanel;
class BalloonRunPanel;
class GameStartPanel;
struct BalloonLevel;

// The balloon game: balloons rise from a printed marker in the live picture, and the pilot shoots them. While the
// marker is out of view all stands still.
class ARBalloonForm : public ARGameForm {
public:
    ARBalloonForm();
    ~ARBalloonForm() override;
    void OnInit(std::any userData) override;
    void OnOpen(std::any userData) override;
    void OnClose(bool isShutdown, std::any userData) override;
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;

    void GameOver(bool isQuit) override;
    bool NeedsCross() const override;

    void AddScoreQueue(int colorId, int score) { m_Points.AddScoreQueue(colorId, score); }  // a balloon was hit
    const BalloonPoints& Points() const { return m_Points; }

private:
    void ShowPrompt(bool isInView);
    void InitStartUI();
    void InitRunUI();
    void StartClicked();
    void StartRun();
    void RunGame(float elapseSeconds);
    bool CountCoreFun(float elapseSeconds);  // false: the time is up
    void InsBalloon(float elapseSeconds);
    void InitBalloon();
    void UpdateGameScore();
    void EndRun();
    void ChangeUI(const Widget* shown);  // the one panel that shows, or none

    Widget* m_Prompt = nullptr;
    Widget* m_TakeOffHint = nullptr;
    Widget* m_Panels = nullptr;
    std::unique_ptr<GameStartPanel> m_StartPanel;
    std::unique_ptr<BalloonRunPanel> m_RunPanel;
    std::unique_ptr<BalloonResultPanel> m_ResultPanel;

    MarkerView m_Marker;
    QRandomGenerator m_Random;
    int m_Difficulty = 1;
    const BalloonLevel* m_Level;
    BalloonPoints m_Points;

    float m_SinceBalloon = 0;
    float m_BalloonInterval = 0;
    float m_AddSpeed = 0;  // of new balloons
    float m_UntilPace = 0;
};
