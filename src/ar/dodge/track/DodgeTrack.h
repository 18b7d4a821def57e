#pragma once
#include <array>
#include <map>
#include <optional>
#include <QByteArray>
#include <vector>

// What stands where on the track of one level, row by row on five lanes.
class DodgeTrack {
public:
    static constexpr int Lanes = 5;

    // What a cell may hold. Rows of boxes, arches, hexagons and of the tunnel that follow each other are one obstacle
    // as long as they are; all but boxes are wider than a lane and stand in the first or second one.
    enum Cell {
        Star = 1001,
        Battery = 1002,
        Shield = 1003,
        Bomb = 1004,
        Box = 2001,
        Arch = 2002,
        Hexagon = 2003,
        Sway = 2004,
        Tunnel = 2005
    };

    static std::optional<DodgeTrack> Load(int level);  // none, with a log line, when it can't be read
    static std::optional<DodgeTrack> ReadListJson(const QByteArray& contents);

    int Rows() const { return int(m_Lanes[0].size()); }
    int At(int lane, int row) const;  // 0 where a lane is too short

    // How many rows the obstacle has that begins here; 0 when none does. One that goes on up to the last row never
    // comes: it is known only once it has ended.
    int LengthFrom(int lane, int row, Cell obstacle) const;

private:
    std::array<std::vector<int>, Lanes> m_Lanes;
    std::map<std::pair<int, int>, std::map<int, int>> m_Runs;  // by obstacle and lane: first row and length
};
