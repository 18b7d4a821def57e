#pragma once
#include "base/tables/TableRow.h"

// What a weapon fires.
struct DRBullet : TableRow {
    QString AssetName;
    int Attack = 0;
    float Speed = 0;
    float KeepTime = 0;
    int SoundId = 0;

    void ReadCells(CellReader& read) override { read(AssetName, Attack, Speed, KeepTime, SoundId); }
};
