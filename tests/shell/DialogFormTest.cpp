#include "shell/forms/DialogForm.h"

#include "shell/TestApplication.h"

static DialogParams Question(int mode) {
    DialogParams params;
    params.Mode = mode;
    params.Title = GameEntry::Localization().GetString("20015");
    params.Message = GameEntry::Localization().GetString("90115");
    return params;
}

TEST(DialogForm, RunsTheCallbackOfTheButtonAndCloses) {
    TestApplication application;
    QString answer;
    for (const char* button : {"m_ConfirmButtons2", "m_CancelButtons1", "m_CloseButtons0"}) {
        DialogParams params = Question(3);
        params.UserData = "drone 7";
        params.OnClickConfirm = [&](const QString& userData) { answer = "confirm " + userData; };
        params.OnClickCancel = [&](const QString& userData) { answer = "cancel " + userData; };
        params.OnClickClose = [&](const QString& userData) { answer = "close " + userData; };
        auto* dialog = application.Open<DialogForm>(UIFormId::DialogForm, params);
        application.Frames(0.3);
        application.Click(*dialog->Root()->Find<Button>(button));
        EXPECT_TRUE(QString(button).contains(answer.section(' ', 0, 0), Qt::CaseInsensitive));
        EXPECT_TRUE(answer.endsWith("drone 7"));
        EXPECT_FALSE(UIExtension::HasUIForm(UIFormId::DialogForm));
    }
}

TEST(DialogForm, MayAskTheNextQuestionFromItsAnswer) {
    TestApplication application;
    DialogParams first = Question(1), second = Question(2);
    second.Message = "second";
    first.OnClickConfirm = [&](const QString&) { UIExtension::OpenDialog(second); };
    auto* dialog = application.Open<DialogForm>(UIFormId::DialogForm, first);
    application.Click(*dialog->Root()->Find<Button>("m_ConfirmButtons0"));
    application.Frame();
    dialog = static_cast<DialogForm*>(UIExtension::GetUIForm(UIFormId::DialogForm));
    ASSERT_TRUE(dialog);
    EXPECT_EQ(dialog->DialogMode(), 2);
    EXPECT_EQ(dialog->Root()->Find<Label>("m_MessageText")->Text(), "second");
}

TEST(DialogForm, PausesTheGameUntilItIsGone) {
    TestApplication application;
    DialogParams params = Question(1);
    params.PauseGame = true;
    auto* dialog = application.Open<DialogForm>(UIFormId::DialogForm, params);
    EXPECT_TRUE(GameEntry::Base().IsGamePaused());
    dialog->Close();
    EXPECT_FALSE(GameEntry::Base().IsGamePaused());
}

TEST(DialogForm, ShowsDefaultTextsInTheLanguageOfTheUser) {
    TestApplication application(Language::Russian);
    auto* dialog = application.Open<DialogForm>(UIFormId::DialogForm, Question(3));
    application.Frames(0.3);
    EXPECT_EQ(dialog->Root()->Find<Label>("m_ConfirmButtons2/m_Text")->Text(),
              GameEntry::Localization().GetString("90002"));
    application.SavePicture("gallery/Dialog");
}
