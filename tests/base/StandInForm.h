#pragma once
#include "base/forms/UGuiForm.h"
#include "base/forms/UGuiFormHelper.h"
#include "base/TestApplication.h"
#include "engine/data/DataTable.h"

// Stands in for screens of other parts of the application, so that a test neither needs them nor changes when they
// come.
class StandInForm : public UGuiForm {
public:
    // From now on the application has no other screens than the one under test, the tips and these.
    static void Install(const QString& formUnderTest, UIFormId id, const std::vector<UIFormId>& standIns) {
        static constexpr const char* Templates[] = {"Card", "Badge", "Spinner", "ListRow", "Button", "Label"};
        ASSERT_LE(standIns.size(), std::size(Templates));
        QString table = Row(id, formUnderTest, "Default") + Row(UIFormId::TipsForm, "TipsForm", "Tips") +
                        Row(UIFormId::DialogForm, "DialogForm", "Dialog");
        for (size_t i = 0; i < standIns.size(); ++i) {
            table += Row(standIns[i], Templates[i], "Default");
            GameEntry::FormHelper().Register<StandInForm>(Templates[i]);
        }
        QString error;
        EXPECT_TRUE(GameEntry::DataTable().Load("GameMain.DRUIForm", {}, table, error)) << error.toStdString();
    }

    // The one that stands in for a screen, once it is open.
    static StandInForm* Opened(UIFormId id) { return dynamic_cast<StandInForm*>(UIExtension::GetUIForm(id)); }

    void OnOpen(std::any userData) override {
        UGuiForm::OnOpen(userData);
        UserData = userData;
    }
    std::any UserData;

private:
    static QString Row(UIFormId id, const QString& asset, const QString& group) {
        return QString("\t%1\t\t%2\t%3\tFalse\tFalse\n").arg(int(id)).arg(asset, group);
    }
};
