/*
 * Prepares the root widget of a screen, resets it at each opening and computes its place in the
 * drawing order. Fades run as routines over several frames, and Close removes the form either at
 * once or at the end of such a fade.
 */
#include "base/forms/UGuiForm.h"

#include "base/forms/UIExtension.h"
#include "base/sound/SoundExtension.h"
#include "engine/device/Device.h"
#include "engine/ui/ScrollView.h"

void UGuiForm::OnInit(std::any) {
    m_OriginalDepth = Root()->property("originalDepth").toInt();
    Root()->Stretch();
    UpdateSafeAreaRectTransform(Root()->TryFind<Widget>("m_SafeAreaPanel"));
}

void UGuiForm::OnOpen(std::any) {
    // A fade to 0 leaves the root invisible and disabled; both are undone here in case the form is
    // used again.
    Root()->SetAlpha(1);
    Root()->setEnabled(true);
    for (ScrollView* view : Root()->Descendants<ScrollView>()) view->ScrollToStart();  // not where they were left
}

void UGuiForm::OnDepthChanged(int uiGroupDepth, int depthInUIGroup) {
    // Group 2, depth 3 and an original depth of 5 give 20305. The 100th step of depth in a group
    // would reach the range of the next group.
    GetCanvas()->SetSortingOrder(uiGroupDepth * GroupDepthFactor + depthInUIGroup * DepthFactor + m_OriginalDepth);
}

void UGuiForm::Close(bool ignoreFade, float duration) {
    if (ignoreFade || !IsActiveAndEnabled()) {
        UIExtension::CloseUIForm(this);
        return;
    }
    // Form and duration are parameters, not captures: a coroutine keeps its parameters, while
    // captures would be gone with the lambda after this statement.
    Start([](UGuiForm* form, float duration) -> Routine {
        co_await UIExtension::FadeToAlpha(form->Root(), 0, duration);
        UIExtension::CloseUIForm(form);
    }(this, duration));
}

std::optional<int> UGuiForm::PlayUISound(int uiSoundId) { return SoundExtension::PlayUISound(uiSoundId); }

void UGuiForm::FadeInAlpha(float duration) {
    // An inactive form starts at 1, so the fade to 1 changes nothing there.
    Root()->SetAlpha(IsActiveAndEnabled() ? 0 : 1);
    Root()->setEnabled(true);
    // Two fades at once would both set the alpha in each frame.
    m_Fade.Stop();
    m_Fade = Start(UIExtension::FadeToAlpha(Root(), 1, duration));
}

void UGuiForm::FadeOutAlpha(float duration) {
    Root()->SetAlpha(1);
    Root()->setEnabled(true);
    m_Fade.Stop();
    m_Fade = Start(UIExtension::FadeToAlpha(Root(), 0, duration));
}

void UGuiForm::UpdateSafeAreaRectTransform(Widget* safeAreaPanel) {
    if (!safeAreaPanel || !Device::Current().IsMobile()) return;
    const QSizeF screen = Device::Current().ScreenSize();
    const QRectF area = Device::Current().SafeArea();
    safeAreaPanel->Stretch();
    // Anchors are fractions of the screen: a left inset of 100 on a width of 2000 gives 0.05.
    safeAreaPanel->SetAnchorMin({area.left() / screen.width(), area.top() / screen.height()});
    safeAreaPanel->SetAnchorMax({area.right() / screen.width(), area.bottom() / screen.height()});
}
