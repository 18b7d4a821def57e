#include "peers/vision/StandInOrders.h"

#include <algorithm>

// Stands in for "libtrack", which isn't told how large its pictures are: what it follows never moves.

static StandInOrders s_Orders;
static float s_Target[4];

extern "C" {

StandInOrders* track_orders() { return &s_Orders; }

void track_init(const char*, const char*, unsigned char*, float* target) {
    std::copy_n(target, 4, s_Target);
    s_Orders.isSetUp = true;
}

void track_run(unsigned char*, float* target) {
    const StandInQuestion question(s_Orders);
    std::copy_n(s_Target, 4, target);
}
}
