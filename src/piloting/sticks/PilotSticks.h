#pragma once
#include "piloting/sticks/DynamicSticks.h"
#include "piloting/sticks/PilotKeys.h"
#include "piloting/sticks/StickValues.h"

class UGuiForm;

// Both sticks of a screen, with the thumbs and keys that move them. They let go of everything as soon as the pilot
// looks elsewhere, and whatever is held then has to be pressed anew.
class PilotSticks {
public:
    explicit PilotSticks(const UGuiForm& screen);

    void Place();  // where this user wants them
    void ShowDirections(bool useJapaneseHand);

    // Whether the screen lies open before the pilot. Tips and what belongs to the flight may lie over it.
    bool HasControls() const;
    void Update(bool useMouseDevice);  // once a frame
    void Release();

    const StickPair& Values() const { return m_Values; }
    const PilotKeys& Keys() const { return m_Keys; }

private:
    const UGuiForm& m_Screen;
    IOnScreenStick& m_LeftStick;
    IOnScreenStick& m_RightStick;
    DynamicSticks m_DynamicSticks{m_LeftStick, m_RightStick};
    PilotKeys m_Keys;
    StickPair m_Values;
    std::optional<bool> m_ShowsJapaneseHand;
};
