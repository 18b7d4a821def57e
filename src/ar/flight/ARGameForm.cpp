#include "ar/flight/ARGameForm.h"

#include "ar/flight/ARForm.h"
#include "base/GameEntry.h"
#include "engine/ui/FormManager.h"

void ARGameForm::OnOpen(std::any userData) {
    UGuiForm::OnOpen(userData);
    StartButton = false;
    b_Pause = true;
}

void ARGameForm::OnDepthChanged(int, int) {
    constexpr int Step = 10;  // less than between two forms, so that settings and help cover both
    const auto* flightScreen = GameEntry::UI().GetUIForm<ARForm>();
    GetCanvas()->SetSortingOrder((flightScreen ? flightScreen->Depth() : Step) + (m_IsInFront ? Step : -Step));
}

void ARGameForm::ComeToFront(bool inFront) {
    if (std::exchange(m_IsInFront, inFront) != inFront) OnDepthChanged(0, 0);
}
