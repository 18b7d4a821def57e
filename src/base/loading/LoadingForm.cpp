/*
 * Closes itself at the first loading event, successful or not, unless a scene change opened it.
 * The subscription lasts from OnOpen to OnClose.
 */
#include "base/loading/LoadingForm.h"

#include "base/GameEntry.h"
#include "base/loading/LoadingProgressEventArgs.h"

void LoadingForm::OnOpen(std::any userData) {
    UGuiForm::OnOpen(userData);
    // Compares the exact type held; empty user data doesn't match.
    m_IsOpenedBySceneChange = userData.type() == typeid(ProcedureChangeScene*);
    GameEntry::Event().Subscribe(this, &LoadingForm::OnLoadingProgressEventArgs);
}

void LoadingForm::OnClose(bool isShutdown, std::any userData) {
    UGuiForm::OnClose(isShutdown, userData);
    GameEntry::Event().Unsubscribe(this, &LoadingForm::OnLoadingProgressEventArgs);
}

void LoadingForm::OnLoadingProgressEventArgs(const EventSender&, const LoadingProgressEventArgs&) {
    if (!m_IsOpenedBySceneChange) Close();
}
