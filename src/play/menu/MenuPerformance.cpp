#include "play/menu/MenuPerformance.h"

#include "base/entity/DevicePerformanceUtility.h"
#include "base/entity/Layers.h"
#include "base/GameEntry.h"
#include "base/timing/TweenUtility.h"
#include "engine/scene/Animator.h"
#include "engine/scene/Camera.h"
#include "engine/scene/Look.h"
#include "engine/scene/NodeTween.h"
#include "engine/scene/TemplateValues.h"
#include "engine/scene/Timeline.h"
#include "engine/scene/World.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Input.h"
#include "engine/ui/Widget.h"
#include "play/menu/MenuCamera.h"

#include <cmath>

static constexpr float PostExposureAtRest = 0.8f;
static constexpr float PostExposureOutside = 10;
static const QVector3D DroneAtRest(0, 0.203f, 1.45f);
static const QVector3D LabTablePosition(1.25f, 0.95f, -0.35f);
static const QVector3D LabTableRotation(0, -90, 0);

// By its angles, so that what flies upright stays upright on the way.
static Tween TurnTo(Node& node, const QVector3D& eulerAngles, float duration) {
    const QVector3D start = node.Rotation().toEulerAngles();
    QVector3D way = eulerAngles - start;
    for (int axis = 0; axis < 3; ++axis) way[axis] = std::remainder(way[axis], 360.f);
    return Tween::Value(0.f, 1.f, duration, [&node, start, way](float part) {
        node.SetRotation(QQuaternion::fromEulerAngles(start + way * part));
    });
}

// Covers the whole window and keeps fingers from the screens below.
static std::unique_ptr<Canvas> NewFadeCanvas() {
    auto canvas = std::make_unique<Canvas>(GameEntry::Window().contentItem());
    canvas->SetSortingOrder(90000);
    auto* cover = new Widget(canvas.get());
    cover->Stretch();
    cover->SetTakesTouches(true);
    return canvas;
}

MenuPerformance::MenuPerformance() = default;
MenuPerformance::~MenuPerformance() = default;

void MenuPerformance::Read(const OrderedJson& values) {
    ReadValues(values, {{"droneChildDefaultPosition", &m_DroneChildDefaultPosition},
                        {"droneChildDefaultRotation", &m_DroneChildDefaultRotation}});
}

void MenuPerformance::InitMenuPerformance() {
    const Node& scene = GetNode();
    m_MenuCamera = scene.GetInChildren<MenuCamera>();
    m_MenuCamera->EnsureStarted();
    m_Drone = scene.Find("Drone");
    m_DroneChildAnimator = m_Drone->GetInChildren<Animator>();
    if (const Node* door = scene.Find("Door")) {
        m_Director = door->Get<Timeline>();
        m_DoorHandleMaterial = &door->Find("Handle")->Get<Look>()->GetMaterial();
    }
    if (const Node* volume = scene.Find("Volume")) {
        m_Volume = volume->Get<Look>();
        const bool isFast = DevicePerformanceUtility::GetDevicePerformanceLevel() == DevicePerformanceLevel::High;
        m_Volume->SetValue("bloom", isFast);
        m_Volume->SetValue("toneMapping", isFast);
    }
    SetPostExposure(PostExposureAtRest);
}

void MenuPerformance::KillSequence() {
    EnsureStarted();
    m_Sequence.Kill();
    m_FadeCanvas.reset();
}

void MenuPerformance::StartSequence() {
    KillSequence();
    m_Sequence = Sequence::Create();
    m_Sequence.SetTarget(this, Life());
}

void MenuPerformance::LightHandle(bool on) {
    if (m_DoorHandleMaterial) m_DoorHandleMaterial->SetShines(on);
}

void MenuPerformance::SetPostExposure(float stops) {
    if (m_Volume) m_Volume->SetValue("postExposure", stops);
}

