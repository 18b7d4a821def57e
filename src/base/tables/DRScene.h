#pragma once
#include "base/tables/TableRow.h"

// A scene of the application.
struct DRScene : TableRow {
    QString AssetName;
    int BackgroundMusicId = 0;
    bool ShowLoading = false;

    void ReadCells(CellReader& read) override { read(AssetName, BackgroundMusicId, ShowLoading); }
};
