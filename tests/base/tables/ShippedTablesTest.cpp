/*
 * Loads the shipped tables and compares them with what the code relies on: fixed row ids, a row
 * for each form id and clear messages on failure. The constructor registers the row classes first,
 * because LoadDataTable finds the class by the name of the table. Each test begins with empty
 * DataTables and has to load what it asks for.
 */
#include "base/forms/UIFormId.h"
#include "base/tables/DataTableExtension.h"
#include "base/tables/DRBalloon.h"
#include "base/tables/DRBullet.h"
#include "base/tables/DRDrone.h"
#include "base/tables/DREffect.h"
#include "base/tables/DRScene.h"
#include "base/tables/DRSound.h"
#include "base/tables/DRUIForm.h"
#include "engine/data/DataTable.h"
#include "engine/data/Log.h"

#include <gtest/gtest.h>

#include <QFile>
#include <QRegularExpression>

class ShippedTables : public testing::Test {
protected:
    ShippedTables() { DataTableExtension::RegisterRowClasses(tables); }
    bool Load(const QString& name) {
        // "Scene_Winter" is read from Scene.txt, but the whole name is passed on. The part behind
        // the underscore becomes the name of that table.
        const QString file = name.section('_', 0, 0);
        return DataTableExtension::LoadDataTable(tables, name, "Assets/GameMain/DataTables/" + file + ".txt");
    }
    DataTables tables;
};

TEST_F(ShippedTables, LoadAndHoldTheRowsThatTheCodeAsksFor) {
    for (const char* name : {"Bullet", "Drone", "Effect", "Music", "Player", "Scene", "Sound", "TipsInfo", "UIForm",
                             "UISound", "Weapon", "Balloon", "ARAvoidingProp", "DestroyObstacles"}) {
        EXPECT_TRUE(Load(name)) << name;
    }
    // These ids are fixed in the code, so a table that loads but lacks one of them would fail only
    // in use.
    for (int id = 0; id <= 7; ++id) EXPECT_TRUE(tables.GetDataRow<DRScene>(id)) << id;
    for (const int id : {30000, 30001}) EXPECT_TRUE(tables.GetDataRow<DRDrone>(id)) << id;
    for (const int id : {50000, 60000}) EXPECT_TRUE(tables.GetDataRow<DRBullet>(id)) << id;
    for (const int id : {10002, 10003, 20001}) EXPECT_TRUE(tables.GetDataRow<DRSound>(id)) << id;
    EXPECT_TRUE(tables.GetDataRow<DRBalloon>(60000));
    EXPECT_TRUE(tables.GetDataRow<DREffect>(70002));
}

TEST_F(ShippedTables, HaveARowForEveryScreen) {
    ASSERT_TRUE(Load("UIForm"));
    // C++ can't list the names of an enum, so they are read from the header itself.
    QFile file(SOURCE_DIR "/src/base/forms/UIFormId.h");
    ASSERT_TRUE(file.open(QFile::ReadOnly));
    const QString header = file.readAll();
    int count = 0;
    // Finds an enumerator only if it has an explicit decimal value and a comma behind it. The last
    // one needs its comma too, or the count below is wrong.
    for (const auto& form : QRegularExpression("(\\w+) = (\\d+),").globalMatch(header)) {
        // This value stands for no form and has no row.
        if (form.captured(1) == "Undefined") continue;
        ++count;
        const auto* row = tables.GetDataRow<DRUIForm>(form.captured(2).toInt());
        ASSERT_TRUE(row) << form.captured(1).toStdString();
        EXPECT_EQ(row->AssetName, form.captured(1));
        // The dialog is the one form that can be open several times, as an answer may open the
        // next question.
        EXPECT_EQ(row->AllowMultiInstance, row->Id() == int(UIFormId::DialogForm));
        EXPECT_FALSE(row->PauseCoveredUIForm);
    }
    // The loop finds a row for each form. Equal counts add the other direction: no row is without
    // a form.
    EXPECT_EQ(count, tables.GetDataTable<DRUIForm>()->Rows().size());
    EXPECT_EQ(tables.GetDataRow<DRUIForm>(int(UIFormId::UpgradeForm))->UIGroupName,
              tables.GetDataRow<DRUIForm>(int(UIFormId::MenuForm))->UIGroupName);
}

TEST_F(ShippedTables, GiveASecondTableOfAClassItsOwnName) {
    ASSERT_TRUE(Load("Scene_Winter"));
    // Only the table named Winter was loaded, so asking without a name finds nothing.
    EXPECT_FALSE(tables.GetDataRow<DRScene>(1));
    EXPECT_TRUE(tables.GetDataRow<DRScene>(1, "Winter"));
}

TEST_F(ShippedTables, SayWhyATableDoesNotLoad) {
    const LogCapture log;
    EXPECT_FALSE(Load(""));
    EXPECT_TRUE(log.Contains(LogLevel::Warning, "Data table name is invalid."));
    EXPECT_FALSE(Load("Cloud"));
    // The class name is made of "GameMain.DR" and the name of the table, and nothing is registered
    // for this one.
    EXPECT_TRUE(log.Contains(LogLevel::Warning, "Can not get data row type with class name 'GameMain.DRCloud'."));
    // The rows of UIForm don't fit the class of Scene. The error has to name the table and the
    // line where reading failed.
    EXPECT_FALSE(DataTableExtension::LoadDataTable(tables, "Scene", "Assets/GameMain/DataTables/UIForm.txt"));
    EXPECT_TRUE(log.Contains(LogLevel::Error, "Can not load data table 'Scene'"));
    EXPECT_TRUE(log.Contains(LogLevel::Error, "line 2: "));
}
