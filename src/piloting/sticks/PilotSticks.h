#pragma once
#include "piloting/sticks/DynamicSticks.h"
#include "piloting/sticks/PilotKeys.h"
#include "piloting/sticks/StickValues.h"

class Widget;

// Both sticks of a screen, with the thumbs and keys that move them.
class PilotSticks {
public:
    explicit PilotSticks(const Widget& screen);

    void Place();  // where this user wants them
    void ShowDirections(bool useJapaneseHand);

    void Update(bool useMouseDevice);  // once a frame while the pilot has the controls
    void Release();                    // lets go of both, whatever still lies on them

    const StickPair& Values() const { return m_Values; }
    const PilotKeys& Keys() const { return m_Keys; }

private:
    IOnScreenStick& m_LeftStick;
    IOnScreenStick& m_RightStick;
    DynamicSticks m_DynamicSticks{m_LeftStick, m_RightStick};
    PilotKeys m_Keys;
    StickPair m_Values;
    std::optional<bool> m_ShowsJapaneseHand;
};
