#pragma once
#include "base/tables/TableRow.h"

// Something to collect or to avoid on the track of the dodge game.
struct DRARAvoidingProp : TableRow {
    QString AssetName;
    float Speed = 0;
    float KeepTime = 0;
    int HP = 0;
    int DeadEffectId = 0;
    int Score = 0;

    void ReadCells(CellReader& read) override { read(AssetName, Speed, KeepTime, HP, DeadEffectId, Score); }
};
