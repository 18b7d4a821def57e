/*
 * Keeps photos, films and logs in a temporary folder and answers web requests about them. The
 * folder itself is the only record: adding puts files there, and every listing reads it afresh.
 * Requests to one path list or delete, while any other path is taken as a file to hand out. Photos
 * and films have folders of their own, mirrored under .thumb for their thumbnails.
 */
#include "peers/SimulatedAlbum.h"

#include <QDateTime>
#include <QDir>
#include <QMimeDatabase>
#include <QUrlQuery>

#include <nlohmann/json.hpp>

namespace {

const QString Photos = "picture", Films = "video";

// Cuts milliseconds down to tenths of a second, so 678 becomes 6. Names in this form sort by time,
// which List relies on.
QString NewName() { return QDateTime::currentDateTime().toString("yyyyMMdd_HHmmss_zzz").chopped(2); }

QString ThumbnailOf(const QString& name) { return QFileInfo(name).completeBaseName() + ".jpg"; }

}  // namespace

SimulatedAlbum::SimulatedAlbum() : m_Server([this](const Request& request) { return Reply(request); }) {
    // The folders must exist before anything is added, because saving an image doesn't create
    // them.
    for (const QString& kind : {Photos, Films}) QDir(m_Card.path()).mkpath(".thumb/" + kind);
    for (const QString& kind : {Photos, Films, QString("log")}) QDir(m_Card.path()).mkpath(kind);
}

static void SaveThumbnail(const QImage& picture, const QString& file) {
    picture.scaledToWidth(320, Qt::SmoothTransformation).save(file);
}

void SimulatedAlbum::AddPhoto(const QImage& photo) {
    const QString name = NewName() + ".jpg";
    // The thumbnail comes first, so that a photo is never listed before it has one.
    SaveThumbnail(photo, m_Card.filePath(".thumb/" + Photos + '/' + name));
    photo.save(m_Card.filePath(Photos + '/' + name), nullptr, 90);
}

QString SimulatedAlbum::AddFilm(const QImage& firstPicture) {
    const QString name = NewName();
    SaveThumbnail(firstPicture, m_Card.filePath(".thumb/" + Films + '/' + name + ".jpg"));
    // Only the path is made here. A FilmFile that gets it writes to a name ending in .part, which
    // the filter in List passes over until the film is complete.
    return m_Card.filePath(Films + '/' + name + ".mp4");
}

SimulatedAlbum::Answer SimulatedAlbum::Reply(const Request& request) const {
    if (request.path != "/http.cgi") return HandOut(request);
    const QUrlQuery query(QString::fromUtf8(request.query));
    // A missing field or any value but 1 means photos.
    const auto kind = [&](const QString& field) { return query.queryItemValue(field) == "1" ? Films : Photos; };
    if (query.queryItemValue("media_type") == "2") return {.body = ListLogs()};
    if (query.hasQueryItem("media_type")) {
        const int perPage = query.queryItemValue("pagecount").toInt();
        const int page = query.queryItemValue("page").toInt();  // counted from 1 by those who say how much it holds
        // With a pagecount of 10, page 2 gives files 10 to 19 of the list; without one, pages
        // count from 0 and hold 20, so page 2 gives files 40 to 59.
        return {.body = perPage > 0 ? List(kind("media_type"), std::max(0, page - 1), perPage)
                                    : List(kind("media_type"), page, 20)};
    }
    // A request without media_type is a deletion. Only the last part of the name counts, so a full
    // path from the list works as well as a bare name, and the file must lie directly in the
    // folder.
    const QString name = QFileInfo(query.queryItemValue("filename", QUrl::FullyDecoded)).fileName();
    const QString folder = kind("del_type");
    const bool isDeleted = !name.isEmpty() && QFile::remove(m_Card.filePath(folder + '/' + name));
    QFile::remove(m_Card.filePath(".thumb/" + folder + '/' + ThumbnailOf(name)));
    return {.body = isDeleted ? R"({"result":0})" : R"({"result":1})"};
}

QByteArray SimulatedAlbum::List(const QString& kind, int page, int perPage) const {
    const QStringList filter(kind == Films ? "*.mp4" : "*.jpg");
    // Reversed names put the newest first. A page past the end gives an empty list.
    const QFileInfoList files =
        QDir(m_Card.filePath(kind)).entryInfoList(filter, QDir::Files, QDir::Name | QDir::Reversed);
    auto list = nlohmann::json::array();
    for (const QFileInfo& file : files.mid(qsizetype(page) * perPage, perPage)) {
        const QString name = file.fileName();
        list.push_back({{"path", ("/sdcard/" + kind + '/' + name).toStdString()},
                        {"thumb_path", ("/sdcard/.thumb/" + kind + '/' + ThumbnailOf(name)).toStdString()},
                        {"date", file.lastModified().toString("yyyy-MM-dd HH:mm:ss").toStdString()},
                        {"size", QString::number(file.size() / 1048576.0, 'f', 2).toStdString() + "MB"},
                        {"name", name.toStdString()}});
    }
    return QByteArray::fromStdString(nlohmann::json{{"snaplist", list}}.dump());
}

QByteArray SimulatedAlbum::ListLogs() const {
    auto list = nlohmann::json::array();
    // Logs are neither filtered nor split into pages. Their sizes are in KB, so 1536 bytes read
    // 1.5KB.
    for (const QFileInfo& file : QDir(LogFolder()).entryInfoList(QDir::Files)) {
        list.push_back({{"path", "/sdcard/log/" + file.fileName().toStdString()},
                        {"date", file.lastModified().toString("yyyy-MM-dd HH:mm:ss").toStdString()},
                        {"size", QString::number(file.size() / 1024.0, 'f', 1).toStdString() + "KB"},
                        {"name", file.fileName().toStdString()}});
    }
    return QByteArray::fromStdString(nlohmann::json{{"loglist", list}}.dump());
}

SimulatedAlbum::Answer SimulatedAlbum::HandOut(const Request& request) const {
    const QString card = QFileInfo(m_Card.path()).canonicalFilePath() + '/';
    // The canonical path has links and dots resolved and is empty for a missing file, which then
    // fails the comparison below. The slash at the end of the card's path keeps out a neighbouring
    // folder whose name merely begins the same.
    QFile file(QFileInfo(card + QString::fromUtf8(request.path)).canonicalFilePath());
    if (!file.fileName().startsWith(card) || !file.open(QFile::ReadOnly)) return {.status = 404};
    const QByteArray type = QMimeDatabase().mimeTypeForFile(file.fileName()).name().toUtf8();
    return SimulatedCloudServer::InParts(request, {.contentType = type, .body = file.readAll()});
}
