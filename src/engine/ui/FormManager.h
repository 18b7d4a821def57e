#pragma once
#include "engine/frame/EventPool.h"
#include "engine/ui/FormLogic.h"

#include <list>
#include <map>
#include <memory>
#include <vector>

// How the application makes its forms, plugged into the form manager.
class FormHelper {
public:
    virtual ~FormHelper() = default;
    virtual Widget* InstantiateUIForm(const QString& assetName) = 0;  // none, with a log line, when it fails
    virtual std::unique_ptr<FormLogic> CreateUIForm(const QString& assetName) = 0;
};

struct OpenUIFormSuccessEventArgs : EventArgs<OpenUIFormSuccessEventArgs> {
    explicit OpenUIFormSuccessEventArgs(FormLogic* form) : UIForm(form) {}
    FormLogic* UIForm;
};

// Opens, orders, covers and closes forms. Opening is asynchronous: until the next frame the form is loading. A form
// covers those below it in its own group only. A closed form is gone from every query at once; its instance is kept
// and opened again.
class FormManager {
public:
    FormManager(QQuickItem* screen, FormHelper& helper, EventPool& events);
    ~FormManager();
    void Shutdown();  // closes all forms while everything that they use is still there

    void AddUIGroup(const QString& name, int depth);  // higher groups lie in front
    bool HasUIGroup(const QString& name) const { return m_Groups.contains(name); }

    int OpenUIForm(const QString& assetName, const QString& groupName, bool pauseCoveredUIForm = false,
                   std::any userData = {});  // its serial id; 0 when there is no such group
    void CloseUIForm(int serialId, std::any userData = {});
    void CloseUIForm(FormLogic* form, std::any userData = {});
    void CloseAllLoadedUIForms();
    void CloseAllLoadingUIForms() { m_Loading.clear(); }
    void RefocusUIForm(FormLogic* form, std::any userData = {});  // brings it to the front of its group

    bool IsLoadingUIForm() const { return !m_Loading.empty(); }  // any
    bool IsLoadingUIForm(const QString& assetName) const;
    bool HasUIForm(const QString& assetName, const QString& groupName = {}) const;
    FormLogic* GetUIForm(int serialId) const;
    FormLogic* GetUIForm(const QString& assetName, const QString& groupName = {}) const;
    const std::vector<FormLogic*>& GetAllLoadedUIForms() const { return m_Open; }  // in the order of opening
    template <class T>
    T* GetUIForm() const {  // the first of this class
        for (FormLogic* form : m_Open) {
            if (auto* found = dynamic_cast<T*>(form)) return found;
        }
        return nullptr;
    }

    void Update(float elapseSeconds, float realElapseSeconds);

private:
    struct Group {
        int depth = 0;
        std::vector<FormLogic*> forms;  // from back to front
    };
    struct Request {
        int serialId;
        QString assetName;
        QString groupName;
        bool pauseCoveredUIForm;
        std::any userData;
    };
    void Open(const Request& request);
    FormLogic* Instance(const QString& assetName, const std::any& userData);
    void Refresh(Group& group);  // depths, covers and pauses after a change

    QQuickItem* m_Screen;
    FormHelper& m_Helper;
    EventPool& m_Events;
    std::map<QString, Group> m_Groups;
    std::list<Request> m_Loading;
    std::vector<FormLogic*> m_Open;
    std::vector<std::unique_ptr<FormLogic>> m_Instances;
    std::vector<FormLogic*> m_Closed;  // since the last frame: free for reuse from the next one on
    std::vector<FormLogic*> m_Free;
    int m_NextSerialId = 1;
};
