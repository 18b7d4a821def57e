#include "base/timing/CoroutineTool.h"

#include "engine/data/Log.h"
#include "engine/ui/RawImage.h"

#include <QCoreApplication>
#include <QNetworkAccessManager>
#include <QNetworkReply>
#include <QPointer>

Routine CoroutineTool::WaitXSecAndDO(float x, std::function<void()> action) {
    co_await Seconds(x);
    action();
}

Routine CoroutineTool::WaitUntilConditionSatisfied(std::function<bool()> func, std::function<void()> callback) {
    while (!func()) co_await FixedStep();
    callback();
}

static QUrl PictureUrl(const QString& path) {
    const QString local = "file://";
    return path.startsWith(local) ? QUrl::fromLocalFile(path.mid(local.size())) : QUrl(path);
}

Routine CoroutineTool::LoadTexture(RawImage* rawImage, QString downloadPath) {
    static auto* const network = new QNetworkAccessManager(QCoreApplication::instance());
    const QPointer<RawImage> image = rawImage;
    QNetworkRequest request(PictureUrl(downloadPath));
    request.setTransferTimeout();
    const std::unique_ptr<QNetworkReply> reply(network->get(request));
    co_await Until([&] { return reply->isFinished(); });
    const QImage picture = QImage::fromData(reply->readAll());
    if (picture.isNull()) Log::Warning(QString("No picture at %1: %2").arg(downloadPath, reply->errorString()));
    if (image && !picture.isNull()) image->SetImage(picture);
}
