#pragma once
#include <QColor>
#include <QImage>
#include <QString>

// The pictures that the application ships, by name ("UI/Icon2/battery"): drawings are rendered for the size at which
// they show.
namespace PictureFiles {
// Fits into the box, in pixels; empty when there is none.
QImage Load(const QString& name, QSize box, const QColor& tint);
}  // namespace PictureFiles
