/*
 * Converts points between the world, the camera's own space and pixels. Both directions take the
 * visible size at a depth from HalfSizeAt, so one undoes the other as long as the screen size and
 * the lens stay the same. Rays are built from two such conversions.
 */
#include "engine/scene/Camera.h"

#include "engine/scene/Node.h"
#include "engine/scene/TemplateValues.h"

#include <QtMath>

void Camera::Read(const OrderedJson& values) {
    ReadValues(values, {{"fieldOfView", &m_FieldOfView}, {"nearPlane", &m_NearPlane}, {"farPlane", &m_FarPlane}});
}

void Camera::SetPlanes(float nearPlane, float farPlane) {
    m_NearPlane = nearPlane;
    m_FarPlane = farPlane;
}

QSizeF Camera::HalfSizeAt(float distance) const {
    // With 60 degrees at distance 10 half the height is about 5.77, and on a screen of 1920 by
    // 1080 half the width about 10.26.
    const double height = m_Orthographic ? OrthographicSize : distance * qTan(qDegreesToRadians(m_FieldOfView / 2));
    return {height * m_ScreenSize.width() / m_ScreenSize.height(), height};
}

QVector3D Camera::WorldToScreen(const QVector3D& worldPoint) const {
    const Pose& pose = GetNode().WorldPose();
    const QVector3D seen = pose.rotation.conjugated().rotatedVector(worldPoint - pose.position);
    // At depth 0 a perspective view has no size to divide by, so the near plane's is used; the
    // returned z is still 0.
    const QSizeF half = HalfSizeAt(seen.z() != 0 ? seen.z() : m_NearPlane);
    return {float((seen.x() / half.width() + 1) / 2 * m_ScreenSize.width()),
            float((seen.y() / half.height() + 1) / 2 * m_ScreenSize.height()), seen.z()};
}

QVector3D Camera::ScreenToWorld(const QVector3D& screenPoint) const {
    const Pose& pose = GetNode().WorldPose();
    const QSizeF half = HalfSizeAt(screenPoint.z());
    const QVector3D seen(float((screenPoint.x() / m_ScreenSize.width() * 2 - 1) * half.width()),
                         float((screenPoint.y() / m_ScreenSize.height() * 2 - 1) * half.height()), screenPoint.z());
    return pose.position + pose.rotation.rotatedVector(seen);
}

Ray Camera::ScreenPointToRay(const QPointF& screenPoint) const {
    const QVector3D start = ScreenToWorld({float(screenPoint.x()), float(screenPoint.y()), m_NearPlane});
    // Two depths under the same pixel give the direction: spreading in perspective, parallel when
    // orthographic.
    const QVector3D further = ScreenToWorld({float(screenPoint.x()), float(screenPoint.y()), m_NearPlane + 1});
    return {start, (further - start).normalized()};
}
