#include "engine/data/AssetFiles.h"

#include <QCoreApplication>
#include <QDir>
#include <QFile>
#include <QFileInfo>

static QString FindFolder() {
    const QString chosen = qEnvironmentVariable("WHIRLIGIG_ASSETS");
    if (!chosen.isEmpty()) return chosen;
    const QString installed = QDir::cleanPath(QCoreApplication::applicationDirPath() + "/../share/whirligig/assets");
    return QDir(installed).exists() ? installed : SOURCE_ASSETS;
}

static QString& CurrentFolder() {
    static QString folder = FindFolder();
    return folder;
}

QString AssetFiles::Folder() { return CurrentFolder(); }

void AssetFiles::SetFolder(const QString& folder) { CurrentFolder() = folder; }

QString AssetFiles::FilePath(const QString& asset) {
    const QString prefix = "Assets/";
    const QString name = QDir::cleanPath(asset.startsWith(prefix) ? asset.mid(prefix.size()) : asset);
    const bool isOutside = QDir::isAbsolutePath(name) || name == ".." || name.startsWith("../");
    if (isOutside) return {};  // a name may come from a peer
    for (const QString& folder : {Folder(), QString(BUILT_ASSETS), QString(":/assets")}) {
        const QString path = folder + '/' + name;
        if (QFileInfo(path).isFile()) return path;
    }
    return {};
}

std::optional<QByteArray> AssetFiles::Read(const QString& asset) {
    const QString path = FilePath(asset);
    QFile file(path);
    if (path.isEmpty() || !file.open(QFile::ReadOnly)) return {};
    return file.readAll();
}

QUrl AssetFiles::Template(const QString& asset) {
    const QString file = QFileInfo(asset).fileName();
    for (const QString folder : {":/Forms/", ":/Ui/"}) {
        if (QFile::exists(folder + file)) return QUrl("qrc" + folder + file);
    }
    return {};
}
