#include "base/ScreenTest.h"
#include "formation/generator/CreateDance.h"
#include "programming/page/TestEditorPage.h"

#include <numbers>

// What the generator makes of the real page's blocks.
class TeamPageTest : public ScreenTest {
protected:
    static OrderedJson Chain(const std::vector<OrderedJson>& blocks) {
        OrderedJson chain;
        for (auto block = blocks.rbegin(); block != blocks.rend(); ++block) {
            OrderedJson first = *block;
            if (!chain.is_null()) first["next"]["block"] = chain;
            chain = first;
        }
        return chain;
    }
    static OrderedJson Number(int number) {
        return {{"shadow", {{"type", "math_number"}, {"fields", {{"NUM", number}}}}}};
    }
    // Each drone rises, does one of these and lands.
    std::vector<ScratchDanceInfo> Fly(const std::vector<OrderedJson>& inTheAir) {
        OrderedJson project;
        for (const OrderedJson& block : inTheAir) {
            const OrderedJson start =
                Chain({{{"type", "Start"}}, {{"type", "Place"}}, {{"type", "TakeOff"}}, block, {{"type", "Land"}}});
            project["drones"].push_back({{"number", project["drones"].size() + 1},
                                         {"program", {{"blocks", {{"blocks", OrderedJson::array({start})}}}}}});
        }
        EXPECT_TRUE(m_Page.Open(QString::fromStdString(project.dump()), ProgrammingMode::Team));
        m_Page.Ask(FunctionReturnType::GenerateDanceStep);
        const FunctionData answer = m_Page.Hear(BasicFunctionName::GenerateDanceStep).value_or(FunctionData());
        ScratchResultStatus status;
        return CreateDanceByJson(answer.BlockJsonData, false, status);
    }

    TestEditorPage m_Page{m_Application};
};

TEST_F(TeamPageTest, EveryBlockTakesItsTime) {
    struct Case {
        OrderedJson block;
        double seconds;
    };
    const OrderedJson toTheRight = {{"x", Number(100)}};  // a metre
    const Case cases[] = {
        {{{"type", "FlyAtSpeed"}}, 2},  // a metre at half a metre a second
        {{{"type", "Turn"}}, 3},        // a quarter at 30° a second
        {{{"type", "Hover"}}, 2},
        {{{"type", "FlyToPlace"}, {"inputs", toTheRight}}, 2},
        {{{"type", "CurveToPlace"}, {"inputs", toTheRight}}, std::numbers::pi},
        {{{"type", "Circle"}}, 15.1},  // 3.77 m at 25 cm a second
        {{{"type", "Spin"}}, 12},
        {{{"type", "Bounce"}}, 24},  // three times two metres
        {{{"type", "Wait"}}, 1},
        {{{"type", "Repeat"}, {"inputs", {{"blocks", {{"block", {{"type", "Hover"}}}}}}}}, 8},
    };
    std::vector<OrderedJson> blocks;
    for (const Case& each : cases) blocks.push_back(each.block);
    const std::vector<ScratchDanceInfo> drones = Fly(blocks);
    ASSERT_EQ(drones.size(), std::size(cases));
    constexpr double UpAndDown = 7.5;
    for (size_t i = 0; i < drones.size(); ++i) {
        EXPECT_NEAR(drones[i].Frames().size() / 30., UpAndDown + cases[i].seconds, 0.1) << cases[i].block;
    }
}

TEST_F(TeamPageTest, DronesShineAndKnowTheirWay) {
    const OrderedJson light = {{"type", "WithLight"}, {"fields", {{"colour", "Orange"}, {"effect", "LightOn"}}}};
    const auto drones = Fly({{{"type", "FlyAtSpeed"},
                              {"fields", {{"direction", "Left"}}},
                              {"inputs", {{"With", {{"block", light}}}, {"distance", Number(50)}}}},
                             {{"type", "Turn"}, {"fields", {{"clockWise", "Left"}}}}});
    ASSERT_EQ(drones.size(), 2u);
    const DanceFrame& flown = drones[0].Frames()[180 + 29];
    EXPECT_NEAR(flown.x, -0.5, 0.01);
    EXPECT_EQ(std::tuple(flown.r, flown.g, flown.b), std::tuple(255, 120, 0));
    EXPECT_NEAR(drones[1].Frames()[180 + 89].yaw, -std::numbers::pi / 2, 0.01);
}
