#include "piloting/sticks/PilotSticks.h"

#include "base/forms/UGuiForm.h"
#include "base/GameEntry.h"
#include "cloud/ExternalDataComponent.h"
#include "engine/device/Device.h"
#include "engine/ui/FormManager.h"
#include "engine/ui/Picture.h"
#include "piloting/sticks/IOnScreenStick.h"

#include <algorithm>

PilotSticks::PilotSticks(const UGuiForm& screen)
    : m_Screen(screen),
      m_LeftStick(*screen.Root()->Find<IOnScreenStick>("m_LeftStick")),
      m_RightStick(*screen.Root()->Find<IOnScreenStick>("m_RightStick")) {
    m_LeftStick.onValueChanged.AddListener([this](QPointF value) { m_Values.left = value; });
    m_RightStick.onValueChanged.AddListener([this](QPointF value) { m_Values.right = value; });
}

void PilotSticks::Place() {
    const CustomSettings& places = GameEntry::ExternalData().CustomSettings();
    m_DynamicSticks.Place(QPointF(places.LeftStickAnchoredPositionX, places.LeftStickAnchoredPositionY),
                          QPointF(places.RightStickAnchoredPositionX, places.RightStickAnchoredPositionY));
}

void PilotSticks::ShowDirections(bool useJapaneseHand) {
    if (std::exchange(m_ShowsJapaneseHand, useJapaneseHand) == useJapaneseHand) return;
    // Up, down, left and right of a stick.
    using Signs = std::array<const char*, 4>;
    static constexpr Signs AheadAndTurn{"arrow-up", "arrow-down", "rotate", "rotate-clockwise"};
    static constexpr Signs AheadAndAside{"arrow-up", "arrow-down", "arrow-left", "arrow-right"};
    static constexpr Signs HeightAndTurn{"arrow-bar-to-up", "arrow-bar-to-down", "rotate", "rotate-clockwise"};
    static constexpr Signs HeightAndAside{"arrow-bar-to-up", "arrow-bar-to-down", "arrow-left", "arrow-right"};
    const auto show = [](const IOnScreenStick& stick, const Signs& signs) {
        for (size_t i = 0; i < signs.size(); ++i)
            stick.Find<Picture>("m_StickImages" + QString::number(i))->SetSource(QString("UI/Icon2/") + signs[i]);
    };
    show(m_LeftStick, useJapaneseHand ? AheadAndTurn : HeightAndTurn);
    show(m_RightStick, useJapaneseHand ? HeightAndAside : AheadAndAside);
}

bool PilotSticks::HasControls() const {
    return GameEntry::Window().isActive() &&
           std::ranges::none_of(GameEntry::UI().GetAllLoadedUIForms(), [this](const FormLogic* loaded) {
               const auto& form = static_cast<const UGuiForm&>(*loaded);
               return form.Visible() && form.Depth() > m_Screen.Depth() && !form.LeavesSticks();
           });
}

void PilotSticks::Update(bool useMouseDevice) {
    if (!HasControls()) return Release();
    m_DynamicSticks.Update();
    m_Keys.Update();
    if (!Device::Current().IsDesktop()) return;
    m_Keys.Steer(m_LeftStick, {Qt::Key_W, Qt::Key_S, Qt::Key_A, Qt::Key_D});
    if (!useMouseDevice) m_Keys.Steer(m_RightStick, {Qt::Key_I, Qt::Key_K, Qt::Key_J, Qt::Key_L});
}

void PilotSticks::Release() {
    m_Keys.Release();
    m_DynamicSticks.Release();
}
