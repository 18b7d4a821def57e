#include "shell/startup/StartupScreen.h"

#include "base/GameEntry.h"
#include "engine/data/AssetFiles.h"
#include "engine/ui/WidgetTemplate.h"

static constexpr int SortingOrder = 100000;  // in front of every form

StartupScreen::StartupScreen(const QString& templateName)
    : m_Canvas(std::make_unique<Canvas>(GameEntry::Window().contentItem())) {
    m_Canvas->SetSortingOrder(SortingOrder);
    QQmlComponent component(&GameEntry::Qml(), AssetFiles::Template(templateName));
    m_Root = WidgetTemplate::Instantiate(component, *m_Canvas);
    m_Root->Stretch();
}
