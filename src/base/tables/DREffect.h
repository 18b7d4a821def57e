#pragma once
#include "base/tables/TableRow.h"

// A short effect in a world, with its sound.
struct DREffect : TableRow {
    QString AssetName;
    float KeepTime = 0;
    int SoundId = 0;

    void ReadCells(CellReader& read) override { read(AssetName, KeepTime, SoundId); }
};
