#include "peers/vision/ColourSearch.h"
#include "peers/vision/StandInOrders.h"

// Stands in for "libdetect": finds the people, the book and the fist on the simulated lawn.

static StandInOrders s_Orders;

extern "C" {

StandInOrders* detect_orders() { return &s_Orders; }

void detect_init(const char*) { s_Orders.isSetUp = true; }

int detect_run(unsigned char* bytes, int height, int width, float, float, int* result) {
    constexpr int Book = 0, Person = 5, Fist = 6;
    const StandInQuestion question(s_Orders);
    const Picture picture{bytes, height, width};
    int count = 0;
    const auto add = [&](int id, int left, int top, int right, int bottom) {
        for (const int number : {id, left, top, right - left, bottom - top}) *result++ = number;
        ++count;
    };
    if (s_Orders.insistsOn >= 0) {
        add(s_Orders.insistsOn, 10, 20, 110, 220);
        return count + s_Orders.countsFurther;
    }
    for (const PersonFigure& person : People) {
        const auto shirt = Find(picture, person.shirt);
        if (!shirt) continue;
        const auto [least, most] = std::minmax({person.joints[10].x, person.joints[9].x, person.joints[7].x});
        const FigurePoint head = Place(person, *shirt, {least - .05f, person.joints[0].y + .15f});
        const FigurePoint feet = Place(person, *shirt, {most + .05f, 0});
        add(Person, std::max(int(head.x), 0), std::max(int(head.y), 0), std::min(int(feet.x), width),
            std::min(int(feet.y), height));
    }
    if (const auto book = Find(picture, BookColour)) add(Book, book->left, book->top, book->right, book->bottom);
    if (const auto fist = Find(picture, FistColour)) add(Fist, fist->left, fist->top, fist->right, fist->bottom);
    return count + s_Orders.countsFurther;
}
}
