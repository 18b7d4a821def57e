#include "base/files/Unzip.h"

#include "engine/data/Log.h"
#include "engine/data/TextFormat.h"

#include <zip.h>
#include <array>
#include <memory>
#include <QDir>
#include <QTemporaryDir>

using Archive = std::unique_ptr<zip_t, decltype(&zip_discard)>;
using Entry = std::unique_ptr<zip_file_t, decltype(&zip_fclose)>;

static bool Copy(zip_file_t& entry, const QString& filePath, qint64& room) {
    QFile file(filePath);
    if (!file.open(QFile::WriteOnly)) return false;
    std::array<char, 64 << 10> block;
    zip_int64_t size;
    while ((size = zip_fread(&entry, block.data(), block.size())) > 0) {
        if ((room -= size) < 0 || file.write(block.data(), size) != size) return false;
    }
    return size == 0 && file.flush();
}

static bool Extract(zip_t& archive, zip_int64_t index, const QString& name, const QString& folder,
                    const QStringList& ignoredExtensions, qint64& room) {
    const QFileInfo target(QDir::cleanPath(folder + '/' + name));
    const bool isInside = target.filePath().startsWith(folder + '/');  // "../" leads out
    if (!isInside || !QDir().mkpath(name.endsWith('/') ? target.filePath() : target.path())) return false;
    if (name.endsWith('/') || ignoredExtensions.contains('.' + target.suffix().toLower())) return true;
    const Entry entry(zip_fopen_index(&archive, index, 0), &zip_fclose);
    return entry && Copy(*entry, target.filePath(), room);
}

static bool ExtractAll(const QString& zipFilePath, const QString& folder, const QStringList& ignoredExtensions,
                       qint64 room) {
    const Archive archive(zip_open(zipFilePath.toUtf8(), ZIP_RDONLY, nullptr), &zip_discard);
    if (!archive) {
        Log::Error(Format("'{0}' is no zip archive", zipFilePath));
        return false;
    }
    const zip_int64_t count = zip_get_num_entries(archive.get(), 0);
    for (zip_int64_t i = 0; i < count; ++i) {
        const QString name = QString::fromUtf8(zip_get_name(archive.get(), i, 0)).replace('\\', '/');
        if (Extract(*archive, i, name, folder, ignoredExtensions, room)) continue;
        Log::Error(Format("Can not extract '{0}' from '{1}'", name, zipFilePath));
        return false;
    }
    return true;
}

bool Unzip(const QString& zipFilePath, const QString& folderPath, const QStringList& ignoredExtensions,
           qint64 largest) {
    if (!QFile::exists(zipFilePath)) {
        Log::Error("当前路径下找不到压缩包,文件路径:" + zipFilePath + "!");
        return false;
    }
    const QString folder = QDir::cleanPath(folderPath);
    if (QDir(folder).exists()) {
        Log::Info("文件已解压,文件路径:" + zipFilePath + "!");
        return true;
    }
    Log::Info("开始解压压缩包,文件路径:" + zipFilePath + "!");
    QDir().mkpath(QFileInfo(folder).path());
    QTemporaryDir unfinished(folder + ".XXXXXX");
    if (!unfinished.isValid() || !ExtractAll(zipFilePath, unfinished.path(), ignoredExtensions, largest)) return false;
    if (!QDir().rename(unfinished.path(), folder)) return false;
    unfinished.setAutoRemove(false);
    Log::Info("压缩包解压完成,文件路径:" + zipFilePath + "!");
    return true;
}
