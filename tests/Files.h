#pragma once
#include <gtest/gtest.h>
#include <QDir>
#include <QFile>
#include <QFileInfo>

// Nothing for a file that isn't there.
inline QByteArray ReadFile(const QString& path) {
    QFile file(path);
    return file.open(QFile::ReadOnly) ? file.readAll() : QByteArray();
}

// In a folder that it makes if need be.
inline void WriteFile(const QString& path, const QByteArray& content) {
    QDir().mkpath(QFileInfo(path).path());
    QFile file(path);
    ASSERT_TRUE(file.open(QFile::WriteOnly) && file.write(content) == content.size() && file.flush())
        << path.toStdString();
}
