#include "base/assets/AssetUtility.h"
#include "base/GameEntry.h"
#include "base/scene/CameraManager.h"
#include "engine/data/Settings.h"
#include "engine/frame/FrameLoop.h"
#include "engine/scene/Camera.h"
#include "engine/scene/SceneManager.h"
#include "shell/Application.h"

#include <QDir>
#include <QGuiApplication>
#include <QTemporaryDir>
#include <QTimer>

// Takes the pictures of the levels' help pages: each shows a few tiles that are put together like a map.
//
//     make_level_pictures FOLDER                    every FOLDER/*.json becomes a JPG beside it
//     make_level_pictures MAP PICTURE [WIDTH HEIGHT]    one picture, of any map
//
// It needs a display that can draw worlds; xvfb-run has one.

static void Wait(int milliseconds) {
    QEventLoop loop;
    QTimer frames;
    frames.callOnTimeout([] { GameEntry::Base().Step(); });
    frames.start(16);
    QTimer::singleShot(milliseconds, &loop, &QEventLoop::quit);
    loop.exec();
}

// As the level's own camera sees it at first, but with the middle of the map in the middle of the picture. A map may
// say how near.
static void Look(Node& map) {
    Camera& camera = GameEntry::CameraManager().InitMainCamera(true, false, false);
    camera.SetFieldOfView(30);
    const Node* eye = map.Find("Eye");
    const float distance = eye ? eye->LocalPosition().length() : 8;
    const Node* centre = map.Find("Center");
    const QQuaternion ahead = QQuaternion::fromEulerAngles(30, 45, 0);
    const QVector3D middle = centre ? centre->Position() : QVector3D();
    camera.GetNode().Place(middle - ahead.rotatedVector({0, 0, distance}), ahead);
}

static void Take(QQuickWindow& window, const QString& mapFile, const QString& picture) {
    Node* map = GameEntry::Scene().GetTemplates().Instantiate(mapFile, GameEntry::Scene().GetWorld().Root());
    if (!map) qFatal("%s can't be shown", qUtf8Printable(mapFile));
    for (Node* mark : map->Children()) {
        if (Node* sign = mark->Find("Mark")) sign->SetActive(false);
    }
    Look(*map);
    Wait(5000);  // until all has come up, however slowly it is drawn
    if (!window.grabWindow().save(picture, nullptr, 92)) qFatal("%s can't be written", qUtf8Printable(picture));
    map->Destroy();
}

int main(int argc, char** argv) {
    QGuiApplication application(argc, argv);
    const QStringList arguments = application.arguments().mid(1);
    if (arguments.isEmpty()) qFatal("make_level_pictures FOLDER, or MAP PICTURE [WIDTH HEIGHT]");

    const QTemporaryDir data;
    QQuickWindow window;
    window.resize(arguments.value(2, "800").toInt(), arguments.value(3, "450").toInt());
    const Application entry(window, data.path());
    GameEntry::Setting().SetInt("QualitySetting", 2);
    window.show();
    GameEntry::Scene().LoadScene(AssetUtility::GetSceneAsset("Level"), [](const QString&) {});
    if (arguments.size() > 1) {
        Take(window, arguments[0], arguments[1]);
        return 0;
    }
    const QDir folder(arguments[0]);
    for (const QFileInfo& map : folder.entryInfoList({"*.json"})) {
        Take(window, "Assets/GameMain/Level/LevelSprites/" + map.fileName(), folder.filePath(map.baseName() + ".JPG"));
    }
}
