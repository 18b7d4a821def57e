/*
 * Joins vertices into triangles, and moves or colors them. Each method works from `first` to the
 * end, so a shape is finished before the next one is appended.
 */
#include "base/looks/Mesh.h"

#include <cmath>

void Mesh::AddGrid(size_t first, size_t columns) {
    const size_t rows = (vertices.size() - first) / columns;
    for (size_t row = 0; row + 1 < rows; ++row) {
        for (size_t column = 0; column + 1 < columns; ++column) {
            // With first 0 and 3 columns, the cell at row 0, column 1 gives the triangles 1, 4, 2
            // and 2, 4, 5.
            const auto corner = quint32(first + row * columns + column);
            const auto below = quint32(corner + columns);
            indices.insert(indices.end(), {corner, below, corner + 1, corner + 1, below, below + 1});
        }
    }
}

void Mesh::Transform(size_t first, const QMatrix4x4& matrix) {
    // Keeps normals perpendicular to the surface under uneven scaling; their length may change,
    // hence the normalizing.
    const QMatrix3x3 normalMatrix = matrix.normalMatrix();
    const QMatrix4x4 turn(normalMatrix);
    for (size_t i = first; i < vertices.size(); ++i) {
        vertices[i].position = matrix.map(vertices[i].position);
        vertices[i].normal = turn.mapVector(vertices[i].normal).normalized();
    }
}

// Light is reckoned with linear colors.
static float Linear(float value) {
    // The sRGB curve: 0.5 becomes about 0.214.
    return value <= 0.04045f ? value / 12.92f : std::pow((value + 0.055f) / 1.055f, 2.4f);
}

void Mesh::Paint(size_t first, const QColor& color) {
    const QVector4D linear(Linear(color.redF()), Linear(color.greenF()), Linear(color.blueF()), color.alphaF());
    for (size_t i = first; i < vertices.size(); ++i) vertices[i].color = linear;
}
