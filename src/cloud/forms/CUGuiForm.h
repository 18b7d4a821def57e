#pragma once
#include "cloud/forms/GFWEventHelper.h"
#include "shell/forms/UGuiForm.h"
#include "shell/forms/UIFormId.h"

// Base of forms that talk to servers and listen to events: all of that ends when the form closes.
class CUGuiForm : public UGuiForm {
public:
    CUGuiForm();
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;
    void OnClose(bool isShutdown, std::any userData) override;

protected:
    // Opens another form, and closes this one if asked to.
    void OpenUIForm(UIFormId id, std::any userData = {}, bool isClose = false, bool ignoreFade = false);

    GFWEventHelper m_EventHelper;
};
