#include "base/tables/CellReader.h"

#include "engine/data/ParseUtility.h"
#include "engine/data/TextFormat.h"

#include <QtEndian>
#include <stdexcept>

[[noreturn]] static void Fail(const QString& fault) { throw std::runtime_error(fault.toStdString()); }

int TextCellReader::ReadInt() {
    const QString text = ReadText();
    bool isNumber = false;
    const int value = text.toInt(&isNumber);
    if (!isNumber) Fail(Format("cell {0} is no whole number: '{1}'", m_Next - 1, text));
    return value;
}

float TextCellReader::ReadFloat() { return ParseUtility::ParseFloat(ReadText()); }

bool TextCellReader::ReadBool() {
    const QString text = ReadText().trimmed().toLower();
    if (text != "true" && text != "false") Fail(Format("cell {0} is neither True nor False: '{1}'", m_Next - 1, text));
    return text == "true";
}

QString TextCellReader::ReadText() {
    if (m_Next >= m_Cells.size()) Fail(Format("there is no cell {0}", m_Next));
    QStringView cell = m_Cells[m_Next++];
    while (cell.startsWith('"')) cell = cell.mid(1);
    while (cell.endsWith('"')) cell.chop(1);
    return cell.toString();
}

QByteArrayView BinaryCellReader::Take(qsizetype length) {
    if (length < 0 || length > m_Bytes.size()) Fail("the row ends too early");
    const QByteArrayView taken = m_Bytes.first(length);
    m_Bytes = m_Bytes.sliced(length);
    return taken;
}

int BinaryCellReader::ReadInt() {
    quint32 value = 0;
    for (int shift = 0; shift < 35; shift += 7) {
        const quint8 byte = Take(1)[0];
        value |= quint32(byte & 0x7F) << shift;
        if (byte < 0x80) return int(value);
    }
    Fail("a whole number does not end");
}

float BinaryCellReader::ReadFloat() { return qFromLittleEndian<float>(Take(sizeof(float)).data()); }
bool BinaryCellReader::ReadBool() { return Take(1)[0] != 0; }
QString BinaryCellReader::ReadText() { return QString::fromUtf8(Take(ReadInt())); }
