#pragma once
#include <QColor>
#include <QQuaternion>
#include <QRectF>
#include <QString>
#include <QVector2D>
#include <QVector3D>
#include <QVector4D>

class DataTables;

// How the application loads its tables, and the cells that hold several numbers.
namespace DataTableExtension {
void RegisterRowClasses(DataTables& tables);

// The rows of table "Scene" are of the class DRScene, as are those of "Scene_Winter", a second table named "Winter".
// False, after a log line, when the table does not load.
bool LoadDataTable(DataTables& tables, const QString& dataTableName, const QString& dataTableAssetName);

// Numbers separated by commas; these throw when one is missing or is no number.
QColor ParseColor32(const QString& value);          // red, green, blue and alpha from 0 to 255
QColor ParseColor(const QString& value);            // the same from 0 to 1
QQuaternion ParseQuaternion(const QString& value);  // x, y, z, w
QRectF ParseRect(const QString& value);             // x, y, width, height
QVector2D ParseVector2(const QString& value);
QVector3D ParseVector3(const QString& value);
QVector4D ParseVector4(const QString& value);
}  // namespace DataTableExtension
