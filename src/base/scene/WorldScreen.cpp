/*
 * Creates the item that shows the world once a main camera exists, then fits it to the camera's
 * area in each frame. Without a camera the item is kept but hidden, and its mirror rests.
 */
#include "base/scene/WorldScreen.h"

#include "engine/scene/Camera.h"
#include "engine/scene/World.h"
#include "engine/ui/Ground.h"

#include <QQmlComponent>
#include <QQuickItem>
#include <QQuickWindow>

WorldScreen::WorldScreen(World& world, QQuickWindow& window, QQmlEngine& engine)
    : m_World(world), m_Window(window), m_Engine(engine) {}

// Defined here because deleting the view needs the full type of QQuickItem.
WorldScreen::~WorldScreen() = default;

void WorldScreen::Update() {
    const Camera* camera = m_World.MainCamera();
    if (camera && !m_View) CreateView();
    if (!m_View) return;
    if (camera) {
        // A camera without an area of its own fills the window.
        const QRectF area = camera->ScreenArea().value_or(QRectF({}, m_Window.size()));
        m_View->setPosition(area.topLeft());
        m_View->setSize(area.size());
    }
    const bool isSeen = camera && !Ground::Hides(*m_View);
    m_View->setVisible(isSeen);
    isSeen ? m_Mirror->Update() : m_Mirror->Rest();
}

void WorldScreen::CreateView() {
    QQmlComponent component(&m_Engine, QUrl("qrc:/Ui/WorldView.qml"));
    m_View.reset(qobject_cast<QQuickItem*>(component.create()));
    m_View->setParentItem(m_Window.contentItem());
    // Puts it behind siblings with the default z of 0.
    m_View->setZ(-1);
    m_Mirror = std::make_unique<WorldMirror>(m_World, *m_View, QUrl("qrc:/Forms/"));
}
