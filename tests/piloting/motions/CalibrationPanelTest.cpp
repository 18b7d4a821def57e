#include "engine/ui/Picture.h"
#include "piloting/flight/FlightForm.h"
#include "piloting/PilotTest.h"

class CalibrationPanelTest : public PilotTest {
protected:
    CalibrationPanelTest() {
        m_Device.screenDpi = 254;  // a centimetre is 100 pixels
        m_Form->Close();
        m_Screen = m_Application.Open<FlightForm>(UIFormId::FlightForm);
        m_Cross = m_Screen->Root()->Find<Picture>("m_CrossImage");
    }
    FlightForm* m_Screen;
    const Picture* m_Cross;
};

TEST_F(CalibrationPanelTest, KeepsThePlaceToWhichTheCrossIsDragged) {
    const auto shows = [this](const char* control) {
        return m_Screen->Root()->Find<Widget>(control)->ActiveInHierarchy();
    };
    GameEntry::Setting().SetBool("ShowCross", false);
    m_Screen->CalibrateCallback();
    m_Application.Frame();
    EXPECT_TRUE(m_Cross->Active());
    EXPECT_FALSE(shows("m_TopPanelRectTransform"));

    const QPoint centre(960, 540);
    Press(centre + QPoint(10, 10));
    MoveTo(centre + QPoint(30, -40));
    EXPECT_EQ(m_Cross->AnchoredPosition(), QPointF(30, 40));
    MoveTo(centre + QPoint(-300, -40));
    Release(centre + QPoint(-300, -40));
    EXPECT_EQ(m_Cross->AnchoredPosition(), QPointF(-100, 40));
    m_Application.SavePicture("Calibration");

    m_Application.Click(*m_Screen->Root()->Find<Button>("m_QuitButton"));
    EXPECT_TRUE(shows("m_TopPanelRectTransform") && shows("m_ReturnButton"));
    EXPECT_EQ(GameEntry::Setting().GetInt("CrossImageRectX"), -100);
    EXPECT_EQ(GameEntry::Setting().GetInt("CrossImageRectY"), 40);
}
