#pragma once
#include "base/forms/UGuiForm.h"
#include "engine/frame/EventSubscriptions.h"
#include "programming/protocol/ProgrammingTypes.h"

struct LoadingProgressEventArgs;

// Shows the editor page of a programming mode, beside what the mode's own screen and the live video take of the window.
// Opened with a ProgrammingMode. The page stays out of sight until it has loaded.
class WebForm : public UGuiForm {
public:
    WebForm();
    static WebForm* Opened();  // the open one, if any
    // For the screen around the page, once a frame. On phones nothing can lie over a page: whatever needs its place
    // hides it. While it loads, it is hidden anyway.
    static void MakeRoom(bool isCovered, bool openVideoForm);

    void OnInit(std::any userData) override;
    void OnOpen(std::any userData) override;
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;
    void OnClose(bool isShutdown, std::any userData) override;

    void DisableOrEnableWebForm(bool hideWebForm, bool openVideoForm);
    bool HideWebForm() const { return m_HideWebForm; }
    bool OpenVideoForm() const { return m_OpenVideoForm; }

private:
    void LoadUrl();
    QSizeF FreeSpace() const;
    void UpdateWebViewRectTransform();
    void OnLoadingProgress(const EventSender& sender, const LoadingProgressEventArgs& e);

    ProgrammingMode m_ProgrammingMode = ProgrammingMode::Single;
    bool m_IsLoading = false;
    bool m_HideWebForm = false;
    bool m_OpenVideoForm = false;
    Widget* m_Page = nullptr;   // the place of the page
    Widget* m_Fault = nullptr;  // shown there when it doesn't answer
    std::unique_ptr<QQuickItem> m_WebView;
    EventSubscriptions m_Events;
};
