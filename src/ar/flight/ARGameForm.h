#pragma once
#include "ar/flight/SecondsCount.h"
#include "base/forms/UGuiForm.h"

class ARForm;

// Base of the screens of both AR games. It lies between the world and the flight screen, whose sticks and buttons the
// pilot keeps; only while it has to say something does it come before them.
class ARGameForm : public UGuiForm {
public:
    enum class GameState { IDLE, START, RUN, PAUSE, STOP };

    void OnInit(std::any userData) override;
    void OnOpen(std::any userData) override;
    bool LeavesSticks() const override { return true; }
    void OnDepthChanged(int uiGroupDepth, int depthInUIGroup) override;

    GameState State() const { return m_State; }
    int RemainTime() const { return m_RemainTime; }  // seconds

    // For the flight screen.
    bool StartButton = false;  // start was pressed in this run: leaving asks first

    virtual void BulletInsClick() { m_IsShotAsked = true; }  // the fire button
    virtual void GameOver(bool isQuit) = 0;                  // who quits keeps no record
    virtual bool NeedsCross() const { return false; }        // to aim with

    // The sticks while the drone flies, for a game whose own drone flies along: -1 to 1 to the right and up. `lateral`:
    // how far the real one is to the right of its start, in cm times 1.3.
    virtual void DroneYPosition(float, float) {}  // up and down
    virtual void DroneZPosition(float, float) {}  // ahead and back
    virtual void DroneAnimation(float) {}         // to the sides
    virtual void DroneXCamera(float) {}
    virtual void ShakeCamera(float) {}

protected:
    static ARForm* FlightScreen();   // none before it has opened
    void ComeToFront(bool inFront);  // of the flight screen, though not of what else is open
    bool TakeShot();                 // that the pilot asked for; one right after another waits

    GameState m_State = GameState::IDLE;
    int m_RemainTime = 0;
    SecondsCount m_Seconds;  // of the run

private:
    bool m_IsInFront = false;
    bool m_IsShotAsked = false;
    double m_ShotTime = 0;  // of the last one
};
