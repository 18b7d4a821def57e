#include "cloud/forms/CUGuiForm.h"

#include "base/forms/UIExtension.h"
#include "base/GameEntry.h"
#include "base/tips/ShowTip.h"

CUGuiForm::CUGuiForm() : m_EventHelper(GameEntry::Event(), GameEntry::Http(), [] { ShowTip("90024"); }) {}

void CUGuiForm::OnUpdate(float elapseSeconds, float realElapseSeconds) {
    UGuiForm::OnUpdate(elapseSeconds, realElapseSeconds);
    m_EventHelper.OnUpdate(realElapseSeconds);
}

void CUGuiForm::OnClose(bool isShutdown, std::any userData) {
    UGuiForm::OnClose(isShutdown, userData);
    m_EventHelper.OnClose();
}

void CUGuiForm::OpenUIForm(UIFormId id, std::any userData, bool isClose, bool ignoreFade) {
    UIExtension::OpenUIForm(id, std::move(userData));
    if (isClose) Close(ignoreFade);
}
