#include "base/Deployment.h"
#include "base/ScreenTest.h"

class SupportFormTest : public ScreenTest {};

TEST_F(SupportFormTest, OpensThePagesOfTheMaker) {
    const DeploymentSettings deployment = Deployment();
    Open(UIFormId::SupportForm);
    const auto opens = [this](const char* button, const QString& page) {
        Click(button);
        EXPECT_EQ(m_Device.calls.last(), "OpenUrl " + page);
    };
    opens("m_ServiceButton", deployment.makerWebsite + "/contact.html");
    opens("m_ProductSupportButton", deployment.makerWebsite + "/service_support/");
    for (const Language language : {Language::Korean, Language::ChineseTraditional}) {
        Dictionary::SwitchTo(language);
        opens("m_IntroductionButton", deployment.introductionPages.at(LanguageName(language)));
    }
    Click("m_FeedbackButton");
    EXPECT_TRUE(Until([] { return Tip() == Text("20055"); }));
    Click("m_ReturnButton");
    m_Application.Frame();
    EXPECT_FALSE(UIExtension::HasUIForm(UIFormId::SupportForm));
}
