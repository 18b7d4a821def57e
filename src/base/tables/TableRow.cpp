#include "base/tables/TableRow.h"

#include <stdexcept>

bool TableRow::ParseDataRow(const QString& line) {
    TextCellReader read(line);
    read.MoveTo(1);
    read(m_Id);
    read.MoveTo(m_FirstColumn);
    ReadCells(read);
    return true;
}

bool TableRow::ParseDataRow(const QByteArray& bytes, int startIndex, int length) {
    if (startIndex < 0 || length < 0 || length > bytes.size() - startIndex) {
        throw std::out_of_range("the row lies outside the table");
    }
    BinaryCellReader read(QByteArrayView(bytes).sliced(startIndex, length));
    read(m_Id);
    ReadCells(read);
    return true;
}
