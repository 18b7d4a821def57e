#pragma once
#include "peers/vision/Figures.h"

#include <QPainter>

// Who and what a drone can recognise on the lawn. `metre` is how large one is there, in pixels.
void DrawPerson(QPainter& painter, const PersonFigure& person, QPointF foot, double metre);
void DrawBook(QPainter& painter, QPointF foot, double metre);  // on a table
void DrawFist(QPainter& painter, QPointF foot, double metre);  // a large one, as on a stadium
