#pragma once
#include <array>

// Who and what stands on the lawn of the simulated drones, for those who draw it and for those who recognise it: every
// one has a colour that nothing else there has.

struct FigureColour {
    int red, green, blue;
};

struct FigurePoint {  // metres to the right and upwards, as somebody sees it who is looked at
    float x, y;
};

struct PersonFigure {
    int pose;  // as the pose estimator numbers them
    FigureColour shirt;
    // Nose, eyes, ears, shoulders, elbows, wrists, hips, knees and ankles; of each pair the left one, then the right
    // one.
    std::array<FigurePoint, 17> joints;
};

constexpr int ArmOutPose = 3, StandingPose = 5, SittingPose = 6;

constexpr PersonFigure People[] = {
    {StandingPose,
     {230, 30, 150},
     {{{0, 1.4f},
       {.04f, 1.44f},
       {-.04f, 1.44f},
       {.1f, 1.41f},
       {-.1f, 1.41f},
       {.2f, 1.2f},
       {-.2f, 1.2f},
       {.28f, .95f},
       {-.28f, .95f},
       {.26f, .7f},
       {-.26f, .7f},
       {.13f, .72f},
       {-.13f, .72f},
       {.13f, .38f},
       {-.13f, .38f},
       {.14f, .05f},
       {-.14f, .05f}}}},
    {SittingPose,
     {0, 210, 200},
     {{{0, 1.1f},
       {.04f, 1.14f},
       {-.04f, 1.14f},
       {.1f, 1.11f},
       {-.1f, 1.11f},
       {.2f, .9f},
       {-.2f, .9f},
       {.28f, .66f},
       {-.28f, .66f},
       {.2f, .48f},
       {-.2f, .48f},
       {.13f, .42f},
       {-.13f, .42f},
       {.22f, .4f},
       {-.22f, .4f},
       {.22f, .05f},
       {-.22f, .05f}}}},
    {ArmOutPose,
     {90, 30, 230},
     {{{0, 1.4f},
       {.04f, 1.44f},
       {-.04f, 1.44f},
       {.1f, 1.41f},
       {-.1f, 1.41f},
       {.2f, 1.2f},
       {-.2f, 1.2f},
       {.28f, .95f},
       {-.46f, 1.21f},
       {.26f, .7f},
       {-.72f, 1.22f},
       {.13f, .72f},
       {-.13f, .72f},
       {.13f, .38f},
       {-.13f, .38f},
       {.14f, .05f},
       {-.14f, .05f}}}},
};

constexpr FigureColour BookColour{122, 12, 46};
constexpr FigureColour FistColour{255, 250, 0};
