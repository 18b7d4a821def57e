#pragma once
#include "engine/ui/FormManager.h"

#include <map>
#include <QQmlComponent>
#include <QQmlEngine>

class UGuiForm;

// Makes a form from its template and its class. Both are known by the name of the form: MenuForm.qml and MenuForm.
class UGuiFormHelper : public FormHelper {
public:
    explicit UGuiFormHelper(QQmlEngine& engine) : m_Engine(engine) {}

    template <class Form>
    void Register(const QString& name) {
        if constexpr (std::is_base_of_v<FormLogic, Form>) m_Factories[name] = [] { return std::make_unique<Form>(); };
    }
    bool IsRegistered(const QString& name) const { return m_Factories.contains(name); }

    Widget* InstantiateUIForm(const QString& assetName) override;
    std::unique_ptr<FormLogic> CreateUIForm(const QString& assetName) override;

private:
    QQmlEngine& m_Engine;
    std::map<QString, std::function<std::unique_ptr<FormLogic>()>> m_Factories;
    std::map<QString, std::unique_ptr<QQmlComponent>> m_Templates;
};
