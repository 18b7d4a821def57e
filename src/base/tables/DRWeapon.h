#pragma once
#include "base/tables/TableRow.h"

// What a player holds.
struct DRWeapon : TableRow {
    QString AssetName;
    QString AttachPoint;
    float AttackInterval = 0;
    int BulletId = 0;

    void ReadCells(CellReader& read) override { read(AssetName, AttachPoint, AttackInterval, BulletId); }
};
