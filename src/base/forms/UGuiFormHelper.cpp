/*
 * Creates the widget tree of a screen from its QML template, and its logic object from a
 * registered factory. The base name of the asset is the key to the factory, so the class must be
 * registered under exactly that name.
 */
#include "base/forms/UGuiFormHelper.h"

#include "engine/data/AssetFiles.h"
#include "engine/data/Log.h"
#include "engine/data/TextFormat.h"

#include <QFileInfo>

Widget* UGuiFormHelper::InstantiateUIForm(const QString& assetName) {
    // Components are kept by asset name and reused. A refused screen leaves an empty entry, so the
    // next call checks again.
    std::unique_ptr<QQmlComponent>& component = m_Templates[assetName];
    if (!component) {
        const QUrl url = AssetFiles::Template(assetName);
        if (url.isEmpty() || !IsRegistered(QFileInfo(assetName).baseName())) {
            Log::Warning(Format("The screen '{0}' is not built yet.", assetName));
            return nullptr;
        }
        component = std::make_unique<QQmlComponent>(&m_Engine, url);
    }
    QObject* instance = component->create();
    if (auto* widget = qobject_cast<Widget*>(instance)) return widget;
    Log::Error(Format("Can not open '{0}': {1}", assetName, component->errorString()));
    delete instance;
    return nullptr;
}

std::unique_ptr<FormLogic> UGuiFormHelper::CreateUIForm(const QString& assetName) {
    // Throws std::out_of_range for a name that isn't registered.
    return m_Factories.at(QFileInfo(assetName).baseName())();
}
