#include "base/tables/DataTableExtension.h"

#include "base/tables/DRARAvoidingProp.h"
#include "base/tables/DRBalloon.h"
#include "base/tables/DRBullet.h"
#include "base/tables/DRDestroyObstacles.h"
#include "base/tables/DRDrone.h"
#include "base/tables/DREffect.h"
#include "base/tables/DRMusic.h"
#include "base/tables/DRPlayer.h"
#include "base/tables/DRScene.h"
#include "base/tables/DRSound.h"
#include "base/tables/DRTipsInfo.h"
#include "base/tables/DRUIForm.h"
#include "base/tables/DRUISound.h"
#include "base/tables/DRWeapon.h"
#include "engine/data/AssetFiles.h"
#include "engine/data/DataTable.h"
#include "engine/data/Log.h"
#include "engine/data/ParseUtility.h"
#include "engine/data/TextFormat.h"

#include <array>
#include <stdexcept>

static const QString RowClassPrefix = "GameMain.DR";

void DataTableExtension::RegisterRowClasses(DataTables& tables) {
    tables.RegisterRowClass<DRBullet>(RowClassPrefix + "Bullet");
    tables.RegisterRowClass<DRDrone>(RowClassPrefix + "Drone");
    tables.RegisterRowClass<DREffect>(RowClassPrefix + "Effect");
    tables.RegisterRowClass<DRMusic>(RowClassPrefix + "Music");
    tables.RegisterRowClass<DRPlayer>(RowClassPrefix + "Player");
    tables.RegisterRowClass<DRScene>(RowClassPrefix + "Scene");
    tables.RegisterRowClass<DRSound>(RowClassPrefix + "Sound");
    tables.RegisterRowClass<DRTipsInfo>(RowClassPrefix + "TipsInfo");
    tables.RegisterRowClass<DRUIForm>(RowClassPrefix + "UIForm");
    tables.RegisterRowClass<DRUISound>(RowClassPrefix + "UISound");
    tables.RegisterRowClass<DRWeapon>(RowClassPrefix + "Weapon");
    tables.RegisterRowClass<DRBalloon>(RowClassPrefix + "Balloon");
    tables.RegisterRowClass<DRARAvoidingProp>(RowClassPrefix + "ARAvoidingProp");
    tables.RegisterRowClass<DRDestroyObstacles>(RowClassPrefix + "DestroyObstacles");
}

bool DataTableExtension::LoadDataTable(DataTables& tables, const QString& dataTableName,
                                       const QString& dataTableAssetName) {
    if (dataTableName.isEmpty()) {
        Log::Warning("Data table name is invalid.");
        return false;
    }
    const QString rowClassName = RowClassPrefix + dataTableName.section('_', 0, 0);
    if (!tables.HasRowClass(rowClassName)) {
        Log::Warning(Format("Can not get data row type with class name '{0}'.", rowClassName));
        return false;
    }
    QString error = "there is no such file";
    const auto text = AssetFiles::Read(dataTableAssetName);
    if (text && tables.Load(rowClassName, dataTableName.section('_', 1, 1), QString::fromUtf8(*text), error)) {
        Log::Info(Format("Load data table '{0}' OK.", dataTableName));
        return true;
    }
    Log::Error(Format("Can not load data table '{0}' from '{1}' with error message '{2}'.", dataTableName,
                      dataTableAssetName, error));
    return false;
}

template <size_t Count>
static std::array<float, Count> Numbers(const QString& value) {
    const QStringList parts = value.split(',');
    if (parts.size() < qsizetype(Count)) {
        throw std::invalid_argument("too few numbers in '" + value.toStdString() + "'");
    }
    std::array<float, Count> numbers;
    for (size_t i = 0; i < Count; ++i) numbers[i] = ParseUtility::ParseFloat(parts[i]);
    return numbers;
}

QColor DataTableExtension::ParseColor32(const QString& value) {
    const auto [red, green, blue, alpha] = Numbers<4>(value);
    return QColor(int(red), int(green), int(blue), int(alpha));
}

QColor DataTableExtension::ParseColor(const QString& value) {
    const auto [red, green, blue, alpha] = Numbers<4>(value);
    return QColor::fromRgbF(red, green, blue, alpha);
}

QQuaternion DataTableExtension::ParseQuaternion(const QString& value) {
    const auto [x, y, z, w] = Numbers<4>(value);
    return {w, x, y, z};
}

QRectF DataTableExtension::ParseRect(const QString& value) {
    const auto [x, y, width, height] = Numbers<4>(value);
    return {x, y, width, height};
}

QVector2D DataTableExtension::ParseVector2(const QString& value) {
    const auto [x, y] = Numbers<2>(value);
    return {x, y};
}

QVector3D DataTableExtension::ParseVector3(const QString& value) {
    const auto [x, y, z] = Numbers<3>(value);
    return {x, y, z};
}

QVector4D DataTableExtension::ParseVector4(const QString& value) {
    const auto [x, y, z, w] = Numbers<4>(value);
    return {x, y, z, w};
}
