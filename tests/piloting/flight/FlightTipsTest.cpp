#include "base/tips/ShowMessageMgr.h"
#include "engine/ui/Slider.h"
#include "piloting/flight/FlightForm.h"
#include "piloting/PilotTest.h"

// Tips speak to the pilot and leave the controls to the thumbs.
class FlightTipsTest : public PilotTest {
protected:
    FlightTipsTest() {
        const auto stays = [] { return false; };
        Dictionary::SwitchTo(Language::Russian);
        GameEntry::ShowMessageMgr().ShowTip(Text("90108"), stays, TipsLevel::Red);
        GameEntry::ShowMessageMgr().ShowTip(Text("90101"), stays, TipsLevel::Yellow);
    }

    std::vector<const Widget*> Controls() const {
        std::vector<const Widget*> controls{Find("m_CameraScrollRect"), Find("m_FlipPanel"),
                                            Find("m_CalibrationPanel")};
        const auto add = [&](const auto& widgets) { controls.insert(controls.end(), widgets.begin(), widgets.end()); };
        add(m_Screen->Descendants<Button>());
        add(m_Screen->Descendants<Slider>());
        add(m_Screen->Descendants<IOnScreenStick>());
        std::erase_if(controls, [](const Widget* control) { return !control->ActiveInHierarchy(); });
        return controls;
    }

    void ExpectFreeControls(const QString& picture) {
        Click("m_LockButton");  // a note and a slider come
        GameEntry::ShowMessageMgr().ShowBlackTip_L("90020");
        m_Application.Frames(0.2);
        m_Application.SavePicture(picture);
        int tips = 0;
        for (const auto* tip : UIExtension::GetUIForm(UIFormId::TipsForm)->Root()->Descendants<Label>()) {
            const QRectF strip = static_cast<const Widget*>(tip->parentItem())->ScreenRect();
            for (const Widget* control : Controls()) {
                EXPECT_FALSE(tip->ActiveInHierarchy() && strip.intersects(control->ScreenRect()))
                    << picture.toStdString() << ": " << tip->Text().toStdString() << " lies on "
                    << control->objectName().toStdString();
            }
            tips += tip->ActiveInHierarchy();
        }
        EXPECT_EQ(tips, 4);
    }
};

TEST_F(FlightTipsTest, CoverNoControl) {
    for (const QSize size : {QSize(1920, 1080), QSize(2400, 1080)}) {
        m_Application.window.resize(size);
        ExpectFreeControls(QString("Tips-Aerial-%1").arg(size.width()));
    }
}

TEST_F(FlightTipsTest, CoverNoSpecialMotion) {
    for (const char* button : {"m_OptionsButton", "m_FlipButton", "m_IntroducePanelConfirmButton"}) Click(button);
    ExpectFreeControls("Tips-Flip");
    m_Form->Close();
    Open<FlightForm>(UIFormId::FlightForm)->CalibrateCallback();
    ExpectFreeControls("Tips-Calibration");
}
