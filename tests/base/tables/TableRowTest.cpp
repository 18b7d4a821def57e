/*
 * Reads table rows from text and from bytes and expects the same fields from both, then tries
 * faulty rows and cells with several numbers. FromLine and FromBytes work for any row class with
 * the two ParseDataRow overloads. Input that doesn't fit has to end in an exception, so that a
 * partly read row isn't taken for a good one.
 */
#include "base/tables/DataTableExtension.h"
#include "base/tables/DRScene.h"
#include "base/tables/DRSound.h"
#include "base/tables/DRTipsInfo.h"

#include <gtest/gtest.h>

template <class Row>
static Row FromBytes(const QByteArray& bytes) {
    Row row;
    // "before" has six letters, hence the start at 6. The text on both sides reveals a parser that
    // ignores its start or reads past its length.
    row.ParseDataRow("before" + bytes + "behind", 6, bytes.size());
    return row;
}

template <class Row>
static Row FromLine(const QString& line) {
    Row row;
    row.ParseDataRow(line);
    return row;
}

TEST(TableRow, ReadsTheSameCellsFromTextAndBytes) {
    // The size is given because the data contains zero bytes, at which a QByteArray made from the
    // literal alone would end. The literal is split before "Click" because a hex escape takes in
    // the hex digits that follow, and C is one.
    const QByteArray bytes(
        "\xAC\x02\x05"
        "Click\x1E\0\0\0\x40\x3F\0\0\0\0\0\0\xC8\x42",
        22);
    // In the text, the empty first cell and the comment behind the id are skipped, and the quotes
    // around 300 and 30 are dropped.
    for (const DRSound& row :
         {FromLine<DRSound>("\t\"300\"\ta comment\tClick\t\"30\"\tfalse\t0.75\t0\t100\t"), FromBytes<DRSound>(bytes)}) {
        EXPECT_EQ(row.Id(), 300);
        EXPECT_EQ(row.AssetName, "Click");
        EXPECT_EQ(row.Priority, 30);
        EXPECT_FALSE(row.Loop);
        EXPECT_EQ(row.Volume, 0.75f);
        EXPECT_EQ(row.SpatialBlend, 0);
        EXPECT_EQ(row.MaxDistance, 100);
    }
}

TEST(TableRow, ReadsLevelTipsWhichHaveNoComment) {
    // The type follows directly behind the id. A parser that skipped a comment here would shift
    // the remaining cells by one.
    for (const DRTipsInfo& row :
         {FromLine<DRTipsInfo>("\t100001\t1\t1001-1005\t3\tA&B\t\"0\""), FromBytes<DRTipsInfo>("\xA1\x8D\x06\x01\x09"
                                                                                               "1001-1005\x03\x03"
                                                                                               "A&B\x01"
                                                                                               "0")}) {
        EXPECT_EQ(row.Id(), 100001);
        EXPECT_EQ(row.TipsType, 1);
        EXPECT_EQ(row.LevelId, "1001-1005");
        EXPECT_EQ(row.BtnType, 3);
        EXPECT_EQ(row.PictureNames, "A&B");
        EXPECT_EQ(row.Prompts, "0");
    }
}

TEST(TableRow, RefusesWhatDoesNotRead) {
    // Besides lines with too few cells, these have an id that isn't a number, a fraction where a
    // whole number belongs and a word that is neither true nor false.
    for (const char* line :
         {"", "\t1", "\t1\t\tMenu\t0", "\tx\t\tMenu\t0\tTrue", "\t1\t\tMenu\t1.5\tTrue", "\t1\t\tMenu\t0\tyes"}) {
        EXPECT_THROW(FromLine<DRScene>(line), std::exception) << line;
    }
    const QByteArrayList rows = {"",
                                 "\x01\x05"
                                 "Menu",
                                 "\x01\x04"
                                 "Menu",
                                 "\xFF\xFF\xFF\xFF\xFF\xFF",
                                 "\x01\xFF\xFF\xFF\xFF\x0F"
                                 "Menu"};
    // Shows a failing row in hex, as its bytes aren't readable text.
    for (const QByteArray& bytes : rows)
        EXPECT_THROW(FromBytes<DRScene>(bytes), std::exception) << bytes.toHex().data();
    // The array holds two bytes, so two bytes from position 1 would reach one past its end.
    EXPECT_THROW(DRScene().ParseDataRow("\x01\x04", 1, 2), std::exception);
}

TEST(DataTableExtension, ReadsCellsWithSeveralNumbers) {
    using namespace DataTableExtension;
    EXPECT_EQ(ParseColor32("255,36,0,128"), QColor(255, 36, 0, 128));
    // Here the parts range from 0 to 1, unlike the 0 to 255 of ParseColor32, and spaces behind the
    // commas are accepted.
    EXPECT_EQ(ParseColor("1, 0.5, 0, 1"), QColor::fromRgbF(1, 0.5, 0, 1));
    // The cell has the scalar part last, while QQuaternion takes it first, so 4 moves to the
    // front.
    EXPECT_EQ(ParseQuaternion("1,2,3,4"), QQuaternion(4, 1, 2, 3));
    EXPECT_EQ(ParseRect("1,2,3,4"), QRectF(1, 2, 3, 4));
    EXPECT_EQ(ParseVector3("1,-2.5,3"), QVector3D(1, -2.5f, 3));
    // A missing number is an error and isn't filled up with zero.
    EXPECT_THROW(ParseVector3("1,2"), std::exception);
}
