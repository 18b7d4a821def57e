#pragma once
#include "shell/tables/TableRow.h"

// A player in a world.
struct DRPlayer : TableRow {
    QString AssetName;
    int WeaponId = 0;

    void ReadCells(CellReader& read) override { read(AssetName, WeaponId); }
};
