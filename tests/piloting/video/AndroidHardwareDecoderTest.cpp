#include "piloting/video/phone/AndroidHardwareDecoder.h"

#include <gmock/gmock.h>

namespace {

class FakePhoneDecoder : public PhoneDecoder {
public:
    bool Start(const QString&, int, Callbacks callbacks) override {
        this->callbacks = std::move(callbacks);
        ++starts;
        return isThere;
    }
    void Stop() override { ++stops; }
    Layout FrameLayout() const override { return layout; }

    // Of one colour: a strong red.
    void Deliver(int width, int height) const {
        const size_t colours = size_t(width) * height / 4;
        std::vector<uchar> frame(4 * colours, 81);
        for (size_t i = 0; i < 2 * colours; ++i) {
            const bool isU = layout == Layout::Planar ? i < colours : i % 2 == 0;
            frame.push_back(isU ? 90 : 240);
        }
        callbacks.resultCall(frame);
    }

    Callbacks callbacks;
    Layout layout = Layout::Planar;
    bool isThere = true;
    int starts = 0, stops = 0;
};

class AndroidHardwareDecoderTest : public testing::Test {
protected:
    void Play() {
        decoder.Play("192.168.1.1", 8000,
                     {.OnFrameRendered = [this](auto picture) { pictures.push_back(std::move(picture)); },
                      .OnDecodeError = [this] { ++errors; },
                      .OnStatus = [this](DecodeStatus status) { statuses.push_back(status); }});
    }
    void Pass(double seconds) {
        clock.Advance(seconds);
        frames.Step();
    }

    ManualClock clock;
    FrameLoop frames{clock};
    FakePhoneDecoder phone;
    std::vector<std::shared_ptr<const VideoPicture>> pictures;
    std::vector<DecodeStatus> statuses;
    int errors = 0;
    AndroidHardwareDecoder decoder{phone};
};

using enum DecodeStatus;
using testing::ElementsAre;

TEST_F(AndroidHardwareDecoderTest, ReadsBothLayouts) {
    for (const auto layout : {PhoneDecoder::Layout::Planar, PhoneDecoder::Layout::Interleaved}) {
        phone.layout = layout;
        Play();
        phone.callbacks.widthHeightChange(64, 48);
        phone.Deliver(64, 48);
        ASSERT_FALSE(pictures.empty());
        const VideoPicture& picture = *pictures.back();
        EXPECT_EQ(QSize(picture.width, picture.height), QSize(64, 48));
        for (size_t i = 0; i < picture.bytes.size(); i += 3) {
            ASSERT_GT(picture.bytes[i], 240) << i;
            ASSERT_LT(std::max(picture.bytes[i + 1], picture.bytes[i + 2]), 15) << i;
        }
    }
    EXPECT_EQ(phone.starts - phone.stops, 1) << "the second took the place of the first";
}

TEST_F(AndroidHardwareDecoderTest, DropsFramesOfAnUnknownSize) {
    Play();
    phone.Deliver(64, 48);
    phone.callbacks.widthHeightChange(32, 24);
    phone.Deliver(64, 48);
    phone.callbacks.resultCall({});
    for (const auto& [width, height] : {std::pair(0, 0), {-64, -48}, {1 << 30, 4}, {3, 3}}) {
        phone.callbacks.widthHeightChange(width, height);
        phone.Deliver(2, 2);
        phone.callbacks.resultCall({});
    }
    EXPECT_TRUE(pictures.empty());
    phone.callbacks.widthHeightChange(64, 48);
    phone.Deliver(64, 48);
    EXPECT_EQ(pictures.size(), 1u);
}

TEST_F(AndroidHardwareDecoderTest, EndsAStreamThatIsSilentForTenSeconds) {
    Play();
    phone.callbacks.widthHeightChange(64, 48);
    Pass(9);
    phone.Deliver(64, 48);
    Pass(9.5);
    EXPECT_TRUE(decoder.IsRunning());
    Pass(0.6);
    EXPECT_FALSE(decoder.IsRunning());
    EXPECT_EQ(phone.stops, 1);
    phone.Deliver(64, 48);
    EXPECT_EQ(pictures.size(), 1u) << "one that comes late is none of its business";
    EXPECT_THAT(statuses, ElementsAre(START, PLAYING, STOP));
}

TEST_F(AndroidHardwareDecoderTest, SaysSoWhenThePhoneHasNoDecoder) {
    phone.isThere = false;
    Play();
    EXPECT_FALSE(decoder.IsRunning());
    EXPECT_EQ(errors, 1);
    EXPECT_THAT(statuses, ElementsAre(START, STOP));
}

}  // namespace
