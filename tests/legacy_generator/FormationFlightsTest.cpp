/*
 * Loads the recorded flights of eight drones and checks that they can be flown one after another.
 * Take-off and the four changes from the row supply the places of the five formations; the
 * remaining flights must then begin and end at these places. Checked loads a flight and passes its
 * frames to ExpectSafe, which measures distances and steps.
 */
#include "legacy_generator/DanceMat.h"
#include "legacy_generator/FormationFlights.h"

#include <gtest/gtest.h>
#include <array>
#include <QVector3D>

using namespace Modules::Communication;

namespace {

using Places = std::array<QVector3D, 8>;

Places PlacesAt(const DanceMat& mat, size_t frame) {
    Places places;
    for (size_t k = 0; k < places.size(); ++k)
        places[k] = QVector3D(float(mat.x[k][frame]), float(mat.y[k][frame]), float(mat.z[k][frame]));
    return places;
}

void ExpectSame(const Places& a, const Places& b) {
    for (size_t k = 0; k < a.size(); ++k) EXPECT_LT((a[k] - b[k]).length(), 0.001f) << "drone " << k;
}

// Each frame of a flight: nobody comes close to another one or jumps.
void ExpectSafe(const DanceMat& mat) {
    constexpr float MinDistance = 0.6f, MaxStep = 1.5f / 30;
    // Compared with itself, frame 0 has a step of zero, so the loop can start there and still
    // check its distances.
    Places former = PlacesAt(mat, 0);
    for (size_t frame = 0; frame < mat.x[0].size(); ++frame) {
        const Places places = PlacesAt(mat, frame);
        for (size_t k = 0; k < places.size(); ++k) {
            ASSERT_LE((places[k] - former[k]).length(), MaxStep) << "drone " << k << " in frame " << frame;
            for (size_t other = 0; other < k; ++other)
                ASSERT_GE((places[k] - places[other]).length(), MinDistance) << "in frame " << frame;
        }
        former = places;
    }
}

DanceMat Checked(const FormationFlight& flight) {
    SCOPED_TRACE(flight.matName.toStdString());
    const DanceMat mat = getMatValue(flight.matName);
    // Callers take frames - 1 as the last index into the loaded data, so the two must agree.
    EXPECT_EQ(int(mat.x[0].size()), flight.frames);
    ExpectSafe(mat);
    return mat;
}

}  // namespace

TEST(FormationFlightsTest, EachBeginsWhereAnyBeforeItEnds) {
    const DanceMat takeOff = Checked(FormationFlights::TakeOff), landing = Checked(FormationFlights::Landing);
    ExpectSame(PlacesAt(takeOff, 0), PlacesAt(landing, 49));
    ExpectSame(PlacesAt(takeOff, 49), PlacesAt(landing, 0));

    std::array<Places, 5> formations;
    // Indexed by the enum's values. The take-off ends in the row, in the last of its 50 frames.
    formations[ROW] = PlacesAt(takeOff, 49);
    for (const Formation to : {CIRCLE, SQUARE, SHURIKEN, ARROW}) {
        const FormationFlight flight = FormationFlights::Change(ROW, to);
        formations[to] = PlacesAt(Checked(flight), size_t(flight.frames - 1));
    }
    // Take-off, landing and the four changes from the row, which the loops below leave out.
    int flights = 6;
    const auto expectFlight = [&](const FormationFlight& flight, Formation from, Formation to, float above = 0) {
        // An empty name means that there is no such flight. The loops ask for 35, of which 26
        // exist; the total at the end notices when one of them loses its name and would be skipped
        // here.
        if (flight.matName.isEmpty()) return;
        ++flights;
        SCOPED_TRACE(flight.matName.toStdString());
        const DanceMat mat = Checked(flight);
        Places start = PlacesAt(mat, 0), end = PlacesAt(mat, size_t(flight.frames - 1));
        for (size_t k = 0; k < start.size(); ++k) {
            start[k].setZ(start[k].z() - above);
            end[k].setZ(end[k].z() - above);
        }
        ExpectSame(start, formations[from]);
        ExpectSame(end, formations[to]);
    };
    for (const Formation from : {CIRCLE, SQUARE, SHURIKEN, ROW, ARROW}) {
        for (const Formation to : {CIRCLE, SQUARE, SHURIKEN, ROW, ARROW})
            if (from != ROW) expectFlight(FormationFlights::Change(from, to), from, to);
        for (const bool isClockwise : {false, true})
            expectFlight(FormationFlights::Rotation(from, isClockwise), from, from);
        // A wave begins and ends half a metre above the formation, which is taken off before the
        // places are compared.
        expectFlight(FormationFlights::Wave(from), from, from, 0.5f);
    }
    EXPECT_EQ(flights, 32);
}
