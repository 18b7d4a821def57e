#include "base/scene/WorldScreen.h"

#include "engine/scene/Camera.h"
#include "engine/scene/World.h"

#include <QQmlComponent>
#include <QQuickItem>
#include <QQuickWindow>

WorldScreen::WorldScreen(World& world, QQuickWindow& window, QQmlEngine& engine)
    : m_World(world), m_Window(window), m_Engine(engine) {}

WorldScreen::~WorldScreen() = default;

void WorldScreen::Update() {
    const Camera* camera = m_World.MainCamera();
    if (camera && !m_View) CreateView();
    if (!m_View) return;
    m_View->setVisible(camera != nullptr);
    const QRectF area = camera && camera->ScreenArea() ? *camera->ScreenArea() : QRectF({}, m_Window.size());
    m_View->setPosition(area.topLeft());
    m_View->setSize(area.size());
    m_Mirror->Update();
}

void WorldScreen::CreateView() {
    QQmlComponent component(&m_Engine, QUrl("qrc:/Ui/WorldView.qml"));
    m_View.reset(qobject_cast<QQuickItem*>(component.create()));
    m_View->setParentItem(m_Window.contentItem());
    m_View->setZ(-1);
    m_Mirror = std::make_unique<WorldMirror>(m_World, *m_View, QUrl("qrc:/Forms/"));
}
