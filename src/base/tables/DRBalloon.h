#pragma once
#include "base/tables/TableRow.h"

// A balloon of the balloon game.
struct DRBalloon : TableRow {
    QString AssetName;
    float Speed = 0;
    float KeepTime = 0;
    int HP = 0;
    int DeadEffectId = 0;
    int DeadSoundId = 0;

    void ReadCells(CellReader& read) override { read(AssetName, Speed, KeepTime, HP, DeadEffectId, DeadSoundId); }
};
