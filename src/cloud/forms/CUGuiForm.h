#pragma once
#include "base/forms/UGuiForm.h"
#include "base/forms/UIFormId.h"
#include "cloud/forms/GFWEventHelper.h"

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
