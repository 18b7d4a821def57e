#include "base/Deployment.h"
#include "base/ScreenTest.h"

#include "engine/ui/RawImage.h"
#include "engine/ui/Toggle.h"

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

TEST_F(SupportFormTest, CollectsFeedback) {
    Dictionary::SwitchTo(Language::Russian);
    Open(UIFormId::SupportForm);
    m_Application.SavePicture("Support");
    EXPECT_FALSE(Shows("m_FeedbackPanel"));
    Find("m_FeedbackPanel")->SetActive(true);  // no button does so yet
    m_Application.Frame();
    EXPECT_TRUE(Find<Toggle>("m_BugToggle")->IsOn());

    const QString file = m_Application.folder.filePath("broken propeller.png");
    QImage picture(400, 300, QImage::Format_RGB32);
    picture.fill(Qt::red);
    ASSERT_TRUE(picture.save(file));
    const auto shown = [this](int index) {
        return Find<RawImage>(Format("m_PictureButtons{0}/m_Picture", index).toUtf8())->Image().size();
    };
    m_Device.pickedPaths = {file};
    Click("m_PictureButtons1");
    EXPECT_TRUE(shown(1).isEmpty()) << "one after the other";
    Click("m_PictureButtons0");
    EXPECT_EQ(shown(0), QSize(160, 160));
    Click("m_PictureButtons1");
    EXPECT_EQ(shown(1), QSize(160, 160));

    Click("m_SelectButton");
    EXPECT_EQ(m_Device.calls.last(), "OpenWiFiSettings") << "logs are on a drone";
    TestDrone drone(m_Application);
    m_Device.pickedPaths = {"/logs/flight.csv"};
    Click("m_SelectButton");
    EXPECT_EQ(TextOf("m_FlightLogText"), "flight.csv");
    m_Application.SavePicture("Feedback");

    Click("m_SubmitButton");
    EXPECT_FALSE(Shows("m_FeedbackPanel"));
    EXPECT_TRUE(shown(0).isEmpty());
    EXPECT_EQ(TextOf("m_FlightLogText"), "");
}
