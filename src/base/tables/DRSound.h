#pragma once
#include "base/tables/TableRow.h"

// A sound of a world.
struct DRSound : TableRow {
    QString AssetName;
    int Priority = 0;
    bool Loop = false;
    float Volume = 0;
    float SpatialBlend = 0;
    float MaxDistance = 0;

    void ReadCells(CellReader& read) override { read(AssetName, Priority, Loop, Volume, SpatialBlend, MaxDistance); }
};
