#pragma once
#include "base/forms/UGuiForm.h"

// Base of the screens of both AR games. It lies between the world and the flight screen, whose sticks and buttons the
// pilot keeps; only while it has to say something does it come before them.
class ARGameForm : public UGuiForm {
public:
    void OnOpen(std::any userData) override;
    bool LeavesSticks() const override { return true; }
    void OnDepthChanged(int uiGroupDepth, int depthInUIGroup) override;

    // For the flight screen.
    bool StartButton = false;                // start was pressed in this run: leaving asks first
    bool b_Pause = true;                     // the game goes on only while it is set, not while the pilot is asked
    virtual void BulletInsClick() = 0;       // the fire button
    virtual void GameOver(bool isQuit) = 0;  // who quits keeps no record
    virtual bool NeedsCross() const { return false; }  // to aim with

    // The sticks while the drone flies, for a game whose own drone flies along: -1 to 1 to the right and up. `lateral`:
    // how far the real one is to the right of its start, in cm times 1.3.
    virtual void DroneYPosition(float, float) {}  // up and down
    virtual void DroneZPosition(float, float) {}  // ahead and back
    virtual void DroneAnimation(float) {}         // to the sides
    virtual void DroneXCamera(float) {}
    virtual void ShakeCamera(float) {}

protected:
    void ComeToFront(bool inFront);  // of the flight screen, though not of what else is open

private:
    bool m_IsInFront = false;
};
