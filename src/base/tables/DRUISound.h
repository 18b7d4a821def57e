#pragma once
#include "base/tables/TableRow.h"

// A sound of the screens.
struct DRUISound : TableRow {
    QString AssetName;
    int Priority = 0;
    float Volume = 0;

    void ReadCells(CellReader& read) override { read(AssetName, Priority, Volume); }
};
