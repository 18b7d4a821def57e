/*
 * Checks how a dialog answers its buttons, pauses the game, leaves the view free in flight and
 * fills in default texts. Question builds parameters for a mode from 1 to 3, and the tests add
 * callbacks or flags before they open the form. Buttons are pressed by their object names, whose
 * last digit depends on both the mode and the kind of button.
 */
#include "base/forms/DialogForm.h"

#include "base/ScreenTest.h"

class DialogFormTest : public ScreenTest {};

static DialogParams Question(int mode) {
    DialogParams params;
    params.Mode = mode;
    params.Title = Text("20015");
    params.Message = Text("90115");
    return params;
}

TEST_F(DialogFormTest, RunsTheCallbackOfTheButtonAndCloses) {
    QString answer;
    // Mode 3 has all three buttons, with the digits 2, 1 and 0. In mode 2 the confirm button ends
    // in 1 and the cancel button in 0.
    for (const char* button : {"m_ConfirmButtons2", "m_CancelButtons1", "m_CloseButtons0"}) {
        DialogParams params = Question(3);
        params.UserData = "drone 7";
        params.OnClickConfirm = [&](const QString& userData) { answer = "confirm " + userData; };
        params.OnClickCancel = [&](const QString& userData) { answer = "cancel " + userData; };
        params.OnClickClose = [&](const QString& userData) { answer = "close " + userData; };
        Open(UIFormId::DialogForm, params);
        Click(button);
        // "confirm drone 7" gives "confirm", which "m_ConfirmButtons2" contains if case is
        // ignored. An answer that stayed empty would pass here, but not the next check.
        EXPECT_TRUE(QString(button).contains(answer.section(' ', 0, 0), Qt::CaseInsensitive));
        EXPECT_TRUE(answer.endsWith("drone 7"));
        EXPECT_FALSE(UIExtension::HasUIForm(UIFormId::DialogForm));
    }
}

TEST_F(DialogFormTest, MayAskTheNextQuestionFromItsAnswer) {
    DialogParams first = Question(1), second = Question(2);
    second.Message = "second";
    // The second dialog opens while the first is still handling its answer, so closing the first
    // must not take the second with it.
    first.OnClickConfirm = [&](const QString&) { UIExtension::OpenDialog(second); };
    Open(UIFormId::DialogForm, first);
    Answer(true);
    ASSERT_TRUE(IsAsked());
    // This dialog came from the callback and not from Open, so the test turns to it before it
    // looks anything up.
    LookAt(UIFormId::DialogForm);
    EXPECT_TRUE(Shows("m_CancelButtons0"));
    EXPECT_EQ(TextOf("m_MessageText"), "second");
}

TEST_F(DialogFormTest, PausesTheGameUntilItIsGone) {
    DialogParams params = Question(1);
    params.PauseGame = true;
    auto* dialog = Open(UIFormId::DialogForm, params);
    EXPECT_TRUE(GameEntry::Base().IsGamePaused());
    dialog->Close();
    // No frame is run in between: closing itself has to end the pause.
    EXPECT_FALSE(GameEntry::Base().IsGamePaused());
}

TEST_F(DialogFormTest, LeavesTheViewOfAFlyingDroneFree) {
    TestDrone drone(m_Application);
    drone.Lift(100);
    EXPECT_TRUE(drone.Until([] { return GameEntry::DroneMgr().PilotInFlight(); }));
    Open(UIFormId::DialogForm, Question(2));
    m_Application.SavePicture("gallery/Dialog-in-flight");
    const auto& button = *Find<Button>("m_ConfirmButtons1");
    // Scene coordinates grow downwards, so the lower edge of the button has to lie above 540.
    EXPECT_LT(button.mapToScene({0, button.height()}).y(), 540);
}

TEST_F(DialogFormTest, ShowsDefaultTextsInTheLanguageOfTheUser) {
    Dictionary::SwitchTo(Language::Russian);
    Open(UIFormId::DialogForm, Question(3));
    // Question sets no text for the buttons, so this one is the default.
    EXPECT_EQ(TextOf("m_ConfirmButtons2/m_Text"), Text("90002"));
    m_Application.SavePicture("gallery/Dialog");
}
