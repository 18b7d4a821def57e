#pragma once
#include <optional>
#include <QByteArray>
#include <QString>
#include <QUrl>

// Finds what the application ships. Asset paths ("Assets/GameMain/DataTables/Scene.txt") are names: tables, texts,
// sounds and worlds lie in the assets folder, templates of screens and most of what the build makes in the program
// itself.
namespace AssetFiles {
QString Folder();  // as installed with the program, else that of the sources; WHIRLIGIG_ASSETS names another
void SetFolder(const QString& folder);   // for tests
QString FilePath(const QString& asset);  // empty when there is no such file
std::optional<QByteArray> Read(const QString& asset);
QUrl Template(const QString& asset);  // address of a QML template; empty when there is none
}  // namespace AssetFiles
