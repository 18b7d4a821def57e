#include "engine/ui/Ground.h"

#include "engine/ui/TestScreen.h"

TEST(Ground, HidesOnlyWhatItCoversWhole) {
    TestScreen screen;
    const Widget* root = screen.Show(R"(Widget {
        anchorMin: "0,0"; anchorMax: "1,1"
        Widget { objectName: "world"; anchors.fill: parent }
        Widget { objectName: "page"; width: parent.width; height: parent.height; Ground {} }
    })");
    const auto* world = root->Find<Widget>("world");
    auto* page = root->Find<Widget>("page");
    EXPECT_TRUE(Ground::Hides(*world));
    page->SetAlpha(0.9f);
    EXPECT_FALSE(Ground::Hides(*world)) << "it fades in";
    page->SetAlpha(1);
    page->setWidth(world->width() / 2);
    EXPECT_FALSE(Ground::Hides(*world));
    page->setWidth(world->width());
    EXPECT_TRUE(Ground::Hides(*world));
    page->SetActive(false);
    EXPECT_FALSE(Ground::Hides(*world));
}
