#include "piloting/PilotTest.h"

// The sticks under thumbs, mouse and keys, on the real screen of free flight.

class Sticks : public PilotTest {};

TEST_F(Sticks, StartFromRestWhereverTheFingerLands) {
    const QPoint landing = Centre(*m_Left) + QPoint(60, -40);
    Press(landing);
    m_Application.Frame();
    EXPECT_EQ(m_LeftValue, QPointF());
    struct Case {
        QPoint movement;
        QPointF value;
    };
    const Case cases[] = {{{7, 0}, {0, 0}},      // too short
                          {{50, 0}, {0.5, 0}},   //
                          {{0, -50}, {0, 0.5}},  // up
                          {{100, 0}, {1, 0}},    //
                          {{0, 250}, {0, -1}},   // far beyond the rim, and still held
                          {{600, -800}, {0.6, 0.8}}};
    for (const auto& [movement, value] : cases) {
        MoveTo(landing + movement);
        EXPECT_NEAR(m_LeftValue.x(), value.x(), 1e-9) << movement.x() << ", " << movement.y();
        EXPECT_NEAR(m_LeftValue.y(), value.y(), 1e-9) << movement.x() << ", " << movement.y();
    }
    Release(landing + QPoint(600, -800));
    EXPECT_EQ(m_LeftValue, QPointF());
}

TEST_F(Sticks, FollowTheFirstOfTwoFingersOnly) {
    const QPoint centre = Centre(*m_Left);
    Touch().press(1, centre).commit();
    Touch().move(1, centre + QPoint(50, 0)).press(2, centre + QPoint(0, 90)).commit();
    Touch().stationary(1).move(2, centre + QPoint(0, -90)).commit();
    EXPECT_EQ(m_LeftValue, QPointF(0.5, 0));
    Touch().stationary(1).release(2, centre).commit();
    EXPECT_EQ(m_LeftValue, QPointF(0.5, 0));
    Touch().release(1, centre).commit();
    EXPECT_EQ(m_LeftValue, QPointF());
}

TEST_F(Sticks, StayCentredWhenTheWindowChangesItsSize) {
    const auto* thumb = m_Right->property("thumb").value<Widget*>();
    for (const QSize size : {QSize(1280, 960), QSize(2400, 1080), QSize(1280, 720)}) {
        m_Application.window.resize(size);
        m_Application.Frame();
        EXPECT_EQ(Centre(*thumb), Centre(*m_Right));
        const QPoint centre = Centre(*m_Right);
        const qreal scale = m_Form->GetCanvas()->scale();
        Press(centre);
        MoveTo(centre + QPoint(0, -qRound(50 * scale)));
        EXPECT_NEAR(m_RightValue.y(), 0.5, 0.02) << size.width();
        Release(centre);
        EXPECT_EQ(Centre(*thumb), Centre(*m_Right));
    }
}

TEST_F(Sticks, FollowTheKeysOfAComputer) {
    PressKey(Qt::Key_W);
    PressKey(Qt::Key_D);
    EXPECT_EQ(m_LeftValue, QPointF(1, 1));
    ReleaseKey(Qt::Key_W);
    PressKey(Qt::Key_S);
    EXPECT_EQ(m_LeftValue, QPointF(1, -1));
    ReleaseKey(Qt::Key_S);
    ReleaseKey(Qt::Key_D);
    EXPECT_EQ(m_LeftValue, QPointF());

    PressKey(Qt::Key_I);  // the mouse has the right stick
    EXPECT_EQ(m_RightValue, QPointF());
    ReleaseKey(Qt::Key_I);
    GameEntry::Setting().SetBool("ControlDevice", false);
    m_Form->OnReveal();
    PressKey(Qt::Key_I);
    PressKey(Qt::Key_J);
    EXPECT_EQ(m_RightValue, QPointF(-1, 1));
}

// On a phone the sticks come to the thumbs.

class DynamicSticksTest : public PilotTest {
protected:
    DynamicSticksTest() : PilotTest(DeviceKind::Android) {}
    void Press(int finger, QPoint point) {
        Touch().press(finger, point).commit();
        m_Application.Frame();
    }
    void Move(int finger, QPoint point) {
        Touch().move(finger, point).commit();
        m_Application.Frame();
    }
    void Lift(int finger, QPoint point) {
        Touch().release(finger, point).commit();
        m_Application.Frame();
    }
};

TEST_F(DynamicSticksTest, ComeToTheThumbAndStartFromRest) {
    const QPoint rest = Centre(*m_Left), landing(500, 620);
    Press(1, landing);
    EXPECT_EQ(Centre(*m_Left), landing);
    EXPECT_EQ(m_LeftValue, QPointF());
    Move(1, landing + QPoint(15, 0));
    EXPECT_EQ(m_LeftValue, QPointF());
    Move(1, landing + QPoint(21, 0));
    EXPECT_NEAR(m_LeftValue.x(), 0.09, 1e-9);
    Move(1, landing + QPoint(0, -500));
    EXPECT_EQ(m_LeftValue, QPointF(0, 1));
    Lift(1, landing);
    EXPECT_EQ(m_LeftValue, QPointF());
    EXPECT_EQ(Centre(*m_Left), rest);
}

TEST_F(DynamicSticksTest, BelongToTheFirstFingerInTheirHalf) {
    const QPoint left(500, 620), right(1400, 620);
    Press(1, left);
    Touch().stationary(1).press(2, left + QPoint(100, -100)).commit();
    m_Application.Frame();
    EXPECT_EQ(Centre(*m_Left), left);
    Touch().stationary(1).stationary(2).press(3, right).commit();
    m_Application.Frame();
    EXPECT_EQ(Centre(*m_Right), right);
    Touch().stationary(1).move(2, left).move(3, right + QPoint(200, 0)).commit();
    m_Application.Frame();
    EXPECT_EQ(m_LeftValue, QPointF());
    EXPECT_EQ(m_RightValue, QPointF(1, 0));
}

TEST_F(DynamicSticksTest, StayWithinReachAndOffTheButtons) {
    const QPoint rest = Centre(*m_Left);
    Press(1, Centre(*Find("m_OpenOrCloseVideoButton")));
    EXPECT_EQ(Centre(*m_Left), rest);
    Lift(1, Centre(*Find("m_OpenOrCloseVideoButton")));

    Press(1, {900, 500});  // too close to the middle
    EXPECT_EQ(Centre(*m_Left), QPoint(960 - 227, 500));
    Move(1, {905, 500});
    EXPECT_EQ(m_LeftValue, QPointF());
    Move(1, {1100, 500});
    EXPECT_EQ(m_LeftValue, QPointF(1, 0));
}

// The user frames a target then.
TEST_F(DynamicSticksTest, SteerNothingWhileTheyAreHidden) {
    const QPoint landing(500, 620), above(500, 400);
    Press(1, landing);
    Move(1, above);
    EXPECT_EQ(m_LeftValue, QPointF(0, 1));
    Find("m_StickPanelRectTransform")->SetActive(false);
    m_Application.Frame();
    EXPECT_EQ(m_LeftValue, QPointF());
    Lift(1, above);
    Press(1, landing);
    Move(1, above);
    EXPECT_EQ(m_LeftValue, QPointF());
}
