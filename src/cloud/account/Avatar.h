#pragma once
#include <QImage>

// The picture of a user.
struct Avatar {
    static constexpr int Size = 256;  // pixels each way

    QString name;  // of its file, without ".png"; empty while it is the one that the user had before
    QImage picture;

    static Avatar FromAsset(const QString& source);  // one of those that everybody can choose
    static QImage CutToCircle(const QImage& picture);
    QByteArray Png() const;
};
