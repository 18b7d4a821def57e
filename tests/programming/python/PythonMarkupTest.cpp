#include "programming/python/PythonMarkup.h"

#include "engine/ui/TextMarkup.h"

#include <gtest/gtest.h>

TEST(PythonMarkup, ColoursWordsNumbersAndQuotations) {
    struct Case {
        QString code, highlighted;
    };
    const auto in = [](const char* color, const QString& text) {
        return QString("<color=#%1>%2</color>").arg(color, text);
    };
    const QString point = in("E0E0E0FF", ".");
    for (const auto& [code, highlighted] : {
             Case{"if x == 10:", "<color=#569CD6FF>if</color> x == <color=#6FE09AFF>10</color>:"},
             Case{"size = size", "size = size"},
             Case{"3.5", in("6FE09AFF", "3") + point + in("6FE09AFF", "5")},
             Case{"userapi.land()", in("FFB200FF", "userapi") + point + "land()"},
             Case{"'Red', 'Bln'", in("FF7236FF", "'Red'") + ", " + in("FF7236FF", "'Bln'")},
             Case{"# initialize variables", in("569CD6FF", "# initialize variables")},
             Case{"iffy = forest", "iffy = forest"},
         }) {
        EXPECT_EQ(HighlightPythonCode(code), highlighted);
    }
    EXPECT_EQ(DisplayHighlightedPythonCode("a\nb"), "a\nb\n");
}

TEST(PythonMarkup, ShowsAllElseAsWritten) {
    const auto shown = RichTextFromMarkup(HighlightPythonCode("if a <b> c & d </b>: e < 1"));
    ASSERT_TRUE(shown);
    EXPECT_FALSE(shown->contains("<b>"));
    for (const char* written : {"&lt;", "b&gt; c", "&amp; d", "/b&gt;"})
        EXPECT_TRUE(shown->contains(written)) << written;
}
