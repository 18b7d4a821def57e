#pragma once
#include "base/tables/TableRow.h"

// A piece of music.
struct DRMusic : TableRow {
    QString AssetName;

    void ReadCells(CellReader& read) override { read(AssetName); }
};
