#pragma once
#include "base/tables/TableRow.h"

// A screen; the id is its UIFormId.
struct DRUIForm : TableRow {
    QString AssetName;
    QString UIGroupName;
    bool AllowMultiInstance = false;
    bool PauseCoveredUIForm = false;

    void ReadCells(CellReader& read) override { read(AssetName, UIGroupName, AllowMultiInstance, PauseCoveredUIForm); }
};
