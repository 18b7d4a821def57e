#pragma once
#include <QFuture>
#include <QStringList>

// Helpers for files that several screens need. Those that return a QFuture work on another thread.
namespace FileUtility {

QByteArray GetFileMD5(const QString& filePath);  // 16 bytes; none when the file can't be read
// Whether the file is the one whose MD5 a server has told, in lower case.
bool CheckFullFile(const QString& filePath, const QString& targetMD5);
qint64 GetFileSize(const QString& path);                       // 0 without a file
float DownloadProgress(const QString& path, qint64 fullSize);  // 1: all of it is here
bool MoveFile(const QString& path, const QString& newPath);    // takes the place of a file there, within one disk

// Replaces the whole file or, when that fails, nothing of it. Later texts are written after earlier ones.
QFuture<bool> FileWriteAllTextAsync(const QString& filePath, const QString& contents);

// Makes a folder with the files of a zip archive, except those with some extensions (".jpg"). When it fails there is no
// folder; one that exists has been extracted before and stays as it is.
QFuture<bool> DecompressedAsync(const QString& zipFilePath, const QString& extractFolderPath,
                                const QStringList& ignoreExtension = {});

}  // namespace FileUtility
