#pragma once
#include "base/forms/UGuiForm.h"

class ProcedureChangeScene;
struct LoadingProgressEventArgs;

// Covers the screen while something loads. A scene change closes it itself; for any other screen it stays until a
// LoadingProgressEventArgs.
class LoadingForm : public UGuiForm {
public:
    void OnOpen(std::any userData) override;  // ProcedureChangeScene*, or whoever else opens it
    void OnClose(bool isShutdown, std::any userData) override;

private:
    void OnLoadingProgressEventArgs(const EventSender& sender, const LoadingProgressEventArgs& e);

    bool m_IsOpenedBySceneChange = false;
};
