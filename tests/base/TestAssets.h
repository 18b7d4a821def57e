#pragma once
#include "engine/data/AssetFiles.h"
#include "Files.h"

#include <QDir>
#include <QDirIterator>
#include <QTemporaryDir>

// The assets that the application ships, of which a test may change single files. Make it before the application.
class TestAssets {
public:
    TestAssets() {
        for (QDirIterator files(m_Shipped, QDir::Files, QDirIterator::Subdirectories); files.hasNext();) {
            const QString file = files.next();
            const QString copy = m_Folder.path() + file.mid(m_Shipped.size());
            QDir().mkpath(QFileInfo(copy).path());
            EXPECT_TRUE(QFile::link(file, copy));
        }
        AssetFiles::SetFolder(m_Folder.path());
    }
    ~TestAssets() { AssetFiles::SetFolder(m_Shipped); }

    void Write(const QString& asset, const QByteArray& text) {
        Remove(asset);
        WriteFile(Path(asset), text);
    }
    void Remove(const QString& asset) { QFile::remove(Path(asset)); }

private:
    QString Path(const QString& asset) const { return m_Folder.filePath(asset.mid(int(strlen("Assets/")))); }

    const QString m_Shipped = AssetFiles::Folder();
    QTemporaryDir m_Folder;
};

// For the bases of a fixture, before `ScreenTest`.
struct WithAssets {
    TestAssets m_Assets;
};
