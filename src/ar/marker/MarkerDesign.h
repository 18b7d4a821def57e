#pragma once
#include <array>

// The pattern inside the black border of a printed marker, as it reads when the print hangs upright.
struct MarkerDesign {
    static constexpr int gridSize = 5;
    using Cells = std::array<bool, gridSize * gridSize>;  // row by row from the upper left; true: black

    // The marker that is handed out. Turned or seen in a mirror it is another one.
    Cells data{0, 1, 1, 1, 1,  //
               1, 0, 0, 0, 1,  //
               0, 1, 0, 0, 0,  //
               0, 1, 0, 0, 0,  //
               0, 1, 0, 0, 0};

    int getMarkerId() const {
        int id = 0;
        for (const bool isBlack : data) id = 2 * id + isBlack;
        return id + int(data.size());
    }
};
