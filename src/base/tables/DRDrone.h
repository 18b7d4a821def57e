#pragma once
#include "base/tables/TableRow.h"

// A drone in a world.
struct DRDrone : TableRow {
    QString AssetName;

    void ReadCells(CellReader& read) override { read(AssetName); }
};
