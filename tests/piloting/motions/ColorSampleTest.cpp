#include "piloting/motions/ColorSample.h"

#include <gtest/gtest.h>

TEST(ColorSample, HoldsBlueGreenAndRedFromTheLowestRowUp) {
    QImage picture(100, 100, QImage::Format_RGB888);
    for (int x = 0; x < 100; ++x) {
        for (int y = 0; y < 100; ++y) picture.setPixel(x, y, qRgb(2 * x, 255 - 2 * y, 7));
    }
    const QByteArray sample = ColorSample(picture, {20, 10, 70, 35});
    ASSERT_EQ(sample.size(), 147);
    for (int row = 0; row < 7; ++row) {
        for (int column = 0; column < 7; ++column) {
            const auto* color = reinterpret_cast<const uchar*>(sample.constData()) + 3 * (7 * row + column);
            EXPECT_EQ(color[0], 7);
            EXPECT_EQ(color[1], 255 - 2 * (45 - 5 * row) + 1);
            EXPECT_EQ(color[2], 2 * (20 + 10 * column) - 1);
        }
    }
}
