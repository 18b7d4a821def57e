/*
 * Judges each touch that has just begun by the first widget under it, which must belong to the
 * screen and to none of the parts; where no widget lies, it counts as outside.
 */
#include "base/panels/TouchedOutside.h"

#include "base/GameEntry.h"
#include "engine/ui/Input.h"

#include <algorithm>

bool TouchedOutside(const Widget& screen, const std::vector<const Widget*>& parts) {
    const Input& input = GameEntry::Input();
    return std::ranges::any_of(input.Touches(), [&](const Touch& touch) {
        if (touch.phase != TouchPhase::Began) return false;
        const std::vector<Widget*> hits = input.WidgetsAt(touch.position);
        if (hits.empty()) return true;  // on the world behind it
        // Either the part itself or something inside it.
        const auto isHit = [hit = hits.front()](const Widget* part) { return part == hit || part->isAncestorOf(hit); };
        return isHit(&screen) && std::ranges::none_of(parts, isHit);
    });
}
