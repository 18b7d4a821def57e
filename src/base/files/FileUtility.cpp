#include "base/files/FileUtility.h"

#include "base/files/Unzip.h"
#include "engine/data/CommitFile.h"
#include "engine/data/Log.h"
#include "engine/data/TextFormat.h"

#include <filesystem>
#include <QCryptographicHash>
#include <QFileInfo>
#include <QPromise>
#include <QtConcurrentRun>

static bool WriteAllText(const QString& filePath, const QString& contents) {
    QSaveFile file(filePath);
    if (file.open(QFile::WriteOnly) && CommitFile(file, contents.toUtf8())) return true;
    Log::Error(Format("Can not write '{0}': {1}", filePath, file.errorString()));
    return false;
}

QByteArray FileUtility::GetFileMD5(const QString& filePath) {
    QFile file(filePath);
    QCryptographicHash md5(QCryptographicHash::Md5);
    return file.open(QFile::ReadOnly) && md5.addData(&file) ? md5.result() : QByteArray();
}

bool FileUtility::CheckFullFile(const QString& filePath, const QString& targetMD5) {
    const QString localMD5 = GetFileMD5(filePath).toHex();
    Log::Info(Format("检测文件MD5信息, 本地文件MD5信息:{0}, 服务器的MD5信息:{1}", localMD5, targetMD5));
    return !localMD5.isEmpty() && localMD5 == targetMD5;
}

qint64 FileUtility::GetFileSize(const QString& path) { return QFileInfo(path).size(); }

float FileUtility::DownloadProgress(const QString& path, qint64 fullSize) {
    return fullSize > 0 ? float(GetFileSize(path)) / float(fullSize) : 0;
}

bool FileUtility::MoveFile(const QString& path, const QString& newPath) {
    std::error_code error;
    std::filesystem::rename(QFileInfo(path).filesystemFilePath(), QFileInfo(newPath).filesystemFilePath(), error);
    if (error) Log::Error(Format("Can not move '{0}': {1}", path, QString::fromStdString(error.message())));
    return !error;
}

QFuture<bool> FileUtility::FileWriteAllTextAsync(const QString& filePath, const QString& contents) {
    static QThreadPool writer;  // a single thread, which keeps the order
    writer.setMaxThreadCount(1);
    // With QtConcurrent::run, whoever waits for a write would take it out of the row and do it at once.
    const auto written = std::make_shared<QPromise<bool>>();
    written->start();
    writer.start([written, filePath, contents] {
        written->addResult(WriteAllText(filePath, contents));
        written->finish();
    });
    return written->future();
}

QFuture<bool> FileUtility::DecompressedAsync(const QString& zipFilePath, const QString& extractFolderPath,
                                             const QStringList& ignoreExtension) {
    constexpr qint64 LargestFolder = 1 << 30;  // bytes; an archive of a few may claim to hold any number
    return QtConcurrent::run(Unzip, zipFilePath, extractFolderPath, ignoreExtension, LargestFolder);
}
