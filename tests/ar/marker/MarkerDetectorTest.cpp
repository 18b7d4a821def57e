#include "ar/marker/MarkerDetector.h"

#include "ar/marker/TestPicture.h"
#include "engine/data/AssetFiles.h"
#include "peers/SimulatedScenery.h"

#include <gmock/gmock.h>
#include <QPainter>

using testing::ElementsAre;
using testing::Field;
using testing::IsEmpty;

static constexpr QSize Size(1280, 720);

static std::vector<Marker> Find(const QImage& image, const std::vector<MarkerDesign>& designs = {MarkerDesign()}) {
    return MarkerDetector(designs).processFrame(ToVideoPicture(image));
}

// The page that is printed, in the middle of a picture.
static QImage Page(int height, double turned = 0) {
    const QImage page = QImage::fromData(*AssetFiles::Read("GameMain/UI/AR/MarkerPage.svg"), "svg")
                            .scaledToHeight(height, Qt::SmoothTransformation);
    QImage image(Size, QImage::Format_RGB32);
    image.fill("#c8d4e0");
    QPainter painter(&image);
    painter.setRenderHint(QPainter::SmoothPixmapTransform);
    painter.translate(Size.width() / 2, Size.height() / 2);
    painter.rotate(turned);
    painter.drawImage(-page.width() / 2, -page.height() / 2, page);
    return image;
}

static const auto HandedOut = Field("id", &Marker::id, MarkerDesign().getMarkerId());

TEST(MarkerDetectorTest, FindsTheBoardFromWhereverItIsPlayed) {
    for (const double aside : {-0.6, -0.3, 0.0, 0.3, 0.6}) {
        for (const double height : {0.8, 1.0, 1.2, 1.4, 1.6}) {
            const QImage picture = DrawScenery({.y = aside, .height = height}, Size);
            EXPECT_THAT(Find(picture), ElementsAre(HandedOut)) << aside << ", " << height;
        }
    }
}

TEST(MarkerDetectorTest, FindsThePrintedPageHoweverItHangs) {
    const auto upperLeft = [](double turned) {
        const std::vector<Marker> found = Find(Page(480, turned));
        return found.empty() ? QPointF() : found.front().points[0] - QPointF(Size.width() / 2, Size.height() / 2);
    };
    // The black border begins 15 mm from the left and 97 mm from the top of a page that is 210 mm by 297 mm.
    const QPointF corner = QPointF(15 - 105, 97 - 148.5) * 480 / 297;
    for (int turned = 0; turned < 360; turned += 30) {
        const QPointF expected = QTransform().rotate(turned).map(corner);
        const QPointF there = upperLeft(turned);
        EXPECT_LT(QLineF(there, expected).length(), 3) << turned;
    }
}

TEST(MarkerDetectorTest, TakesNothingElseForAMarker) {
    MarkerDesign other;
    other.data[12] = !other.data[12];
    QImage negative = Page(480);
    negative.invertPixels();
    EXPECT_THAT(Find(Page(480).mirrored(true, false)), IsEmpty());
    EXPECT_THAT(Find(Page(480), {other}), IsEmpty());
    EXPECT_THAT(Find(negative), IsEmpty());
    EXPECT_THAT(Find(Page(100)), IsEmpty());  // too small to be read
    EXPECT_THAT(Find(QImage(Size, QImage::Format_RGB32)), IsEmpty());
}

TEST(MarkerDetectorTest, TellsDesignsApartByTheirCells) {
    MarkerDesign white{.data{}}, firstIsBlack{.data{true}};
    EXPECT_EQ(white.getMarkerId(), 25);
    EXPECT_EQ(firstIsBlack.getMarkerId(), 16'777'241);
    EXPECT_THAT(Find(Page(480), {white, MarkerDesign(), firstIsBlack}), ElementsAre(HandedOut));
}
