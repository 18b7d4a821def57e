#pragma once
#include <vector>

class Widget;

// Whether a finger came down in this frame on this screen, but beside all of these parts of it. What lies in a dialog
// or another screen over it doesn't count.
bool TouchedOutside(const Widget& screen, const std::vector<const Widget*>& parts);
