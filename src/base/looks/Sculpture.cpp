/*
 * Lets each solid add its triangles to one mesh, then hands its bounds, bytes and layout to Qt
 * Quick 3D. This happens when QML has set up the component, so the solids in the list are known by
 * then.
 */
#include "base/looks/Sculpture.h"

#include <cstddef>
#include <limits>

void Sculpture::componentComplete() {
    QQuick3DGeometry::componentComplete();
    Mesh mesh;
    for (const Solid* solid : m_Solids) solid->AddTo(mesh);

    constexpr float Far = std::numeric_limits<float>::max();
    // Starts inside out, so that the first vertex sets both corners.
    QVector3D lowest(Far, Far, Far), highest = -lowest;
    for (const Mesh::Vertex& vertex : mesh.vertices) {
        for (int axis = 0; axis < 3; ++axis) {
            lowest[axis] = std::min(lowest[axis], vertex.position[axis]);
            highest[axis] = std::max(highest[axis], vertex.position[axis]);
        }
    }
    setBounds(lowest, highest);
    setStride(sizeof(Mesh::Vertex));
    // The QByteArray copies the bytes, so the mesh may end with this method.
    setVertexData(
        {reinterpret_cast<const char*>(mesh.vertices.data()), qsizetype(mesh.vertices.size() * sizeof(Mesh::Vertex))});
    setIndexData(
        {reinterpret_cast<const char*>(mesh.indices.data()), qsizetype(mesh.indices.size() * sizeof(quint32))});
    setPrimitiveType(PrimitiveType::Triangles);
    // Offsets and types have to match Mesh::Vertex, and U32Type the quint32 indices.
    addAttribute(Attribute::PositionSemantic, offsetof(Mesh::Vertex, position), Attribute::F32Type);
    addAttribute(Attribute::NormalSemantic, offsetof(Mesh::Vertex, normal), Attribute::F32Type);
    addAttribute(Attribute::ColorSemantic, offsetof(Mesh::Vertex, color), Attribute::F32Type);
    addAttribute(Attribute::IndexSemantic, 0, Attribute::U32Type);
}
