#pragma once
#include "base/tables/TableRow.h"

// A part of the track of the dodge game itself.
struct DRDestroyObstacles : TableRow {
    QString AssetName;

    void ReadCells(CellReader& read) override { read(AssetName); }
};
