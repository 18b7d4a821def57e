#pragma once
#include "base/tables/TableRow.h"

// A help page, question or notice of the level puzzles.
struct DRTipsInfo : TableRow {
    DRTipsInfo() : TableRow(2) {}

    int TipsType = 0;
    QString LevelId;
    int BtnType = 0;
    QString PictureNames;
    QString Prompts;

    void ReadCells(CellReader& read) override { read(TipsType, LevelId, BtnType, PictureNames, Prompts); }
};
