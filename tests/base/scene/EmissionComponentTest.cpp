/*
 * Checks how an EmissionComponent colors the lamps below its node, fades them and shows a warning
 * sphere. The fixture gives an emission color to two lamps on child nodes but not to the body, and
 * hides the sphere. Tests command the component, let time pass with Run where a fade is involved,
 * and read the colors that the materials show.
 */
#include "base/scene/EmissionComponent.h"

#include "engine/frame/TestFrames.h"
#include "engine/scene/Look.h"
#include "engine/scene/World.h"

// A drone with two lamps and a body that can't shine.
class EmissionComponentTest : public TestFrames {
protected:
    EmissionComponentTest() {
        // The component was already added when the members were initialized, so it can't rely on
        // finding these colors at its creation.
        for (Look* lamp : {&m_Front, &m_Back}) lamp->GetMaterial().AddColor("_EmissionColor", Qt::black);
        m_Body.GetMaterial().AddColor("_BaseColor", Qt::white);
        m_Sphere.GetMaterial().AddColor("FogColor", Qt::transparent);
        m_Sphere.GetNode().SetActive(false);
    }
    static QColor Shown(Look& look, const QString& name = "_EmissionColor") {
        // QColor compares the color model too, so toRgb is needed for an equal color to count as
        // equal.
        return look.GetMaterial().ShownColors().at(name).toRgb();
    }
    static void ExpectShines(Look& look, const QColor& color) {
        const QColor shown = Shown(look);
        // The tolerance allows for rounding and for frames that don't end exactly at the requested
        // time.
        EXPECT_NEAR(shown.redF(), color.redF(), 0.01) << shown.name().toStdString();
        EXPECT_NEAR(shown.greenF(), color.greenF(), 0.01) << shown.name().toStdString();
        EXPECT_NEAR(shown.blueF(), color.blueF(), 0.01) << shown.name().toStdString();
    }

    World m_World;
    Node& m_Drone = m_World.Root().AddChild("Drone");
    Look& m_Body = m_Drone.Add<Look>("Body");
    Look& m_Front = m_Drone.AddChild("Front").Add<Look>("Lamp");
    Look& m_Back = m_Drone.AddChild("Back").Add<Look>("Lamp");
    Look& m_Sphere = m_Drone.AddChild("WarningSphere").Add<Look>("Sphere");
    EmissionComponent& m_Emission = m_Drone.Add<EmissionComponent>();
};

TEST_F(EmissionComponentTest, ShinesInTheColorThatItIsGiven) {
    const QColor orange(255, 128, 0);
    m_Emission.ShowOrHideEmission(true, orange);
    ExpectShines(m_Front, orange);
    ExpectShines(m_Back, orange);
    EXPECT_FALSE(m_Body.GetMaterial().Shines());
    m_Emission.ShowOrHideEmission(false, orange);
    ExpectShines(m_Front, Qt::black);
}

TEST_F(EmissionComponentTest, FadesPausesAndStops) {
    int completed = 0;
    m_Emission.EmissionTween(Qt::red, 1).OnComplete([&] { ++completed; });
    // Half of the second gives half of the red.
    Run(0.5);
    ExpectShines(m_Front, QColor::fromRgbF(0.5f, 0, 0));
    // With false, the call switches between pause and play. The color stands still for a second,
    // then the second call lets the remaining half run, which 0.6 seconds cover.
    m_Emission.TogglePauseOrKillEmissionTween(false);
    Run(1);
    ExpectShines(m_Back, QColor::fromRgbF(0.5f, 0, 0));
    m_Emission.TogglePauseOrKillEmissionTween(false);
    Run(0.6);
    ExpectShines(m_Back, Qt::red);
    EXPECT_EQ(completed, 1);

    m_Emission.EmissionTween(Qt::blue, 1).OnComplete([&] { ++completed; });
    Run(0.5);
    // With true, the tween is ended for good: the lamps go dark, and OnComplete isn't called, so
    // the count stays at 1.
    m_Emission.TogglePauseOrKillEmissionTween(true);
    Run(1);
    ExpectShines(m_Front, Qt::black);
    EXPECT_EQ(completed, 1);

    World empty;
    // With no look to fade, the result is still a tween that can be asked, but an inactive one.
    EXPECT_FALSE(empty.Root().Add<EmissionComponent>().EmissionTween(Qt::red, 1).IsActive());
}

TEST_F(EmissionComponentTest, WarnsWithARedSphere) {
    m_Emission.ShowOrHideSphere(true);
    EXPECT_TRUE(m_Sphere.GetNode().Active());
    // The sphere began transparent, so the red comes from the component.
    EXPECT_EQ(Shown(m_Sphere, "FogColor"), QColor(Qt::red));
    m_Emission.ShowOrHideSphere(false);
    EXPECT_FALSE(m_Sphere.GetNode().Active());
}
