/*
 * Walks through the panels of the form by clicks, twice, to show that it begins with the rules
 * again although it was closed on the guidance.
 */
#include "base/ScreenTest.h"

class AuthenticationFormTest : public ScreenTest {};

TEST_F(AuthenticationFormTest, BeginsWithTheRulesEachTime) {
    Dictionary::SwitchTo(Language::Russian);
    for (int opening = 0; opening < 2; ++opening) {
        const auto* form = Open(UIFormId::AuthenticationForm);
        EXPECT_TRUE(Shows("m_RegulationsPanel") && !Shows("m_GuidancePanel"));
        Click("m_GuidanceButton");
        EXPECT_TRUE(Shows("m_GuidancePanel") && !Shows("m_RegulationsPanel"));
        m_Application.SavePicture("AuthenticationGuidance");
        Click("m_ReturnButton");
        EXPECT_TRUE(Shows("m_RegulationsPanel") && !Shows("m_GuidancePanel"));
        // Goes back to the guidance before closing: a form that kept its last panel would fail at
        // the start of the second round.
        Click("m_GuidanceButton");
        Click("m_CloseButton");
        EXPECT_FALSE(form->IsOpen());
        m_Application.Frame();
    }
}
