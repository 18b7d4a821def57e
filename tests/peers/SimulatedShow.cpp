/*
 * Holds the list of simulated shows and works out where each drone is at a given second. Places
 * gives the grid on the ground, and At moves one of its places through the rise, the dance and the
 * landing by formula alone. No state is kept between calls, so the seconds can be asked for in
 * whatever order.
 */
#include "peers/SimulatedShow.h"

#include <algorithm>
#include <cmath>
#include <numbers>

using std::numbers::pi;

static constexpr double Spacing = 0.9;
static constexpr double SecondsToRise = 6, SecondsToLand = 4;

const std::vector<SimulatedShow>& SimulatedShow::All() {
    // Built on the first call and kept, so the reference stays valid. Fields that an entry leaves
    // out are 0 or false, and those it names must follow the order of their declaration.
    static const std::vector<SimulatedShow> shows = {
        {.names = {"双人舞", "雙人舞", "Dance for two", "Танец вдвоём", "ふたりのダンス", "둘이 추는 춤"},
         .file = "duet",
         .bookType = 1,
         .positionType = 2,
         .columns = 2,
         .rows = 1,
         .seconds = 40,
         .firstX = 0.6,
         .firstY = 0.9,
         .turns = 3,
         .spread = 0.5,
         .wave = 0.3,
         .waveCount = 0.5,
         .hue = 20,
         .hueRange = 180},
        {.names = {"旋转木马", "旋轉木馬", "Carousel", "Карусель", "メリーゴーランド", "회전목마"},
         .file = "carousel",
         .bookType = 1,
         .positionType = 2,
         .columns = 3,
         .rows = 3,
         .isHollow = true,
         .seconds = 50,
         .firstX = 1.2,
         .firstY = 1.2,
         .turns = 2,
         .spread = 0.4,
         .wave = 0.3,
         .waveCount = 1,
         .hue = 300,
         .hueRange = 120},
        {.names = {"极光", "極光", "Northern lights", "Северное сияние", "オーロラ", "오로라"},
         .file = "aurora",
         .bookType = 1,
         .positionType = 2,
         .columns = 8,
         .rows = 5,
         .seconds = 60,
         .firstX = 0.9,
         .firstY = 1.8,
         .sway = 15,
         .wave = 0.5,
         .waveCount = 1.5,
         .hue = 120,
         .hueRange = 160},
        {.names = {"校庆", "校慶", "School birthday", "День рождения школы", "学校の誕生日", "학교 생일"},
         .file = "birthday",
         .bookType = 2,
         .positionType = 2,
         .columns = 4,
         .rows = 2,
         .seconds = 45,
         .firstX = 1.2,
         .firstY = 1.8,
         .turns = -1,
         .spread = 0.2,
         .wave = 0.4,
         .waveCount = 2,
         .hue = 0,
         .hueRange = 360},
        {.names = {"海浪", "海浪", "Waves", "Волны", "波", "파도"},
         .file = "waves",
         .bookType = 1,
         .positionType = 1,
         .columns = 4,
         .rows = 2,
         .seconds = 45,
         .firstX = 1.2,
         .firstY = 1.2,
         .sway = 20,
         .spread = 0.3,
         .wave = 0.5,
         .waveCount = 1,
         .hue = 180,
         .hueRange = 60},
    };
    return shows;
}

// Goes row by row, and a drone's number is its index here. The first place is the origin and the
// last the far corner, even in a hollow grid: 3 x 3 then loses only its middle and has 8 places.
std::vector<SimulatedShow::Place> SimulatedShow::Places() const {
    std::vector<Place> places;
    for (int row = 0; row < rows; ++row) {
        for (int column = 0; column < columns; ++column) {
            const bool isInside = row > 0 && row < rows - 1 && column > 0 && column < columns - 1;
            if (!isHollow || !isInside) places.push_back({column * Spacing, row * Spacing});
        }
    }
    return places;
}

static double Smooth(double part) { return part * part * (3 - 2 * part); }

SimulatedShow::Pose SimulatedShow::At(const Place& place, double second) const {
    const double centreX = (columns - 1) * Spacing / 2, centreY = (rows - 1) * Spacing / 2;
    const double x = place.x - centreX, y = place.y - centreY;
    const double along = columns > 1 ? place.x / (2 * centreX) : 0;  // from 0 to 1 through the swarm
    // The share of the dance that is over: 0 during the rise, 1 during the landing. With 40
    // seconds, second 21 gives 15 / 30 = 0.5. A show must last longer than 10 seconds.
    const double part = std::clamp((second - SecondsToRise) / (seconds - SecondsToRise - SecondsToLand), 0., 1.);
    const double strength = std::pow(std::sin(pi * part), 2);  // nothing at both ends

    // The turns must be whole numbers, or the drones wouldn't land on their own places. The sway
    // fades out at both ends by itself.
    const double angle = 2 * pi * turns * Smooth(part) + sway * pi / 180 * std::sin(4 * pi * part) * strength;
    // Opens twice, widest at a quarter and three quarters of the dance. A spread of 0.5 takes
    // neighbours from 0.9 m to 1.35 m apart there.
    const double scale = 1 + spread * std::pow(std::sin(2 * pi * part), 2);
    const double wavePhase = 2 * pi * (waveCount * along - seconds / 6. * part);
    // Also the basic height in metres. In a show of 40 seconds it is 0.5 at second 3 and again at
    // second 38.
    const double risen = std::clamp(std::min(second / SecondsToRise, (seconds - second) / SecondsToLand), 0., 1.);

    Pose pose;
    pose.x = centreX + scale * (x * std::cos(angle) + y * std::sin(angle));
    pose.y = centreY + scale * (y * std::cos(angle) - x * std::sin(angle));
    // The bracket stays between 0.2 and 2.2, so the waves only ever lift a drone above its basic
    // height.
    pose.z = risen + strength * wave * (1.2 + std::sin(wavePhase));
    // The remainder keeps the hue within the 0 to 359 that fromHsv accepts: 20 + 180 * (1 + 2) =
    // 560 becomes 200.
    const int colour = int(hue + hueRange * (along + 2 * part)) % 360;
    pose.light = risen > 0 ? QColor::fromHsv(colour, 255, 255) : QColor(Qt::black);
    return pose;
}
