#pragma once
#include "engine/scene/Ref.h"

#include <map>
#include <memory>
#include <QPointer>
#include <QQuickItem>
#include <QUrl>
#include <unordered_map>

class Camera;
class Look;
class World;
class QQmlComponent;

// Shows a world in a WorldView as one of its cameras sees it: creates the looks of the nodes on the camera's layers and
// gives them, once a frame, their pose and changed properties.
//
// A look may have a SceneEnvironment as a property `environment`; it becomes that of the view while the look exists.
class WorldMirror {
public:
    // The files of the looks lie in `looksFolder`, such as "qrc:/Ui/".
    WorldMirror(World& world, QQuickItem& view, const QUrl& looksFolder);
    ~WorldMirror();

    void SetCamera(Camera& camera);  // while none is set or it is gone, the world's main camera shows
    void Update();                   // at the end of a frame, after the world's late update
    void Rest();                     // in its place while nobody sees the view: hides all looks, so that they rest, too

private:
    struct Visual {  // the look of one node in the view
        ~Visual() { delete object; }
        Ref<Look> look;
        QPointer<QObject> object;  // none when its file is faulty
        bool visible = true;
        quint32 poseRevision = 0;
        quint32 revision = 0;
    };
    void ShowCamera(Camera& camera);
    static void ShowLook(const Look& look, bool visible, Visual& visual);
    QObject* Create(const QString& file);
    void UseEnvironmentOf(QObject& look);

    World& m_World;
    QPointer<QQuickItem> m_View;
    QVariant m_UsualEnvironment;  // of the view itself
    QUrl m_LooksFolder;
    Ref<Camera> m_Camera;
    std::map<QString, std::unique_ptr<QQmlComponent>> m_Files;
    std::unordered_map<const Look*, Visual> m_Visuals;
};
