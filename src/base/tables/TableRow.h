#pragma once
#include "base/tables/CellReader.h"
#include "engine/data/DataTable.h"

// A row of the application's tables. It names its cells once, in their order, for the text and the packed form. In a
// text, the first cell belongs to comment lines, the second is the id, and the third mostly a comment on the row.
class TableRow : public DataRow {
public:
    explicit TableRow(int firstColumn = 3) : m_FirstColumn(firstColumn) {}
    bool ParseDataRow(const QString& line) override;
    bool ParseDataRow(const QByteArray& bytes, int startIndex, int length) override;
    virtual void ReadCells(CellReader& read) = 0;

private:
    int m_FirstColumn;
};
