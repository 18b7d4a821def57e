/*
 * Looks up which precomputed flight leads from one formation to another, turns it or lets it wave.
 * The tables are indexed with the values of Formation, so their rows and columns must keep the
 * order of that enum. An empty name is the answer where no flight exists.
 */
#include "legacy_generator/FormationFlights.h"

#include <stdexcept>

using namespace Modules::Communication;

Formation Modules::Communication::FormationOf(int shape) {
    // The check relies on CIRCLE being the first and ARROW the last of the enum; a number that
    // passes is a valid index into the tables below.
    if (shape < CIRCLE || shape > ARROW) throw std::runtime_error("there is no such formation");
    return Formation(shape);
}

FormationFlight FormationFlights::Change(Formation from, Formation to) {
    // Rows are the formation left, columns the one reached: from CIRCLE to ARROW is
    // "circle-arrow.mat" with 75. The diagonal is empty, as nothing changes there. ROW appears as
    // "takeoff" in names at the start and as "land" at the end.
    static const FormationFlight flights[5][5] = {
        {{}, {"circle-square.mat", 60}, {"circle-shuriken.mat", 60}, {"circle-land.mat", 60}, {"circle-arrow.mat", 75}},
        {{"square-circle.mat", 60},
         {},
         {"square-shuriken.mat", 80},
         {"square-land.mat", 60},
         {"square-arrow.mat", 110}},
        {{"shuriken-circle.mat", 60},
         {"shuriken-square.mat", 80},
         {},
         {"shuriken-land.mat", 60},
         {"shuriken-arrow.mat", 120}},
        {{"takeoff-circle.mat", 60},
         {"takeoff-square.mat", 60},
         {"takeoff-shuriken.mat", 60},
         {},
         {"takeoff-arrow.mat", 80}},
        {{"arrow-circle.mat", 75}, {"arrow-square.mat", 110}, {"arrow-shuriken.mat", 120}, {"arrow-land.mat", 80}, {}}};
    return flights[from][to];
}

FormationFlight FormationFlights::Rotation(Formation formation, bool isClockwise) {
    static const FormationFlight flights[5][2] = {
        {{"circle-anticlockwise.mat", 401}, {"circle-clockwise.mat", 401}},
        {{"square-anticlockwise.mat", 551}, {"square-clockwise.mat", 551}},
        {{"shuriken-anticlockwise.mat", 401}, {"shuriken-clockwise.mat", 401}},
        {},
        {{"arrow-anticlockwise.mat", 500}, {"arrow-clockwise.mat", 500}}};
    // The bool is the column: false gives 0, anticlockwise, and true gives 1. ROW has an empty
    // entry.
    return flights[formation][isClockwise];
}

FormationFlight FormationFlights::Wave(Formation formation) {
    if (formation == ROW) return {"takeoff-wave.mat", 661};
    if (formation == SQUARE) return {"square-wave.mat", 321};
    return {};
}
