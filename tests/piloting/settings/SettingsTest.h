#pragma once
#include "cloud/settings/SettingsForm.h"
#include "engine/data/Settings.h"
#include "engine/ui/InputField.h"
#include "engine/ui/Label.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/ToggleGroup.h"
#include "shell/forms/DialogForm.h"
#include "shell/TestDrone.h"
#include "shell/tips/TipsForm.h"

// A user in the settings, who scrolls to what he presses.
class SettingsTest : public testing::Test {
protected:
    SettingsTest() { m_Application.Open<TipsForm>(UIFormId::TipsForm); }
    ~SettingsTest() override { Device::SetCurrent(nullptr); }

    void Open(const char* tab) {
        m_Form = m_Application.Open<SettingsForm>(UIFormId::SettingsForm);
        m_Application.Frames(0.4);
        Click(tab);
    }
    template <class T>
    T* Find(const char* name) const {
        return m_Form->Root()->Find<T>(name);
    }
    bool Shows(const char* name) const { return Find<Widget>(name)->ActiveInHierarchy(); }
    bool IsChosen(const char* button) const { return Find<Button>(button)->property("chosen").toBool(); }
    bool IsOn(const char* toggle) const { return Find<Toggle>(toggle)->IsOn(); }

    void Click(const char* name) {
        ScrollTo(*Find<Widget>(name));
        m_Application.Click(*Find<Widget>(name));
    }
    void Type(const char* field, const QString& text) {
        Click(field);
        QTest::keySequence(&m_Application.window, QKeySequence::SelectAll);
        QTest::keyClick(&m_Application.window, Qt::Key_Delete);
        for (const QChar character : text) QTest::keyClick(&m_Application.window, character.toLatin1());
        QTest::keyClick(&m_Application.window, Qt::Key_Return);
        m_Application.Frame();
    }
    QString Typed(const char* field) const { return Find<InputField>(field)->Text(); }

    // Presses the left or the right button of the question that is open.
    void Answer(bool confirm) {
        m_Application.Frames(0.2);
        const UGuiForm* dialog = UIExtension::GetUIForm(UIFormId::DialogForm);
        ASSERT_TRUE(dialog);
        m_Application.window.grabWindow();  // lays out the row of buttons
        m_Application.Click(*dialog->Root()->Find<Button>(confirm ? "m_ConfirmButtons1" : "m_CancelButtons0"));
        m_Application.Frame();
    }
    static bool IsAsked() { return UIExtension::HasUIForm(UIFormId::DialogForm); }
    static QString Text(const char* key) { return GameEntry::Localization().GetString(key); }
    static QString Tip() {
        return static_cast<TipsForm*>(UIExtension::GetUIForm(UIFormId::TipsForm))->NewestContent(TipsLevel::Black);
    }

    static bool IsStored(const QString& key, bool value) { return GameEntry::Setting().GetBool(key, !value) == value; }
    static bool IsStored(const QString& key, int value) { return GameEntry::Setting().GetInt(key, value + 1) == value; }

    RecordingDevice& m_Device = InstallDeviceWithNetwork();
    TestApplication m_Application;
    SettingsForm* m_Form = nullptr;

private:
    void ScrollTo(const Widget& widget) {
        m_Application.window.grabWindow();  // lays out rows and columns
        for (QQuickItem* item = widget.parentItem(); item; item = item->parentItem()) {
            auto* view = qobject_cast<ScrollView*>(item);
            if (!view) continue;
            const qreal centre = widget.mapToItem(view->Content(), {0, widget.height() / 2}).y();
            const qreal range = view->Content()->height() - view->height();
            view->ScrollTo({0, std::clamp(centre - view->height() / 2, 0.0, std::max(0.0, range))});
            m_Application.Frame();
            return;
        }
    }
};

// How often the drone was told something.
inline int TimesTold(const SimulatedDrone& drone, int command, int argument) {
    return int(std::ranges::count_if(drone.Commands(), [=](const HeardCommand& order) {
        return int(order.command) == command && (order.IsFlight() ? order.param1 : order.type) == argument;
    }));
}
