#pragma once
#include "base/looks/Solid.h"

#include <QtQuick3D/qquick3dgeometry.h>

// The geometry of things that are put together from simple solids. All of it is one mesh with colored vertices, so that
// a whole shelf with its books costs no more to draw than a ball.
//
//     Model {
//         geometry: Sculpture {
//             SolidBox { size: "0.8,0.04,0.3"; color: "#e7c393" }
//             SolidLathe { outline: "0.05,0 0.07,0.1"; position: "0.2,0.02,0"; color: "coral" }
//         }
//         materials: PrincipledMaterial {}
//     }
class Sculpture : public QQuick3DGeometry {
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QQmlListProperty<Solid> solids READ Solids)
    Q_CLASSINFO("DefaultProperty", "solids")
public:
    QQmlListProperty<Solid> Solids() { return {this, &m_Solids}; }

protected:
    void componentComplete() override;

private:
    QList<Solid*> m_Solids;
};
