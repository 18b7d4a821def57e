#include "piloting/flight/FlightForm.h"
#include "piloting/PilotTest.h"

class CalibrationPanelTest : public PilotTest {
protected:
    CalibrationPanelTest() {
        m_Device.screenDpi = 254;  // a centimetre is 100 pixels
        m_Form->Close();
        m_Flight = Open<FlightForm>(UIFormId::FlightForm);
    }
    QPointF Cross() const { return Find("m_CrossImage")->AnchoredPosition(); }
    FlightForm* m_Flight;
};

TEST_F(CalibrationPanelTest, KeepsThePlaceToWhichTheCrossIsDragged) {
    GameEntry::Setting().SetBool("ShowCross", false);
    m_Flight->CalibrateCallback();
    m_Application.Frame();
    EXPECT_TRUE(Shows("m_CrossImage"));
    EXPECT_FALSE(Shows("m_TopPanelRectTransform"));

    const QPoint centre(960, 540);
    Press(centre + QPoint(10, 10));
    MoveTo(centre + QPoint(30, -40));
    EXPECT_EQ(Cross(), QPointF(30, 40));
    MoveTo(centre + QPoint(-300, -40));
    Release(centre + QPoint(-300, -40));
    EXPECT_EQ(Cross(), QPointF(-100, 40));
    m_Application.SavePicture("Calibration");

    Click("m_QuitButton");
    EXPECT_TRUE(Shows("m_TopPanelRectTransform") && Shows("m_ReturnButton"));
    EXPECT_EQ(GameEntry::Setting().GetInt("CrossImageRectX"), -100);
    EXPECT_EQ(GameEntry::Setting().GetInt("CrossImageRectY"), 40);
}
