#include "battle/room/PlayerName.h"

#include "engine/ui/TextMarkup.h"

#include <gtest/gtest.h>

TEST(PlayerName, IsSafeToShow) {
    EXPECT_EQ(PlayerName("Ada"), "Ada");
    EXPECT_EQ(PlayerName(QString("TT-1") + QString(12, QChar::Null)), "TT-1");
    EXPECT_EQ(PlayerName(" Ada\n\n\nand Ben"), "Ada and Ben");
    EXPECT_EQ(PlayerName(u"\u202EAda\u2067\a"_qs), "Ada");  // these turn what follows round
    EXPECT_EQ(PlayerName(QString(5000, 'x')), QString(15, 'x') + "…");
    EXPECT_EQ(PlayerName(QString(14, 'x') + "🚁🚁"), QString(14, 'x') + "…");  // no half of a sign
    EXPECT_FALSE(RichTextFromMarkup(PlayerName("<size=200>A</size>", 100)));
    EXPECT_FALSE(RichTextFromMarkup(PlayerName("<b>A</b>") + "<i>"));
}
