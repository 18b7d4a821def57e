#pragma once
#include "engine/scene/WorldMirror.h"

#include <memory>

class QQmlEngine;
class QQuickWindow;

// Shows the world behind all forms. A scene without a main camera leaves the window empty. Behind the ground of a page
// the world isn't drawn.
class WorldScreen {
public:
    WorldScreen(World& world, QQuickWindow& window, QQmlEngine& engine);
    ~WorldScreen();
    void Update();  // at the end of a frame

private:
    void CreateView();

    World& m_World;
    QQuickWindow& m_Window;
    QQmlEngine& m_Engine;
    std::unique_ptr<QQuickItem> m_View;
    std::unique_ptr<WorldMirror> m_Mirror;
};
