#pragma once
#include <QPointF>
#include <vector>

class Widget;

// What the pointer does, for screens and cameras: the mouse on desktops, the first finger on phones.
namespace InputUtility {
std::vector<Widget*> GetRaycastResults();  // widgets under the pointer, front-most first
quintptr GetClickedObjectHashCode();       // tells the front-most one from others; 0 when there is none
bool CheckClickedIsChildren(const Widget* parentGo, quintptr targetHashCode);  // is it that widget or shown inside it?

// Movement since the last frame. On desktops only while the button is held: 0 none, 1 the left one, 2 the right one.
QPointF GetHorizontalAndVerticalValue(int mousePressingType);
float GetScrollValue();        // positive zooms in: the wheel, or two fingers that spread
float MultiFingersDistance();  // by how much two fingers have spread, in pixels

// By how many pixels a single finger drags the scene. One that has come down on a widget doesn't.
QPointF GetSceneDrag();

// By how much a camera narrows its field of view: two fingers that spread, or the wheel.
float GetZoomDegrees(float deltaTime);
}  // namespace InputUtility