void MenuPerformance::OpenTheDoor(std::function<void()> callback) {
    static constexpr float BeforeTheDoor = 1, ThroughTheDoor = 2;  // seconds
    static constexpr float BrighteningStart = 1.5f, BrighteningDuration = 0.8f;
    StartSequence();
    m_DroneChildAnimator->SetLayerWeight(1, 0);
    m_MenuCamera->DefaultView(false);
    m_FadeCanvas = NewFadeCanvas();
    LightHandle(true);
    if (m_Director) m_Director->Play();

    // The child follows the drone, which therefore turns first.
    Node& camera = m_MenuCamera->GetNode();
    m_Sequence.Insert(0, TurnTo(*m_Drone, {0, 180, 0}, BeforeTheDoor));
    m_Sequence.Insert(0, TurnTo(m_DroneChildAnimator->GetNode(), {15, 180, 0}, BeforeTheDoor));
    m_Sequence.Insert(0, NodeTween::MoveTo(*m_Drone, {0, 0.67f, 1.45f}, BeforeTheDoor));
    m_Sequence.Insert(0, NodeTween::MoveTo(camera, {0, 0.647f, 1.96f}, BeforeTheDoor));
    m_Sequence.Insert(BeforeTheDoor,
                      NodeTween::MoveTo(*m_Drone, {-0.16f, 0.67f, -6.55f}, ThroughTheDoor).SetEase(Ease::InExpo));
    m_Sequence.Insert(BeforeTheDoor,
                      NodeTween::MoveTo(camera, {-0.16f, 0.647f, -6.04f}, ThroughTheDoor).SetEase(Ease::InExpo));
    const auto brighten = [this](float stops) { SetPostExposure(stops); };
    const auto finish = [this, callback = std::move(callback)] {
        if (callback) callback();
        m_FadeCanvas.reset();
    };
    m_Sequence.Insert(BrighteningStart, TweenUtility::SingleTweenTo(PostExposureAtRest, PostExposureOutside,
                                                                    BrighteningDuration, brighten, finish));
}

void MenuPerformance::TurnToLabTable(bool turnToLabTable, std::function<void()> callback) {
    static constexpr float Duration = 1, CallbackTime = 0.8f;  // seconds
    StartSequence();
    if (turnToLabTable) m_MenuCamera->DefaultView(false);
    const QVector3D position = turnToLabTable ? LabTablePosition : QVector3D(0, 0.18f, 1.89f);
    const QVector3D rotation = turnToLabTable ? LabTableRotation : QVector3D(-13.23f, 180, 0);
    Node& camera = m_MenuCamera->GetNode();
    m_Sequence.Insert(0, NodeTween::MoveTo(camera, position, Duration).SetEase(Ease::OutQuart));
    m_Sequence.Insert(0, TurnTo(camera, rotation, Duration).SetEase(Ease::OutQuart));
    m_Sequence.Insert(0, TweenUtility::SingleTweenTo(CallbackTime, std::move(callback)));
    if (!turnToLabTable) m_Sequence.OnComplete([this] { m_MenuCamera->DefaultView(true); });
}

void MenuPerformance::LabFormDefaultView() {
    KillSequence();
    m_MenuCamera->DefaultView(false);
    m_MenuCamera->GetNode().Place(LabTablePosition, QQuaternion::fromEulerAngles(LabTableRotation));
}

void MenuPerformance::ResetMenuPerformance() {
    KillSequence();
    m_Drone->Place(DroneAtRest, {});
    m_DroneChildAnimator->GetNode().Place(m_DroneChildDefaultPosition,
                                          QQuaternion::fromEulerAngles(m_DroneChildDefaultRotation));
    m_DroneChildAnimator->SetLayerWeight(1, 1);
    m_MenuCamera->DefaultView(true);
    if (m_Director) m_Director->Stop();
    LightHandle(false);
    SetPostExposure(PostExposureAtRest);
}

bool MenuPerformance::HitDrone() const {
    const auto& touches = Input::Current().Touches();
    if (touches.empty() || touches.front().phase != TouchPhase::Began) return false;
    const Ray ray = m_MenuCamera->MainCamera().ScreenPointToRay(touches.front().position);
    const auto hit = GetNode().GetWorld().CastRay(ray, 200, {.layers = LayerMask::AllBut({Layers::UI()})});
    return hit && hit->node == m_Drone;
}
