#include "engine/scene/WorldMirror.h"

#include "engine/data/Log.h"
#include "engine/scene/Camera.h"
#include "engine/scene/Look.h"
#include "engine/scene/World.h"

#include <QQmlComponent>
#include <QQmlEngine>
#include <QQuick3DObject>

// Our worlds are left-handed, Quick 3D is right-handed. Only this function knows both.
static void SetPose(QObject& visual, const Pose& pose) {
    const QVector3D& p = pose.position;
    const QQuaternion& r = pose.rotation;
    visual.setProperty("position", QVector3D(p.x(), p.y(), -p.z()));
    visual.setProperty("rotation", QQuaternion(r.scalar(), -r.x(), -r.y(), r.z()));
    visual.setProperty("scale", pose.scale);
}

WorldMirror::WorldMirror(World& world, QQuickItem& view, const QUrl& looksFolder)
    : m_World(world), m_View(&view), m_UsualEnvironment(view.property("environment")), m_LooksFolder(looksFolder) {}

WorldMirror::~WorldMirror() = default;

void WorldMirror::SetCamera(Camera& camera) { m_Camera = camera; }

void WorldMirror::Update() {
    Camera* camera = m_Camera ? m_Camera.Get() : m_World.MainCamera();
    if (!m_View || !camera) return;
    ShowCamera(*camera);

    std::erase_if(m_Visuals, [](const auto& entry) { return !entry.second.look; });
    for (Look* look : m_World.Looks()) {
        const Node& node = look->GetNode();
        const bool visible = node.ActiveInHierarchy() && camera->Layers().Has(node.Layer());
        auto visual = m_Visuals.find(look);
        if (visual == m_Visuals.end()) {
            if (!visible) continue;
            visual = m_Visuals.try_emplace(look).first;
            visual->second.look = look;
            visual->second.object = Create(look->File());
        }
        ShowLook(*look, visible, visual->second);
    }
}

void WorldMirror::Rest() {
    for (auto& [look, visual] : m_Visuals) {
        if (visual.object && std::exchange(visual.visible, false)) visual.object->setProperty("visible", false);
    }
}

void WorldMirror::ShowCamera(Camera& camera) {
    camera.SetScreenSize(m_View->mapRectToScene(m_View->boundingRect()).size());
    SetPose(*m_View->property("eye").value<QObject*>(), camera.GetNode().WorldPose());
    m_View->setProperty("fieldOfView", camera.FieldOfView());
    m_View->setProperty("nearPlane", camera.NearPlane());
    m_View->setProperty("farPlane", camera.FarPlane());
    m_View->setProperty("orthographic", camera.Orthographic());
    m_View->setProperty("orthographicSize", Camera::OrthographicSize);
    m_View->setProperty("showsSky", camera.ShowsSky());
    m_View->setProperty("background", camera.Background());
}

void WorldMirror::ShowLook(const Look& look, bool visible, Visual& visual) {
    if (!visual.object) return;
    if (visible != visual.visible) {
        visual.visible = visible;
        visual.object->setProperty("visible", visible);
    }
    if (!visible) return;

    const Node& node = look.GetNode();
    const Pose& pose = node.WorldPose();
    if (visual.poseRevision != node.PoseRevision()) {
        visual.poseRevision = node.PoseRevision();
        SetPose(*visual.object, pose);
    }
    if (visual.revision != look.Revision()) {
        const bool isNew = visual.revision == 0;
        visual.revision = look.Revision();
        const QVariantMap properties = look.Properties();
        for (auto property = properties.begin(); property != properties.end(); ++property) {
            const bool known = visual.object->setProperty(property.key().toUtf8(), property.value());
            if (!known && isNew) Log::Warning("Look \"" + look.File() + "\" has no " + property.key() + ".");
        }
    }
}

// A view must not keep the environment of a look that is gone.
void WorldMirror::UseEnvironmentOf(QObject& look) {
    const auto* environment = look.property("environment").value<QObject*>();
    m_View->setProperty("environment", look.property("environment"));
    QObject::connect(&look, &QObject::destroyed, m_View,
                     [view = m_View.data(), environment, usual = m_UsualEnvironment] {
                         if (view->property("environment").value<QObject*>() == environment) {
                             view->setProperty("environment", usual);
                         }
                     });
}

QObject* WorldMirror::Create(const QString& file) {
    auto& component = m_Files[file];
    const bool isFirst = !component;
    if (isFirst) {
        component = std::make_unique<QQmlComponent>(qmlEngine(m_View), m_LooksFolder.resolved(file + ".qml"));
    }
    QObject* object = component->isReady() ? component->create(qmlContext(m_View)) : nullptr;
    if (!object) {
        if (isFirst) Log::Error("Look \"" + file + "\": " + component->errorString());
        return nullptr;
    }
    object->setParent(m_View);  // a view that closes first takes it along
    if (auto* look = qobject_cast<QQuick3DObject*>(object)) {
        look->setParentItem(m_View->property("looks").value<QQuick3DObject*>());
    }
    if (object->property("environment").value<QObject*>()) UseEnvironmentOf(*object);
    return object;
}
