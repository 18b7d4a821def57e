#pragma once
#include "engine/frame/Routine.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Widget.h"

#include <any>
#include <vector>

class Panel;

// What a form was opened with: none when that was nothing. Data of another type is an error in the log, and fails
// tests.
template <class T>
std::optional<T> UserDataAs(const std::any& userData) {
    if (const T* data = std::any_cast<T>(&userData)) return *data;
    if (userData.has_value()) qCritical("A form got %s in place of %s.", userData.type().name(), typeid(T).name());
    return {};
}

// The logic of one screen; its template, a QML file of the same name, holds layout and looks. The form manager calls
// these operations; an instance that was closed is opened again later.
class FormLogic : public RoutineOwner {
public:
    virtual void OnInit(std::any userData) { (void)userData; }  // once, when the instance is made
    virtual void OnOpen(std::any userData) { (void)userData; }
    virtual void OnClose(bool isShutdown, std::any userData) { (void)isShutdown, (void)userData; }
    virtual void OnRecycle() {}
    virtual void OnPause() {}
    virtual void OnResume() {}
    virtual void OnCover() {}   // another form of the same group lies over this one
    virtual void OnReveal() {}  // none does any more; also right after opening
    virtual void OnRefocus(std::any userData) { (void)userData; }
    virtual void OnUpdate(float elapseSeconds, float realElapseSeconds) {  // once a frame while open
        (void)elapseSeconds, (void)realElapseSeconds;
    }
    virtual void OnDepthChanged(int uiGroupDepth, int depthInUIGroup) { (void)uiGroupDepth, (void)depthInUIGroup; }

    Widget* Root() const { return m_Root; }
    Canvas* GetCanvas() const { return m_Canvas; }
    int SerialId() const { return m_SerialId; }
    const QString& AssetName() const { return m_AssetName; }
    const QString& GroupName() const { return m_GroupName; }
    bool IsOpen() const { return m_IsOpen; }
    bool IsCovered() const { return m_Covered; }  // by another form of its group, or not revealed yet
    bool Visible() const { return m_IsOpen && m_Root->Active(); }
    void SetVisible(bool visible);
    bool IsActiveAndEnabled() const override { return Visible(); }

protected:
    template <class T>
    T* Find(const QString& name) const {
        return m_Root->Find<T>(name);
    }
    void OnClick(const QString& button, std::function<void()> click) const;

private:
    friend class FormManager;
    friend class Panel;
    void UpdatePanels(float elapseSeconds, float realElapseSeconds);

    Widget* m_Root = nullptr;
    Canvas* m_Canvas = nullptr;
    int m_SerialId = 0;
    QString m_AssetName;
    QString m_GroupName;
    bool m_IsOpen = false;
    bool m_PauseCoveredUIForm = false;
    bool m_Paused = true;
    bool m_Covered = true;
    std::vector<Panel*> m_Panels;
};

// Logic of a part of a screen, tied to the widget that it stands on: told when that is shown and hidden, and run once a
// frame only in between. A form creates its panels in OnInit and owns them.
class Panel : public RoutineOwner {
public:
    Panel(FormLogic& form, Widget& root);
    ~Panel() override;
    Panel(const Panel&) = delete;

    Widget& Root() const { return m_Root; }
    FormLogic& Form() const { return m_Form; }
    void SetActive(bool active) { m_Root.SetActive(active); }
    bool IsActiveAndEnabled() const override { return m_Form.IsOpen() && m_Root.ActiveInHierarchy(); }

protected:
    virtual void OnEnable() {}
    virtual void OnDisable() {}
    virtual void OnUpdate(float elapseSeconds, float realElapseSeconds) {
        (void)elapseSeconds, (void)realElapseSeconds;
    }
    template <class T>
    T* Find(const QString& name) const {
        return m_Root.Find<T>(name);
    }
    void OnClick(const QString& button, std::function<void()> click) const;

private:
    friend class FormLogic;
    friend class FormManager;
    void Refresh();  // tells the panel when it came into view or went out of it

    FormLogic& m_Form;
    Widget& m_Root;
    bool m_Enabled = false;
    QMetaObject::Connection m_VisibleChanged;
};
