#include "base/timing/TweenUtility.h"

#include "engine/frame/TestFrames.h"
#include "engine/ui/Label.h"
#include "engine/ui/Picture.h"

class TweenUtilityTest : public TestFrames {};

TEST_F(TweenUtilityTest, CountsDownEvenly) {
    float value = 0;
    bool complete = false;
    TweenUtility::SingleTweenTo(
        60, 0, 60, [&](float now) { value = now; }, [&] { complete = true; });
    for (int second = 1; second <= 60; ++second) {
        EXPECT_FALSE(complete);
        Run(1);
        EXPECT_NEAR(value, 60 - second, 0.01);
    }
    EXPECT_TRUE(complete);
}

TEST_F(TweenUtilityTest, EveryCallbackMayBeMissing) {
    int updates = 0, completions = 0;
    const auto update = [&] { ++updates; };
    const auto complete = [&] { ++completions; };
    TweenUtility::SingleTweenTo(0, 1, 0.1f, {}, complete);
    TweenUtility::SingleTweenTo(0.1f, update, {});
    TweenUtility::SingleTweenTo(0.1f, {}, complete);
    TweenUtility::SingleTweenTo(0.1f, complete);
    TweenUtility::SingleTweenTo(0.1f, nullptr);
    TweenUtility::LoopsTweenTo(0.1f, 3, {});
    TweenUtility::SingleTweenTo(0.1f, complete).Kill();
    Run(1);
    EXPECT_EQ(updates, 5);
    EXPECT_EQ(completions, 3);
}

TEST_F(TweenUtilityTest, LoopsAsOftenAsAsked) {
    int steps = 0;
    TweenUtility::LoopsTweenTo(0.5f, 3, [&] { ++steps; });
    Run(1.1);
    EXPECT_EQ(steps, 2);
    Run(5);
    EXPECT_EQ(steps, 3);
}

TEST_F(TweenUtilityTest, ShowsATextForAWhile) {
    Label text;
    Picture image;
    image.SetActive(false);
    TweenUtility::TextFadeOutTweenTo(&text, &image, "first", 2);
    EXPECT_EQ(text.Text(), "first");
    EXPECT_TRUE(image.Active());
    Run(1);
    const Tween second = TweenUtility::TextFadeOutTweenTo(&text, "second", 2);
    Run(1);  // the first clears the text when its own time is up
    EXPECT_EQ(text.Text(), "");
    EXPECT_FALSE(image.Active());
    TweenUtility::TextFadeOutTweenTo(&text, "third", 2);
    second.Kill();
    Run(1.5);
    EXPECT_EQ(text.Text(), "third");
}

TEST_F(TweenUtilityTest, TextMayGoBeforeItsTimeIsUp) {
    auto text = std::make_unique<Label>();
    auto image = std::make_unique<Picture>();
    Picture other;
    TweenUtility::TextFadeOutTweenTo(text.get(), image.get(), "text", 1);
    TweenUtility::TextFadeOutTweenTo(text.get(), &other, "text", 1);
    text.reset();
    image.reset();
    Run(2);
    EXPECT_FALSE(other.Active());
}
