#include "engine/ui/Backdrop.h"

#include "engine/ui/TestScreen.h"

TEST(Backdrop, OnlyTheNewestOneDims) {
    TestScreen screen;
    Widget* form = screen.Show(R"(Widget {
        anchorMin: "0,0"; anchorMax: "1,1"
        DialogFrame { objectName: "settings" }
        DialogFrame { objectName: "question"; active: false }
    })");
    Widget* question = form->Find<Widget>("question");
    const auto groundLightness = [&] { return screen.Picture().pixelColor(10, 10).lightness(); };
    const int underOne = groundLightness();
    EXPECT_LT(underOne, 200);  // of a white window
    question->SetActive(true);
    EXPECT_EQ(groundLightness(), underOne);
    question->SetActive(false);
    EXPECT_EQ(groundLightness(), underOne);
}
