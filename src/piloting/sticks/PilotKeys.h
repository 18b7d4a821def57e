#pragma once
#include <optional>
#include <Qt>
#include <set>

class IOnScreenStick;

// The keys with which a pilot flies on a computer. Only those count that were pressed while the pilot had the controls:
// what is typed into a dialog never flies, not even if it is still held when the dialog closes.
class PilotKeys {
public:
    void Update();  // once a frame while the pilot has the controls
    void Release();

    bool Holds(Qt::Key key) const { return m_Held.contains(key); }
    bool Presses(Qt::Key key) const { return Holds(key) && !m_HeldBefore.contains(key); }  // since this frame

    struct Cross {
        Qt::Key up, down, left, right;
    };
    void Steer(IOnScreenStick& stick, const Cross& keys) const;

private:
    std::optional<int> Axis(Qt::Key positive, Qt::Key negative) const;

    std::set<Qt::Key> m_Held, m_HeldBefore;
};
