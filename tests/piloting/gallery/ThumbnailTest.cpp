#include "piloting/gallery/Thumbnail.h"

#include <gtest/gtest.h>
#include <sys/resource.h>
#include <QPainter>
#include <QTemporaryDir>

static long PeakMegabytes() {
    rusage usage{};
    getrusage(RUSAGE_SELF, &usage);
    return usage.ru_maxrss / 1024;
}

TEST(Thumbnail, ShowsTheMiddleOfAPictureOfAnyShapeWithLittleMemory) {
    const QTemporaryDir folder;
    const QString path = folder.filePath("a.png");
    const long peak = PeakMegabytes();
    for (const QSize size : {QSize(1920, 1080), {320, 180}, {8000, 2}, {2, 8000}}) {
        QImage picture(size, QImage::Format_RGB32);
        picture.fill(Qt::red);
        QRect middle(0, 0, 80, 80);
        middle.moveCenter(picture.rect().center());
        QPainter(&picture).fillRect(middle, Qt::blue);
        ASSERT_TRUE(picture.save(path));
        const QImage thumbnail = Thumbnail::Read({path}).picture;
        EXPECT_EQ(thumbnail.size(), QSize(640, 360));
        EXPECT_EQ(thumbnail.pixelColor(320, 180), QColor(Qt::blue)) << size.width() << " wide";
    }
    EXPECT_LT(PeakMegabytes() - peak, 1000);
}
