#pragma once
#include "peers/vision/Figures.h"

#include <algorithm>
#include <optional>

struct Picture {
    const unsigned char* bytes;  // red, green and blue
    int height, width;
};

struct Spot {
    int left, top, right, bottom;
    int samples;  // how much of it there is
};

// Where a colour is, give or take what a video does to it.
inline std::optional<Spot> Find(const Picture& picture, FigureColour colour) {
    constexpr int step = 3, fewest = 12, alike = 45 * 45;
    Spot spot{picture.width, picture.height, 0, 0, 0};
    for (int y = 0; y < picture.height; y += step) {
        const unsigned char* pixel = picture.bytes + 3L * y * picture.width;
        for (int x = 0; x < picture.width; x += step, pixel += 3 * step) {
            const int red = pixel[0] - colour.red, green = pixel[1] - colour.green, blue = pixel[2] - colour.blue;
            if (red * red + green * green + blue * blue > alike) continue;
            spot = {std::min(spot.left, x), std::min(spot.top, y), std::max(spot.right, x), std::max(spot.bottom, y),
                    spot.samples + 1};
        }
    }
    return spot.samples < fewest ? std::nullopt : std::optional(spot);
}

// Where a point of somebody is whose shirt is at this spot: it reaches from the shoulders to the hips.
inline FigurePoint Place(const PersonFigure& person, const Spot& shirt, FigurePoint point) {
    const FigurePoint shoulder = person.joints[5], hip = person.joints[11];
    const float metre = float(shirt.bottom - shirt.top) / (shoulder.y - hip.y);
    return {float(shirt.left + shirt.right) / 2 + point.x * metre, float(shirt.top) + (shoulder.y - point.y) * metre};
}
