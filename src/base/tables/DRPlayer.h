#pragma once
#include "base/tables/TableRow.h"

// A player in a world.
struct DRPlayer : TableRow {
    QString AssetName;
    int WeaponId = 0;

    void ReadCells(CellReader& read) override { read(AssetName, WeaponId); }
};
