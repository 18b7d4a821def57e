#include "engine/ui/Dropdown.h"
#include "engine/ui/InputField.h"
#include "engine/ui/Label.h"
#include "engine/ui/RowList.h"
#include "engine/ui/TestScreen.h"
#include "engine/ui/widgets/AddOrSubItem.h"

#include <gtest/gtest.h>

// Saves pictures of the whole kit to look at; a warning of a template fails it.
TEST(KitGallery, ShowsEveryWidgetInEveryState) {
    for (const QSize size : {QSize(1920, 1080), QSize(2400, 1080)}) {
        TestScreen screen(size);
        Widget* gallery = screen.Show("KitGallery.qml");
        gallery->Find<InputField>("focused")->ActivateInputField();
        auto* rows = gallery->Find<RowList>("rows");
        for (Widget* row : rows->SetCount(8)) {
            row->Find<Label>("m_TitleText")->SetText("无人机 TH-0042");
            row->Find<Label>("m_NoteText")->SetText("Battery 80 %");
        }
        gallery->Find<AddOrSubItem>("rounds")->Init("Rounds", {}, 1, 9, 3, true);
        const auto save = [&](const char* state) { screen.Picture(QString("kit-%1-%2").arg(state).arg(size.width())); };
        save("idle");
        auto fingers = screen.Touch();
        const auto held = gallery->FindAll<Widget>("held");
        for (int i = 0; i < int(held.size()); ++i) fingers.press(i, screen.Centre(*held[i]));
        fingers.press(int(held.size()), screen.Centre(*rows->Row(1)));
        fingers.commit();
        save("pressed");
        gallery->Find<Dropdown>("language")->Show();
        save("list");
        gallery->Find<Dropdown>("language")->Hide();
        gallery->Find<Widget>("dialog")->SetActive(true);
        save("dialog");
    }
}
