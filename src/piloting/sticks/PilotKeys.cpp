#include "piloting/sticks/PilotKeys.h"

#include "base/GameEntry.h"
#include "engine/ui/Input.h"
#include "piloting/sticks/IOnScreenStick.h"

static constexpr Qt::Key Keys[] = {Qt::Key_W, Qt::Key_S, Qt::Key_A, Qt::Key_D, Qt::Key_I, Qt::Key_K,    Qt::Key_J,
                                   Qt::Key_L, Qt::Key_0, Qt::Key_9, Qt::Key_F, Qt::Key_H, Qt::Key_Space};

void PilotKeys::Update() {
    const Input& input = GameEntry::Input();
    m_HeldBefore = m_Held;
    for (const Qt::Key key : Keys) {
        if (input.GetKeyDown(key)) m_Held.insert(key);
        if (!input.GetKey(key)) m_Held.erase(key);
    }
}

void PilotKeys::Release() {
    m_Held.clear();
    m_HeldBefore.clear();
}

void PilotKeys::Steer(IOnScreenStick& stick, const Cross& keys) const {
    if (const std::optional<int> y = Axis(keys.up, keys.down)) stick.SetY(*y);
    if (const std::optional<int> x = Axis(keys.right, keys.left)) stick.SetX(*x);
}

// None while both keys leave the stick to the fingers.
std::optional<int> PilotKeys::Axis(Qt::Key positive, Qt::Key negative) const {
    if (Holds(positive)) return 1;
    if (Holds(negative)) return -1;
    if (m_HeldBefore.contains(positive) || m_HeldBefore.contains(negative)) return 0;
    return std::nullopt;
}
