#include "engine/ui/FormManager.h"

#include "engine/data/Log.h"
#include "engine/data/TextFormat.h"
#include "engine/frame/Guarded.h"
#include "engine/ui/PointerDispatcher.h"

#include <algorithm>

FormManager::FormManager(QQuickItem* screen, FormHelper& helper, EventPool& events)
    : m_Screen(screen), m_Helper(helper), m_Events(events) {}

void FormManager::Shutdown() {
    m_Loading.clear();
    while (!m_Open.empty()) {
        FormLogic* form = m_Open.back();
        m_Open.pop_back();
        form->m_IsOpen = false;
        form->StopRoutines();
        form->OnClose(true, {});
        for (Panel* panel : form->m_Panels) panel->Refresh();
    }
}

FormManager::~FormManager() {
    Shutdown();
    for (auto& form : m_Instances) {
        Canvas* canvas = form->m_Canvas;
        form.reset();  // a form may still touch its widgets when it goes
        delete canvas;
    }
}

void FormManager::AddUIGroup(const QString& name, int depth) { m_Groups[name].depth = depth; }

int FormManager::OpenUIForm(const QString& assetName, const QString& groupName, bool pauseCoveredUIForm,
                            std::any userData) {
    if (!HasUIGroup(groupName)) {
        Log::Error(Format("There is no form group '{0}' for '{1}'.", groupName, assetName));
        return 0;
    }
    m_Loading.push_back({m_NextSerialId, assetName, groupName, pauseCoveredUIForm, std::move(userData)});
    return m_NextSerialId++;
}

void FormManager::CloseUIForm(int serialId, std::any userData) {
    std::erase_if(m_Loading, [&](const Request& request) { return request.serialId == serialId; });
    if (FormLogic* form = GetUIForm(serialId)) CloseUIForm(form, std::move(userData));
}

void FormManager::CloseUIForm(FormLogic* form, std::any userData) {
    if (!form || !form->m_IsOpen) return;
    PointerDispatcher::Of(*m_Screen->window()).Release(*form->m_Root);
    if (!form->m_IsOpen) return;  // the end of editing has closed it
    std::erase(m_Open, form);
    Group& group = m_Groups[form->m_GroupName];
    std::erase(group.forms, form);
    form->m_Covered = form->m_Paused = true;
    form->m_IsOpen = false;
    form->StopRoutines();
    Guarded(typeid(*form).name(), &FormLogic::OnClose, form, false, std::move(userData));
    form->m_Canvas->setVisible(false);
    for (Panel* panel : form->m_Panels) panel->Refresh();
    m_Closed.push_back(form);
    Refresh(group);
}

void FormManager::CloseAllLoadedUIForms() {
    const auto forms = m_Open;
    for (FormLogic* form : forms) CloseUIForm(form);
}

void FormManager::RefocusUIForm(FormLogic* form, std::any userData) {
    if (!form || !form->m_IsOpen) return;
    Group& group = m_Groups[form->m_GroupName];
    std::erase(group.forms, form);
    group.forms.push_back(form);
    Refresh(group);
    form->OnRefocus(std::move(userData));
}

bool FormManager::IsLoadingUIForm(const QString& assetName) const {
    return std::ranges::any_of(m_Loading, [&](const Request& request) { return request.assetName == assetName; });
}

bool FormManager::HasUIForm(const QString& assetName, const QString& groupName) const {
    return GetUIForm(assetName, groupName) != nullptr;
}

FormLogic* FormManager::GetUIForm(int serialId) const {
    const auto form = std::ranges::find(m_Open, serialId, &FormLogic::SerialId);
    return form == m_Open.end() ? nullptr : *form;
}

FormLogic* FormManager::GetUIForm(const QString& assetName, const QString& groupName) const {
    const auto form = std::ranges::find_if(m_Open, [&](const FormLogic* open) {
        return open->m_AssetName == assetName && (groupName.isEmpty() || open->m_GroupName == groupName);
    });
    return form == m_Open.end() ? nullptr : *form;
}

void FormManager::Update(float elapseSeconds, float realElapseSeconds) {
    for (FormLogic* form : std::exchange(m_Closed, {})) {
        form->OnRecycle();
        m_Free.push_back(form);
    }
    // The rest stays on the list, where a form that opens can find it; what it asks for comes with the next frame.
    for (size_t count = m_Loading.size(); count > 0 && !m_Loading.empty(); --count) {
        const Request request = std::move(m_Loading.front());
        m_Loading.pop_front();
        Guarded(qPrintable(request.assetName), &FormManager::Open, this, request);
    }
    const auto forms = m_Open;
    for (FormLogic* form : forms) {
        if (!form->m_IsOpen || form->m_Paused) continue;
        Guarded(typeid(*form).name(), &FormLogic::OnUpdate, form, elapseSeconds, realElapseSeconds);
        if (form->m_IsOpen) form->UpdatePanels(elapseSeconds, realElapseSeconds);
    }
}

void FormManager::Open(const Request& request) {
    FormLogic* form = Instance(request.assetName, request.userData);
    if (!form) return;
    form->m_SerialId = request.serialId;
    form->m_GroupName = request.groupName;
    form->m_PauseCoveredUIForm = request.pauseCoveredUIForm;
    form->m_IsOpen = true;
    Group& group = m_Groups[request.groupName];
    group.forms.push_back(form);
    m_Open.push_back(form);
    form->m_Root->SetActive(true);
    form->m_Canvas->setVisible(true);
    Guarded(typeid(*form).name(), &FormLogic::OnOpen, form, request.userData);
    if (!form->m_IsOpen) return;  // closed itself at once
    for (Panel* panel : std::vector(form->m_Panels)) panel->Refresh();
    Refresh(group);
    m_Events.Fire(this, std::make_unique<OpenUIFormSuccessEventArgs>(form));
}

FormLogic* FormManager::Instance(const QString& assetName, const std::any& userData) {
    const auto free = std::ranges::find(m_Free, assetName, &FormLogic::AssetName);
    if (free != m_Free.end()) {
        FormLogic* form = *free;
        m_Free.erase(free);
        return form;
    }
    Widget* root = m_Helper.InstantiateUIForm(assetName);
    if (!root) return nullptr;
    auto canvas = std::make_unique<Canvas>(m_Screen);
    root->setParent(canvas.get());
    root->setParentItem(canvas.get());
    std::unique_ptr<FormLogic> form = m_Helper.CreateUIForm(assetName);
    if (!form) return nullptr;
    form->m_AssetName = assetName;
    form->m_Root = root;
    form->m_Canvas = canvas.get();
    form->OnInit(userData);
    canvas.release();  // from here on it goes when its form has gone
    m_Instances.push_back(std::move(form));
    return m_Instances.back().get();
}

void FormManager::Refresh(Group& group) {
    const auto forms = group.forms;  // the callbacks may close forms
    bool covered = false, paused = false;
    for (int depth = int(forms.size()) - 1; depth >= 0; --depth) {
        FormLogic* form = forms[depth];
        form->OnDepthChanged(group.depth, depth);
        if (std::exchange(form->m_Paused, paused) != paused) paused ? form->OnPause() : form->OnResume();
        if (group.forms != forms) return;  // one has closed, and the others know of it by now
        if (std::exchange(form->m_Covered, covered) != covered) covered ? form->OnCover() : form->OnReveal();
        if (group.forms != forms) return;
        covered = true;
        paused = paused || form->m_PauseCoveredUIForm;
    }
}
