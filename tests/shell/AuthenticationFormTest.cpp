#include "shell/forms/AuthenticationForm.h"

#include "engine/ui/Widget.h"
#include "shell/TestApplication.h"

TEST(AuthenticationForm, BeginsWithTheRulesEachTime) {
    TestApplication application(Language::Russian);
    for (int opening = 0; opening < 2; ++opening) {
        const auto* form = application.Open<AuthenticationForm>(UIFormId::AuthenticationForm);
        const auto click = [&](const char* button) { application.Click(*form->Root()->Find<Widget>(button)); };
        const auto shows = [&](const char* panel) { return form->Root()->Find<Widget>(panel)->Active(); };
        EXPECT_TRUE(shows("m_RegulationsPanel") && !shows("m_GuidancePanel"));
        click("m_GuidanceButton");
        EXPECT_TRUE(shows("m_GuidancePanel") && !shows("m_RegulationsPanel"));
        application.SavePicture("AuthenticationGuidance");
        click("m_ReturnButton");
        EXPECT_TRUE(shows("m_RegulationsPanel") && !shows("m_GuidancePanel"));
        click("m_GuidanceButton");
        click("m_CloseButton");
        EXPECT_FALSE(form->IsOpen());
        application.Frame();
    }
}
