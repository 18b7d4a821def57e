/*
 * Loads tab-separated text into tables and finds the rows by id. A row type is registered under a
 * name, Load fills the table of that name from text, and a table can be found only after a load
 * without any fault.
 */
#include "engine/data/DataTable.h"

#include <gtest/gtest.h>

#include <stdexcept>

struct NameRow : DataRow {
    QString name;
    bool ParseDataRow(const QString& line) override {
        m_Id = line.section('\t', 0, 0).toInt();
        name = line.section('\t', 1);
        // Load turns the exception into its error text and puts the line number before it.
        if (name.isEmpty()) throw std::runtime_error("no name");
        return true;
    }
    bool ParseDataRow(const QByteArray&, int, int) override { return false; }
};

class DataTableTest : public testing::Test {
protected:
    DataTableTest() { tables.RegisterRowClass<NameRow>("Name"); }
    DataTables tables;
    QString error;
};

TEST_F(DataTableTest, FindsRowsById) {
    EXPECT_EQ(tables.GetDataTable<NameRow>(), nullptr);
    // The "#" line and the blank one give no rows, which leaves two.
    ASSERT_TRUE(tables.Load("Name", {}, "# Id\tName\r\n7\tseven\r\n\r\n3\tthree", error)) << error.toStdString();
    // A table with a second name is separate, so id 7 may occur in both.
    ASSERT_TRUE(tables.Load("Name", "Winter", "7\tsnow\n", error));
    EXPECT_EQ(tables.GetDataRow<NameRow>(7)->name, "seven");
    EXPECT_EQ(tables.GetDataRow<NameRow>(7, "Winter")->name, "snow");
    EXPECT_EQ(tables.GetDataRow<NameRow>(8), nullptr);
    EXPECT_EQ(tables.GetDataRow<NameRow>(7, "Summer"), nullptr);
    EXPECT_EQ(tables.GetDataTable<NameRow>()->Rows().size(), 2);
}

TEST_F(DataTableTest, OneBrokenRowFailsTheTable) {
    EXPECT_FALSE(tables.Load("Name", {}, "# Id\tName\n1\tone\n2\t\n", error));
    EXPECT_EQ(error, "line 3: no name");
    EXPECT_FALSE(tables.Load("Name", {}, "1\tone\n1\tanother\n", error));
    EXPECT_EQ(error, "line 2: the id is taken");
    EXPECT_EQ(tables.GetDataTable<NameRow>(), nullptr);
    EXPECT_FALSE(tables.Load("Other", {}, "", error));
}
