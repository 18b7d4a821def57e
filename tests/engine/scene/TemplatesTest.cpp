#include "engine/data/Log.h"
#include "engine/scene/Animator.h"
#include "engine/scene/Behaviour.h"
#include "engine/scene/Camera.h"
#include "engine/scene/Collider.h"
#include "engine/scene/Look.h"
#include "engine/scene/Templates.h"
#include "engine/scene/TemplateValues.h"
#include "engine/scene/Timeline.h"
#include "engine/scene/World.h"

#include <gtest/gtest.h>

namespace {
struct Door : Behaviour {
    void Read(const OrderedJson& values) override { ReadValues(values, {{"group", &m_Group}, {"open", &m_Open}}); }
    int m_Group = 0;
    bool m_Open = false;
};

class TemplatesTest : public testing::Test {
protected:
    TemplatesTest() { m_Templates.Register<Door>("Door"); }

    std::map<QString, QByteArray> m_Files;
    Templates m_Templates{[this](const QString& asset) -> std::optional<QByteArray> {
        const auto file = m_Files.find(asset);
        return file != m_Files.end() ? std::optional(file->second) : std::nullopt;
    }};
    World m_World;
};
}  // namespace

TEST_F(TemplatesTest, BuildNodesWithTheirComponentsAndChildren) {
    m_Files["Door.json"] = R"({
        "name": "StoneDoor", "tag": "Door", "layer": "Ground", "active": false,
        "position": [1, 2, 3], "rotation": [0, 90, 0], "scale": [2, 2, 2],
        "Look": { "file": "StoneDoor", "values": { "label": "7", "fill": 0.5 },
                  "colors": { "_TintColor": "#ff8000", "_EmissionColor": [0, 11.5, 512, 1] } },
        "Collider": { "box": [1, 2, 0.1], "center": [0, 1, 0], "trigger": true },
        "Door": { "group": 4 },
        "children": [
            { "name": "Handle", "Look": "Handle", "Collider": { "sphere": 0.1, "enabled": false } },
            { "name": "Eye", "Camera": { "fieldOfView": 30 },
              "Timeline": { "tracks": [{ "position": [[0, 0, 0, 0], [2, 0, 1, 0]], "ease": "OutQuad" }] },
              "Animator": { "layers": [{ "weight": 0.5, "states": {
                  "Idle": { "clip": { "loops": true, "tracks": [{ "rotation": [[0, 0, 0, 0], [4, 0, 90, 0]] }] } },
                  "Spin": { "clip": {} } } }] } }
        ]
    })";
    Node* door = m_Templates.Instantiate("Door.json", m_World.Root());
    ASSERT_TRUE(door);
    EXPECT_EQ(m_World.Root().Find("StoneDoor"), door);
    EXPECT_EQ(door->Tag(), "Door");
    EXPECT_EQ(door->Layer(), LayerId("Ground"));
    EXPECT_FALSE(door->Active());
    EXPECT_EQ(door->Position(), QVector3D(1, 2, 3));
    EXPECT_EQ(door->LocalScale(), QVector3D(2, 2, 2));
    EXPECT_NEAR(door->Forward().x(), 1, 1e-6);
    EXPECT_EQ(door->Get<Door>()->m_Group, 4);

    Look& look = *door->Get<Look>();
    EXPECT_EQ(look.File(), "StoneDoor");
    EXPECT_EQ(look.Value("label"), "7");
    EXPECT_EQ(look.GetMaterial().Color("_TintColor"), QColor("#ff8000"));
    EXPECT_FLOAT_EQ(look.GetMaterial().Color("_EmissionColor").blueF(), 512);
    EXPECT_EQ(door->Find("Handle")->Get<Look>()->File(), "Handle");

    door->SetActive(true);
    const auto hit = m_World.CastRay({{0, 4, 3}, {1, 0, 0}}, 5);
    ASSERT_TRUE(hit);
    EXPECT_EQ(hit->node, door);
    EXPECT_NEAR(hit->distance, 0.9f, 1e-5f);
    EXPECT_TRUE(hit->collider->Trigger());
    EXPECT_FALSE(door->Find("Handle")->Get<Collider>()->Enabled());

    Node& eye = *door->Find("Eye");
    EXPECT_EQ(eye.Get<Camera>()->FieldOfView(), 30);
    EXPECT_EQ(eye.Get<Animator>()->CurrentState().name, "Idle");
    EXPECT_EQ(eye.Get<Animator>()->CurrentState().length, 4);
    eye.Get<Timeline>()->Play();
    m_World.Update(1);
    EXPECT_FLOAT_EQ(eye.LocalPosition().y(), 0.75f);
}

TEST_F(TemplatesTest, BuildOnOtherTemplates) {
    m_Files["Door.json"] = R"({ "name": "Door", "Door": { "group": 1, "open": true }, "Collider": { "sphere": 1 } })";
    m_Files["Map.json"] = R"({ "name": "Map", "children": [
        { "template": "Door.json", "name": "First", "position": [1, 0, 0] },
        { "template": "Door.json", "name": "Second", "Door": { "group": 2 }, "Collider": null }
    ] })";
    Node* map = m_Templates.Instantiate("Map.json", m_World.Root());
    ASSERT_TRUE(map);
    EXPECT_EQ(map->Find("First")->Position(), QVector3D(1, 0, 0));
    EXPECT_EQ(map->Find("First")->Get<Door>()->m_Group, 1);
    EXPECT_TRUE(map->Find("First")->Get<Collider>());
    EXPECT_EQ(map->Find("Second")->Get<Door>()->m_Group, 2);
    EXPECT_TRUE(map->Find("Second")->Get<Door>()->m_Open);
    EXPECT_FALSE(map->Find("Second")->Get<Collider>());
}

TEST_F(TemplatesTest, NameTheirFaultsAndLeaveNothingBehind) {
    const std::map<QByteArray, QString> faults{
        {R"({ "name": "Door", )", "parse error"},
        {R"([])", "expected"},
        {R"({ "colour": "red" })", "\"colour\" is unknown"},
        {R"({ "position": [1, 2] })", "out of range"},
        {R"({ "children": [{ "Door": { "grup": 1 } }] })", "\"grup\" is unknown"},
        {R"({ "Door": { "group": "one" } })", "type must be number"},
        {R"({ "Animator": { "layers": [{}] } })", "without states"},
        {R"({ "template": "Nowhere.json" })", "\"Nowhere.json\" is missing"},
        {R"({ "children": [{ "template": "Faulty.json" }] })", "contains itself"},
    };
    for (const auto& [text, message] : faults) {
        LogCapture log;
        m_Files["Faulty.json"] = text;
        Templates templates([&](const QString& asset) {
            return m_Files.contains(asset) ? std::optional(m_Files[asset]) : std::nullopt;
        });
        templates.Register<Door>("Door");
        EXPECT_FALSE(templates.Instantiate("Faulty.json", m_World.Root())) << text.data();
        EXPECT_TRUE(log.Contains(LogLevel::Error, message)) << text.data();
        EXPECT_TRUE(m_World.Root().Children().empty()) << text.data();
    }
}
