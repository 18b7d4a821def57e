#include "peers/vision/ColourSearch.h"
#include "peers/vision/StandInOrders.h"

// Stands in for "libmovepose": tells the pose of whoever is nearest on the simulated lawn.

static StandInOrders s_Orders;

extern "C" {

struct StandInPose {
    int pose;
    float joints[17][3];
};

StandInOrders* pose_orders() { return &s_Orders; }

int pose_init(const char*) {
    s_Orders.isSetUp = true;
    return 0;
}

void pose_run(unsigned char* bytes, int height, int width, StandInPose* result) {
    constexpr int None = 7;
    const StandInQuestion question(s_Orders);
    *result = {.pose = None};
    int largest = 0;
    for (const PersonFigure& person : People) {
        const auto shirt = Find({bytes, height, width}, person.shirt);
        if (!shirt || shirt->samples <= largest) continue;
        largest = shirt->samples;
        result->pose = person.pose;
        for (int i = 0; i < 17; ++i) {
            const FigurePoint joint = Place(person, *shirt, person.joints[i]);
            result->joints[i][0] = joint.x;
            result->joints[i][1] = joint.y;
            result->joints[i][2] = 1;
        }
    }
    if (s_Orders.insistsOn >= 0) result->pose = s_Orders.insistsOn;
}
}
