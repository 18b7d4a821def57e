#pragma once
#include <QColor>
#include <QMatrix4x4>
#include <QVector3D>
#include <QVector4D>
#include <vector>

// The triangles of a shape while it is being built.
struct Mesh {
    struct Vertex {
        QVector3D position;
        QVector3D normal;
        QVector4D color{1, 1, 1, 1};
    };
    std::vector<Vertex> vertices;
    std::vector<quint32> indices;

    // The vertices from `first` on are a grid of rows with `columns` each; its triangles face where rows × columns do.
    void AddGrid(size_t first, size_t columns);

    void Transform(size_t first, const QMatrix4x4& matrix);  // vertices from `first` on
    void Paint(size_t first, const QColor& color);
};
