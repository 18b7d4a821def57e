#pragma once
#include <QByteArray>
#include <QString>
#include <QStringList>

// Reads the cells of one row one after the other; throws on a cell that is missing or does not read.
class CellReader {
public:
    virtual ~CellReader() = default;
    virtual int ReadInt() = 0;
    virtual float ReadFloat() = 0;
    virtual bool ReadBool() = 0;
    virtual QString ReadText() = 0;

    template <class... Cells>
    void operator()(Cells&... cells) {
        (Read(cells), ...);
    }

private:
    void Read(int& cell) { cell = ReadInt(); }
    void Read(float& cell) { cell = ReadFloat(); }
    void Read(bool& cell) { cell = ReadBool(); }
    void Read(QString& cell) { cell = ReadText(); }
};

// A line of a table file: cells between tabs, which may stand in double quotes.
class TextCellReader : public CellReader {
public:
    explicit TextCellReader(const QString& line) : m_Cells(line.split('\t')) {}
    void MoveTo(int column) { m_Next = column; }
    int ReadInt() override;
    float ReadFloat() override;
    bool ReadBool() override;
    QString ReadText() override;

private:
    QStringList m_Cells;
    int m_Next = 0;
};

// The packed form: whole numbers in groups of seven bits, the lowest first; texts as their length and UTF-8.
class BinaryCellReader : public CellReader {
public:
    explicit BinaryCellReader(QByteArrayView bytes) : m_Bytes(bytes) {}
    int ReadInt() override;
    float ReadFloat() override;
    bool ReadBool() override;
    QString ReadText() override;

private:
    QByteArrayView Take(qsizetype length);
    QByteArrayView m_Bytes;
};
