#include "base/tips/TipsForm.h"

#include "base/localization/Text.h"
#include "base/TestApplication.h"
#include "base/tips/ShowMessageMgr.h"
#include "link/DroneManager.h"

#include <thread>

static QStringList ShownTips(const TipsForm& form) {
    QStringList texts;
    for (const Label* label : form.Root()->findChildren<Label*>("m_TipText")) {
        if (label->isVisible()) texts += label->Text();
    }
    return texts;
}

static QStringList Sorted(QStringList texts) {
    texts.sort();
    return texts;
}

TEST(TipsForm, ShowsOneTipAFrameAndEachForItsTime) {
    TestApplication application;
    std::thread([] {
        GameEntry::ShowMessageMgr().ShowBlackTip("one", 1);
        GameEntry::ShowMessageMgr().ShowBlackTip("one", 1);  // the same again: dropped
        GameEntry::ShowMessageMgr().ShowBlackTip("two", 2);
    }).join();
    auto* form = application.Open<TipsForm>(UIFormId::TipsForm);
    EXPECT_EQ(ShownTips(*form), QStringList{"one"});
    application.Frame();
    EXPECT_EQ(ShownTips(*form), (QStringList{"one", "two"}));
    application.Frames(1.1);
    EXPECT_EQ(ShownTips(*form), QStringList{"two"});
    application.Frames(1);
    EXPECT_TRUE(ShownTips(*form).isEmpty());
}

TEST(TipsForm, KeepsTipsUntilItIsOpen) {
    TestApplication application;
    GameEntry::ShowMessageMgr().ShowTip(
        "late", [] { return true; }, TipsLevel::Black);
    application.Frames(3);
    auto* form = application.Open<TipsForm>(UIFormId::TipsForm);
    EXPECT_EQ(ShownTips(*form), QStringList{"late"});  // for a single frame
    application.Frame();
    EXPECT_TRUE(ShownTips(*form).isEmpty());
}

TEST(TipsForm, StacksWarningsUpwards) {
    TestApplication application(Language::Russian);
    auto* form = application.Open<TipsForm>(UIFormId::TipsForm);
    const auto stays = [] { return false; };
    GameEntry::ShowMessageMgr().ShowTip(Text("90018"), stays, TipsLevel::Yellow);
    GameEntry::ShowMessageMgr().ShowTip(Text("90019"), stays, TipsLevel::Red);
    GameEntry::ShowMessageMgr().ShowBlackTip_L("90020");
    GameEntry::ShowMessageMgr().ShowBlackTip_L("20055");
    application.Frames(0.1);
    const QStringList tips = ShownTips(*form);
    ASSERT_EQ(tips.size(), 4);
    const auto labels = form->Root()->findChildren<Label*>("m_TipText");
    const auto top = [&](const QString& key) {
        for (const Label* label : labels) {
            if (label->Text() == Text(key)) return label->mapToScene({}).y();
        }
        return -1.0;
    };
    EXPECT_EQ(top("90019") - top("90018"), 135);
    application.SavePicture("gallery/Tips");
    for (const Label* label : labels) EXPECT_NEAR(label->mapToScene({label->width() / 2, 0}).x(), 960, 1);
}

TEST(TipsForm, LeavesTheMiddleOfTheScreenFree) {
    TestApplication application;
    auto* form = application.Open<TipsForm>(UIFormId::TipsForm);
    for (const char* text : {"1", "2", "3", "4", "5"}) GameEntry::ShowMessageMgr().ShowBlackTip(text);
    application.Frames(0.2);
    EXPECT_EQ(Sorted(ShownTips(*form)), (QStringList{"3", "4", "5"}));
}

TEST(TipsForm, LeavesADialogFree) {
    TestApplication application(Language::Russian);
    auto* form = application.Open<TipsForm>(UIFormId::TipsForm);
    const auto place = [](const QQuickItem& item) { return item.mapRectToScene(item.boundingRect()); };
    const auto stays = [] { return false; };
    for (const AppMode mode : {AppMode::Formation, AppMode::Aerial}) {
        GameEntry::DroneMgr().RefreshCurrentAppMode(mode);
        GameEntry::ShowMessageMgr().ShowTip(Text("90018"), stays, TipsLevel::Yellow);
        for (const char* key : {"Formation.MayLift", "90020", "60115"})  // before the question
            GameEntry::ShowMessageMgr().ShowTip(Text(key), stays, TipsLevel::Black);
        application.Frames(0.1);
        auto* dialog = application.Open<UGuiForm>(
            UIFormId::DialogForm, DialogParams{.Mode = 2, .Title = Text("90040"), .Message = Text("90041")});
        application.Frames(0.1);
        application.SavePicture(QString("gallery/Tips-dialog-%1").arg(int(mode)));
        const QRectF card = place(*dialog->Root()->Find<Label>("m_MessageText")->parentItem()->parentItem());
        ASSERT_GE(ShownTips(*form).size(), 4);
        for (const Label* tip : form->Root()->findChildren<Label*>("m_TipText"))
            EXPECT_FALSE(place(*tip->parentItem()).intersects(card)) << tip->Text().toStdString();
        dialog->Close();
        application.Frame();
    }
}

TEST(TipsForm, LeavesTheBlocksFreeWhileTheUserPrograms) {
    TestApplication application;
    GameEntry::DroneMgr().RefreshCurrentAppMode(AppMode::Program);
    auto* form = application.Open<TipsForm>(UIFormId::TipsForm);
    const auto place = [&](const QString& text) {
        for (const Label* label : form->Root()->findChildren<Label*>("m_TipText")) {
            if (label->Text() == text) return label->parentItem()->mapRectToScene(label->parentItem()->boundingRect());
        }
        return QRectF();
    };
    const QString first = Text("90018");
    GameEntry::ShowMessageMgr().ShowBlackTip(first, 1);
    application.Frame();
    EXPECT_GE(place(first).left(), 1900);  // comes in from the side
    GameEntry::ShowMessageMgr().ShowBlackTip("second", 2);
    GameEntry::ShowMessageMgr().ShowTip(
        "warning", [] { return false; }, TipsLevel::Yellow);
    application.Frames(0.3);
    EXPECT_EQ(place("second").top() - place(first).top(), 135);
    for (const QString& text : {first, QString("second"), QString("warning")}) {
        EXPECT_EQ(place(text).left(), 1540) << text.toStdString();
        EXPECT_EQ(place(text).right(), 1920) << text.toStdString();
    }
    application.SavePicture("gallery/Tips-programming");
    application.Frames(1);
    EXPECT_EQ(ShownTips(*form), (QStringList{"second", "warning"}));
}
