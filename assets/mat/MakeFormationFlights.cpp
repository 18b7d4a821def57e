/*
 * Computes where each of eight drones is in each frame of a flight and stores x, y and z as three
 * matrices in a file. A Flight maps a drone and the elapsed part of the flight to a position;
 * Rise, Change, Rotation and Wave each build one from the places that PlacesOf gives. Write
 * samples a Flight at the frames of its table and puts the bytes from Matrix behind a file header.
 * The tables supply file names and frame counts, the functions here only the movement.
 */
#include "legacy_generator/FormationFlights.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <complex>
#include <functional>
#include <numbers>
#include <QFile>
#include <QtEndian>

// Works out the flights of eight drones in formation and writes each as a MAT file: make_formation_flights FOLDER

using namespace Modules::Communication;
using std::numbers::pi;

namespace {

constexpr int Drones = 8;
using Point = std::complex<double>;  // metres to the right and ahead
using Places = std::array<Point, Drones>;

struct Position {
    Point place;
    double height;
};
// Where a drone is when a part of the flight, from 0 to 1, is over.
using Flight = std::function<Position(int drone, double part)>;

// The middle of the row, whose places run from 0 to 3 and from 0 to 1. The other formations are
// laid out around zero and then moved here.
const Point Centre(1.5, 0.5);       // of all formations
constexpr double FlightHeight = 1;  // metres
constexpr double AboveWaves = 0.5;  // tables of waves lie higher than they are flown
constexpr double FramesPerSecond = 30;

// Who stands where lets all drones fly straight from any formation into any other and keeps them 0.7 m apart.
Places PlacesOf(Formation formation) {
    // The index in order is the drone, the value its place. In the circle drone 0 takes place 4,
    // at 202.5 degrees, which is (-1.06, -0.44) from the centre and so about (0.44, 0.06), near
    // its (0, 0) in the row. Another order means other paths in every change from or to this
    // formation.
    const auto arrange = [](const Places& places, const std::array<int, Drones>& order) {
        Places arranged;
        std::ranges::transform(order, arranged.begin(), [&](int place) { return Centre + places[size_t(place)]; });
        return arranged;
    };
    Places places;
    switch (formation) {
        case CIRCLE:
            for (int i = 0; i < Drones; ++i) places[size_t(i)] = std::polar(1.15, (i + 0.5) * pi / 4);
            return arrange(places, {4, 5, 6, 7, 3, 2, 1, 0});
        case SQUARE: {
            constexpr double s = 1.05;
            return arrange({Point(-s, s), {0, s}, {s, s}, {-s, 0}, {s, 0}, {-s, -s}, {0, -s}, {s, -s}},
                           {5, 6, 7, 4, 3, 0, 1, 2});
        }
        case SHURIKEN:
            // Even places are the tips of the arms, 1.6 m out; odd ones lie 35 degrees further
            // round at 0.76 m.
            for (int arm = 0; arm < 4; ++arm) {
                places[size_t(2 * arm)] = std::polar(1.6, arm * pi / 2);
                places[size_t(2 * arm + 1)] = std::polar(0.76, arm * pi / 2 + 35 * pi / 180);
            }
            return arrange(places, {4, 5, 6, 7, 3, 2, 1, 0});
        case ARROW:
            return arrange({Point(0, 1.95),
                            {-0.975, 0.975},
                            {0.975, 0.975},
                            {-1.95, 0},
                            {1.95, 0},
                            {0, 0.65},
                            {0, -0.65},
                            {0, -1.95}},
                           {3, 6, 7, 4, 1, 0, 5, 2});
        case ROW:
            break;
    }
    // Drone 5 stands at (1, 1), by integer division. These places already lie around Centre, so
    // they don't go through arrange, which would add it again.
    for (int i = 0; i < Drones; ++i) places[size_t(i)] = Point(i % 4, i / 4);
    return places;
}

// Gathers speed and loses it again.
double Eased(double part) { return (1 - std::cos(pi * part)) / 2; }

Flight Rise(bool isDown) {
    return [places = PlacesOf(ROW), isDown](int drone, double part) {
        // Landing is the take-off played backwards: at part 0.25 it has the height that the
        // take-off has at 0.75.
        return Position{places[size_t(drone)], FlightHeight * Eased(isDown ? 1 - part : part)};
    };
}

Flight Change(Formation from, Formation to) {
    return [start = PlacesOf(from), end = PlacesOf(to)](int drone, double part) {
        return Position{start[size_t(drone)] + (end[size_t(drone)] - start[size_t(drone)]) * Eased(part), FlightHeight};
    };
}

Flight Rotation(Formation formation, bool isClockwise) {
    return [places = PlacesOf(formation), isClockwise](int drone, double part) {
        // One whole turn, so the last frame is back at the places of the first. Ahead is the
        // imaginary axis, which makes positive angles anticlockwise.
        const double angle = (isClockwise ? -2 : 2) * pi * Eased(part);
        return Position{Centre + (places[size_t(drone)] - Centre) * std::polar(1.0, angle), FlightHeight};
    };
}

// Runs from left to right through the formation, which only ever rises.
Flight Wave(Formation formation, int frames) {
    return [places = PlacesOf(formation), seconds = frames / FramesPerSecond](int drone, double part) {
        constexpr double Rise = 0.8, Length = 4, SecondsPerWave = 4, SecondsToBegin = 2;
        const Point place = places[size_t(drone)];
        const double fromEnds = std::min(part, 1 - part) * seconds;
        // Grows from 0 to 1 in the first two seconds and falls back in the last two, so the flight
        // begins and ends level at 1.5 m without a jump.
        const double strength = Eased(std::min(1.0, fromEnds / SecondsToBegin));
        // From 0 to 1. With 4 m and 4 s to a wave, a drone 1 m further right reaches the same
        // point of it 1 s later.
        const double crest = (1 - std::cos(2 * pi * (part * seconds / SecondsPerWave - place.real() / Length))) / 2;
        return Position{place, FlightHeight + AboveWaves + Rise * strength * crest};
    };
}

void Append(QByteArray& bytes, quint32 number) {
    number = qToLittleEndian(number);
    bytes.append(reinterpret_cast<const char*>(&number), sizeof number);
}

// A matrix of doubles; MAT files hold one column after the other.
QByteArray Matrix(char name, int frames, const std::function<double(int drone, int frame)>& value) {
    // The type numbers of the MAT format, level 5. Each element starts with its type and its
    // length in bytes.
    constexpr quint32 Int8 = 1, Int32 = 5, UInt32 = 6, Double = 9, MatrixType = 14, DoubleClass = 6;
    QByteArray content;
    // The flags that make it an array of doubles, then its size: a row for each drone, a column
    // for each frame.
    for (const quint32 number : {UInt32, 8u, DoubleClass, 0u}) Append(content, number);
    for (const quint32 number : {Int32, 8u, quint32(Drones), quint32(frames)}) Append(content, number);
    // A short element holds type, length and data in eight bytes: the length 1 sits in the upper
    // half of the first number, and the name fills the second up with zeros.
    for (const quint32 number : {Int8 | 1u << 16, quint32(name)}) Append(content, number);
    // 100 frames give 6400 bytes. All parts are multiples of eight bytes long, as the format wants
    // them, so nothing is padded.
    for (const quint32 number : {Double, quint32(frames * Drones) * 8}) Append(content, number);
    for (int frame = 0; frame < frames; ++frame) {
        for (int drone = 0; drone < Drones; ++drone) {
            const double number = qToLittleEndian(value(drone, frame));
            content.append(reinterpret_cast<const char*>(&number), sizeof number);
        }
    }
    QByteArray matrix;
    for (const quint32 number : {MatrixType, quint32(content.size())}) Append(matrix, number);
    return matrix + content;
}

void Write(const QString& folder, const FormationFlight& table, const Flight& flight) {
    // A table without a file name is skipped silently.
    if (table.matName.isEmpty()) return;
    // Dividing by one less than the number of frames makes the last frame exactly part 1. A table
    // needs at least two frames for this.
    const auto at = [&](int drone, int frame) { return flight(drone, double(frame) / (table.frames - 1)); };
    QFile file(folder + '/' + table.matName);
    const QByteArray bytes =
        QByteArray("MATLAB 5.0 MAT-file").leftJustified(124, ' ') + QByteArray("\0\1IM", 4) +
        Matrix('x', table.frames, [&](int drone, int frame) { return at(drone, frame).place.real(); }) +
        Matrix('y', table.frames, [&](int drone, int frame) { return at(drone, frame).place.imag(); }) +
        Matrix('z', table.frames, [&](int drone, int frame) { return at(drone, frame).height; });
    // Small writes may wait in QFile's buffer, so only the flush shows whether the disk took them.
    if (!file.open(QFile::WriteOnly) || file.write(bytes) != bytes.size() || !file.flush())
        qFatal("%s can't be written", qUtf8Printable(file.fileName()));
}

}  // namespace

int main(int argc, char** argv) {
    if (argc != 2) qFatal("make_formation_flights FOLDER");
    const QString folder = QFile::decodeName(argv[1]);
    Write(folder, FormationFlights::TakeOff, Rise(false));
    Write(folder, FormationFlights::Landing, Rise(true));
    // The pairs include each formation with itself; Write drops those whose table has no file
    // name.
    for (const Formation from : {CIRCLE, SQUARE, SHURIKEN, ROW, ARROW}) {
        for (const Formation to : {CIRCLE, SQUARE, SHURIKEN, ROW, ARROW})
            Write(folder, FormationFlights::Change(from, to), Change(from, to));
        for (const bool isClockwise : {false, true})
            Write(folder, FormationFlights::Rotation(from, isClockwise), Rotation(from, isClockwise));
        const FormationFlight wave = FormationFlights::Wave(from);
        Write(folder, wave, Wave(from, wave.frames));
    }
}
