#pragma once
#include "base/forms/DialogForm.h"
#include "base/localization/Text.h"
#include "base/TestDrone.h"
#include "base/tips/TipsForm.h"
#include "engine/ui/InputField.h"
#include "engine/ui/ScrollView.h"
#include "WaitFor.h"

// One screen of the whole application. A test does there what a user does: it clicks, types and reads.
class ScreenTest : public testing::Test {
protected:
    explicit ScreenTest(DeviceKind device = DeviceKind::Linux) {
        m_Device.info.kind = device;
        m_Application.Open<TipsForm>(UIFormId::TipsForm);
    }
    ~ScreenTest() override { Device::SetCurrent(nullptr); }

    // From now on the test looks at this screen.
    template <class Form = UGuiForm>
    Form* Open(UIFormId form, std::any userData = {}) {
        auto* opened = m_Application.Open<Form>(form, std::move(userData));
        m_Screen = opened->Root();
        m_Application.Frames(0.4);
        return opened;
    }
    void LookAt(UIFormId form) { m_Screen = UIExtension::GetUIForm(form)->Root(); }

    template <class T = Widget>
    T* Find(const char* name) const {
        return m_Screen->Find<T>(name);
    }
    bool Shows(const char* name) const { return Find(name)->ActiveInHierarchy(); }
    QString TextOf(const char* label) const { return Find<Label>(label)->Text(); }
    QString Typed(const char* field) const { return Find<InputField>(field)->Text(); }
    static QString Tip(TipsLevel level = TipsLevel::Black) {
        return static_cast<TipsForm*>(UIExtension::GetUIForm(UIFormId::TipsForm))->NewestContent(level);
    }

    void Click(const Widget& widget) {
        m_Application.window.grabWindow();  // rows and columns take their places when they are drawn
        ScrollTo(widget);
        m_Application.Click(widget);
    }
    void Click(const char* name) { Click(*Find(name)); }

    void Type(const char* field, const QString& text) {  // in place of what stands there
        Click(field);
        QTest::keySequence(&m_Application.window, QKeySequence::SelectAll);
        QTest::keyClick(&m_Application.window, Qt::Key_Delete);
        TypeOn(text);
    }
    void TypeOn(const QString& text) {  // where the cursor is; '\r' is Enter
        for (const QChar character : text) {
            const Qt::Key key = character == '\r' ? Qt::Key_Return : Qt::Key_unknown;
            QTest::sendKeyEvent(QTest::Click, &m_Application.window, key, QString(character), Qt::NoModifier);
        }
        m_Application.Frame();
    }

    // Confirms or cancels what the open dialog asks.
    void Answer(bool confirm) {
        m_Application.Frames(0.2);
        ASSERT_TRUE(IsAsked()) << "nothing is asked";
        const auto& dialog = *static_cast<DialogForm*>(UIExtension::GetUIForm(UIFormId::DialogForm));
        const int mode = dialog.DialogMode();  // each has a row of buttons of its own
        Click(*dialog.Root()->Find<Button>(confirm ? Format("m_ConfirmButtons{0}", mode - 1)
                                                   : Format("m_CancelButtons{0}", mode - 2)));
        m_Application.Frame();
    }
    static bool IsAsked() { return UIExtension::HasUIForm(UIFormId::DialogForm); }

    // A finger, or the mouse.
    static QPoint Centre(const QQuickItem& item) {
        return item.mapToScene({item.width() / 2, item.height() / 2}).toPoint();
    }
    void Press(QPoint point) { QTest::mousePress(&m_Application.window, Qt::LeftButton, {}, point); }
    void MoveTo(QPoint point) {
        QTest::mouseMove(&m_Application.window, point);
        m_Application.Frame();
    }
    void Release(QPoint point) {
        QTest::mouseRelease(&m_Application.window, Qt::LeftButton, {}, point);
        m_Application.Frame();
    }
    void Drag(QPoint from, QPoint to) {
        Press(from);
        MoveTo((from + to) / 2);
        MoveTo(to);
        Release(to);
    }

    // Everyone works on until something is so. The clock of the application hardly moves, unless
    // its frames are longer.
    bool Until(const std::function<bool()>& isSo, double frame = 0.001) {
        return WaitFor(isSo, [&] { m_Application.Frame(frame); });
    }

    RecordingDevice& m_Device = InstallDeviceWithNetwork();
    TestApplication m_Application;
    Widget* m_Screen = nullptr;

private:
    void ScrollTo(const Widget& widget) {
        for (QQuickItem* item = widget.parentItem(); item; item = item->parentItem()) {
            auto* view = qobject_cast<ScrollView*>(item);
            if (!view) continue;
            const QPointF centre = widget.mapToItem(view->Content(), {widget.width() / 2, widget.height() / 2});
            view->ScrollTo(centre - QPointF(view->width(), view->height()) / 2);
            return m_Application.Frame();
        }
    }
};
