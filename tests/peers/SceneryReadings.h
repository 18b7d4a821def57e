#pragma once

#include <QSize>

class QPainter;
struct CameraPose;

// Writes a camera's height and heading into its picture.
void DrawReadings(QPainter& painter, const CameraPose& pose, QSize size);
