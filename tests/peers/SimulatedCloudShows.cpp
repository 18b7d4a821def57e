#include "peers/SimulatedCloudShows.h"

#include "peers/SimulatedShowFiles.h"

#include <QCryptographicHash>

Json SimulatedCloudShows::Catalogue(int bookType, const std::string& address) {
    Json catalogue = Json::array();
    int fileId = 20000;
    for (const SimulatedShow& show : SimulatedShow::All()) {
        ++fileId;
        if (show.bookType != bookType) continue;
        const std::string archive = show.file + std::string(".zip"), preview = show.file + std::string(".gif");
        const QByteArray md5 =
            QCryptographicHash::hash(File(QByteArray::fromStdString(archive)), QCryptographicHash::Md5);
        const auto& [simplified, traditional, english, russian, japanese, korean] = show.names;
        catalogue.push_back({{"fileId", std::to_string(fileId)},
                             {"fileFullPath", "dance/" + archive},
                             {"fileUrl", address + FilesPath + archive},
                             {"bookType", show.bookType},
                             {"dronenum", show.Places().size()},
                             {"duration", show.seconds * 1000},
                             {"name", simplified},
                             {"nameEn", english},
                             {"nameRu", russian},
                             {"nameJap", japanese},
                             {"nameKr", korean},
                             {"nameTw", traditional},
                             {"droneEnvEnableFlag", 0},
                             {"md5", md5.toHex().toUpper().toStdString()},
                             {"width", 0},
                             {"max_height", 0},
                             {"previewImageFullPath", "dance/" + preview},
                             {"previewImageUrl", address + FilesPath + preview},
                             {"positionType", show.positionType}});
    }
    return catalogue;
}

SimulatedCloudServer::Answer SimulatedCloudShows::Download(const QByteArray& path) {
    const QByteArray& file = File(path.mid(qstrlen(FilesPath)));
    if (file.isNull()) return {.status = 404};
    return {.contentType = "application/octet-stream", .body = file};
}

const QByteArray& SimulatedCloudShows::File(const QByteArray& name) {
    QByteArray& file = m_Files[name];
    if (!file.isNull()) return file;
    for (const SimulatedShow& show : SimulatedShow::All()) {
        if (name == QByteArray(show.file) + ".zip") file = SimulatedShowFiles::Archive(show);
        if (name == QByteArray(show.file) + ".gif") file = SimulatedShowFiles::Preview(show);
    }
    return file;
}
