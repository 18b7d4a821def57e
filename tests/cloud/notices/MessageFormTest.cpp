/*
 * Drives the notice screen against a simulated cloud, from the cloud's JSON to the labels in the
 * cells. Notices and failures are put in place before the form opens, and ListIs then waits for
 * the form's listState, because the cells are worth reading only after the list has settled. Cells
 * and CellsThatAre read the widgets in view at that moment, not the whole list, so a result holds
 * only until the next scroll or click.
 */
#include "cloud/account/AccountScreenTest.h"
#include "engine/ui/ScrollView.h"

#include <gmock/gmock.h>

using testing::ElementsAre;

class MessageFormTest : public AccountScreenTest {
protected:
    MessageFormTest() {
        Register();
        LogIn();
    }
    // All notices get the same updateTime, so the order on screen can come only from isTop and the
    // order of the calls.
    void Publish(const std::string& id, int isTop) {
        m_Cloud.State().json["notices"].push_back({{"noticeId", id},
                                                   {"isTop", isTop},
                                                   {"updateTime", 1700000000000},
                                                   {"title", "标题"},
                                                   {"titleEn", "Title " + id},
                                                   {"contentEn", "Content " + id}});
    }
    // Polls, since the answer of the cloud arrives some time after Open. False means that the
    // state did not come while Until waited.
    bool ListIs(const char* state) {
        return Until([&] { return m_Screen->property("listState") == state; });
    }
    std::vector<Widget*> Cells() const {  // in view, from the top
        std::vector<Widget*> cells;
        // A cell is known by having an "unread" property at all, whatever its value: isValid also
        // holds for false.
        for (Widget* widget : Find("m_NoticeScrollView")->Descendants<Widget>())
            if (widget->ActiveInHierarchy() && widget->property("unread").isValid()) cells.push_back(widget);
        // The order of the widget tree need not be the order on screen once cells are used again,
        // so y decides.
        std::ranges::sort(cells, {}, &QQuickItem::y);
        return cells;
    }
    // The state is the name of a boolean property, such as "unread" or "chosen".
    std::vector<std::string> CellsThatAre(const char* state) const {
        std::vector<std::string> titles;
        for (const Widget* cell : Cells())
            if (cell->property(state).toBool())
                titles.push_back(cell->Find<Label>("m_TitleText")->Text().toStdString());
        return titles;
    }
    void ScrollTo(qreal offset) {
        Find<ScrollView>("m_NoticeScrollView")->ScrollTo({0, offset});
        // The frame lets the view fill its cells for the new offset before a test reads them.
        m_Application.Frame();
    }
};

TEST_F(MessageFormTest, ShowsTheImportantOnesFirstAndRemembersWhatWasRead) {
    m_Cloud.State().json["notices"] = Json::array();
    Publish("A", 0);
    Publish("B", 1);
    Publish("C", 0);
    Publish("D", 1);
    // Neither 0 nor 1: this one must not turn up among the first five below.
    Publish("hidden", 2);
    // Forty more rows give the list enough length to scroll every early cell out of view.
    for (int i = 0; i < 40; ++i) Publish(std::to_string(i), 0);
    Open(UIFormId::MessageForm);
    ASSERT_TRUE(ListIs("shown"));
    const auto unread = CellsThatAre("unread");
    EXPECT_THAT(std::vector(unread.begin(), unread.begin() + 5),
                ElementsAre("Title B", "Title D", "Title A", "Title C", "Title 0"));

    // Index 1 is "Title D", the second of the two with isTop 1.
    Click(*Cells()[1]->Find<Button>("m_NoticeButton"));
    EXPECT_TRUE(TextOf("m_DetailTitleText").startsWith("Title D\n"));
    EXPECT_EQ(TextOf("m_DetailContentText"), "Content D");
    EXPECT_TRUE(Until([&] { return CellsThatAre("unread").size() == unread.size() - 1; }));
    EXPECT_THAT(CellsThatAre("chosen"), ElementsAre("Title D"));

    ScrollTo(3000);
    EXPECT_THAT(CellsThatAre("chosen"), ElementsAre()) << "cells are used again for others";
    // Every cell in view is unread here, so the read mark of D has not stuck to the cell that
    // displayed it.
    EXPECT_EQ(CellsThatAre("unread").size(), Cells().size());
    ScrollTo(0);
    EXPECT_THAT(CellsThatAre("chosen"), ElementsAre("Title D"));
    EXPECT_EQ(CellsThatAre("unread").front(), "Title B");
    // D stood at index 1 before. As it is read, A moves up to that place among the unread.
    EXPECT_EQ(CellsThatAre("unread")[1], "Title A") << "it stays read";
}

TEST_F(MessageFormTest, SpeaksTheLanguageOfTheUserOrNotAtAll) {
    // Without titleEn the English title stays empty; the Chinese one is not put in its place.
    m_Cloud.State().json["notices"] = {{{"noticeId", "1"}, {"updateTime", 1700000000000}, {"title", "标题"}}};
    for (const auto& [language, title] : {std::pair(Language::English, ""), {Language::ChineseSimplified, "标题"}}) {
        Dictionary::SwitchTo(language);
        auto* form = Open(UIFormId::MessageForm);
        ASSERT_TRUE(ListIs("shown"));
        EXPECT_EQ(Cells().at(0)->Find<Label>("m_TitleText")->Text(), title);
        form->Close();
    }
}

TEST_F(MessageFormTest, SaysWhenThereIsNothingAndTriesAgain) {
    m_Cloud.State().json["notices"] = Json::array();
    // The 502 is given until AnswerAsUsual, which therefore has to come before the click on retry.
    m_Cloud.AnswerAlways({.status = 502}, "/api/game/notice/list");
    Open(UIFormId::MessageForm);
    ASSERT_TRUE(ListIs("failed"));
    m_Cloud.AnswerAsUsual();
    Click("m_RetryButton");
    EXPECT_TRUE(ListIs("empty"));
}

// For the eye: the notices that the simulated cloud begins with.
TEST_F(MessageFormTest, ReadsWellInTheWidestLanguage) {
    Dictionary::SwitchTo(Language::Russian);
    for (const QSize size : {QSize(1920, 1080), QSize(2400, 1080)}) {
        m_Application.window.resize(size);
        Open(UIFormId::MessageForm);
        ASSERT_TRUE(ListIs("shown"));
        m_Application.SavePicture(Format("News-{0}", size.width()));
        Click(*Cells().at(1)->Find<Button>("m_NoticeButton"));
        // Cells is called anew in each poll, so no widget pointer is kept while the list may
        // change.
        EXPECT_TRUE(Until([this] { return !Cells()[1]->property("unread").toBool(); }));
        m_Application.SavePicture(Format("News-{0}-chosen", size.width()));
        static_cast<UGuiForm*>(UIExtension::GetUIForm(UIFormId::MessageForm))->Close();
    }
}
