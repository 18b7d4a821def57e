#pragma once
#include "engine/scene/Component.h"
#include "engine/scene/Layers.h"
#include "engine/scene/Shape.h"

#include <optional>
#include <QColor>
#include <QRectF>

// Sees a world along its node's forward axis. Screen points are pixels with their origin at the lower left, as touches
// are.
class Camera : public Component {
public:
    void Read(const OrderedJson& values) override;  // "fieldOfView", "nearPlane", "farPlane"

    float FieldOfView() const { return m_FieldOfView; }  // vertical, degrees
    void SetFieldOfView(float degrees) { m_FieldOfView = degrees; }
    float NearPlane() const { return m_NearPlane; }
    float FarPlane() const { return m_FarPlane; }
    void SetPlanes(float nearPlane, float farPlane);

    // An orthographic camera sees all things in the same size, however far.
    bool Orthographic() const { return m_Orthographic; }
    void SetOrthographic(bool orthographic) { m_Orthographic = orthographic; }
    static constexpr float OrthographicSize = 5;  // half the height that it sees then

    LayerMask Layers() const { return m_Layers; }
    void SetLayers(LayerMask layers) { m_Layers = layers; }

    // What it shows where nothing is: the sky of the world, or one color, which may be transparent.
    bool ShowsSky() const { return m_ShowsSky; }
    void SetShowsSky(bool showsSky) { m_ShowsSky = showsSky; }
    QColor Background() const { return m_Background; }
    void SetBackground(const QColor& color) { m_Background = color; }

    // Where in the window its picture lies, in pixels from the upper left; without an area it fills the window. Screen
    // points count from the area's lower left.
    const std::optional<QRectF>& ScreenArea() const { return m_ScreenArea; }
    void SetScreenArea(const QRectF& area) { m_ScreenArea = area; }

    QSizeF ScreenSize() const { return m_ScreenSize; }  // pixels
    void SetScreenSize(const QSizeF& pixels) { m_ScreenSize = pixels; }

    // z is the distance ahead of the camera, and negative for what lies behind it.
    QVector3D WorldToScreen(const QVector3D& worldPoint) const;
    QVector3D ScreenToWorld(const QVector3D& screenPoint) const;
    Ray ScreenPointToRay(const QPointF& screenPoint) const;

private:
    QSizeF HalfSizeAt(float distance) const;  // of what it sees there

    float m_FieldOfView = 60;
    float m_NearPlane = 0.03f;
    float m_FarPlane = 1000;
    bool m_Orthographic = false;
    LayerMask m_Layers = LayerMask::All();
    bool m_ShowsSky = true;
    QColor m_Background = Qt::black;
    std::optional<QRectF> m_ScreenArea;
    QSizeF m_ScreenSize{1920, 1080};
};
