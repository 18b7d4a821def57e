#include "engine/ui/Picture.h"
#include "engine/ui/RawImage.h"
#include "engine/ui/TestScreen.h"

#include <gtest/gtest.h>

TEST(Picture, ShowsAsMuchAsItIsFilled) {
    TestScreen screen;
    auto* bar = screen.Show<Picture>("Picture { sizeDelta: '100x100'; color: 'red' }");  // from 910, 490
    const std::tuple<Picture::Fill, QPoint, QPoint> cases[] = {
        {Picture::Fill::LeftToRight, {915, 540}, {945, 540}},
        {Picture::Fill::RightToLeft, {1005, 540}, {975, 540}},
        {Picture::Fill::TopToBottom, {960, 495}, {960, 525}},
        {Picture::Fill::BottomToTop, {960, 585}, {960, 555}},
    };
    for (const auto& [direction, filled, empty] : cases) {
        bar->SetFillDirection(direction);
        bar->SetFillAmount(0.3f);
        const QImage picture = screen.Picture();
        EXPECT_EQ(picture.pixelColor(filled), QColor(Qt::red)) << int(direction);
        EXPECT_EQ(picture.pixelColor(empty), QColor(Qt::white)) << int(direction);
    }
    bar->SetFillAmount(0);
    EXPECT_EQ(screen.Picture().pixelColor(915, 540), QColor(Qt::white));
}

TEST(Picture, TakesItsTint) {
    TestScreen screen;
    auto* icon = screen.Show<Picture>("Picture { sizeDelta: '100x100'; source: 'UI/Icon2/check'; color: '#0000ff' }");
    const auto hasColor = [&](const QColor& color) {
        const QImage picture = screen.Picture().copy(910, 490, 100, 100);
        for (int i = 0; i < 10'000; ++i) {
            if (picture.pixelColor(i % 100, i / 100) == color) return true;
        }
        return false;
    };
    EXPECT_TRUE(hasColor(Qt::blue));
    icon->SetColor(Qt::red);
    EXPECT_TRUE(hasColor(Qt::red));
    EXPECT_FALSE(hasColor(Qt::blue));
}

TEST(Picture, IsSharpAfterItHasGrownIntoView) {
    TestScreen screen;
    auto* icon = screen.Show<Picture>("Picture { sizeDelta: '400x400'; source: 'UI/Icon2/check'; color: 'blue' }");
    const QImage sharp = screen.Picture();
    for (const qreal start : {0.0, 0.05}) {
        icon->setScale(start);
        icon->SetColor(Qt::red);
        screen.Picture();
        icon->SetColor(Qt::blue);
        screen.Picture();
        icon->setScale(1);
        EXPECT_EQ(screen.Picture(), sharp) << start;
    }
}

TEST(RawImage, ShowsThePixelsItIsFed) {
    TestScreen screen;
    auto* view = screen.Show<RawImage>("RawImage { sizeDelta: '400x100'; preserveAspect: true }");
    const auto middle = [&] { return screen.Picture().pixelColor(960, 540); };
    EXPECT_EQ(middle(), QColor(Qt::white));
    QImage frame(2, 2, QImage::Format_RGB32);
    for (const QColor color : {Qt::red, Qt::green}) {
        frame.fill(color);
        view->SetImage(frame);
        EXPECT_EQ(middle(), color);
    }
    EXPECT_EQ(screen.Picture().pixelColor(780, 540), QColor(Qt::white));  // beside the square picture
    view->SetImage({});
    EXPECT_EQ(middle(), QColor(Qt::white));
}
