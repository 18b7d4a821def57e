#pragma once
#include "engine/frame/FrameLoop.h"

#include <memory>
#include <QQmlEngine>
#include <QQuickWindow>

class BuiltinDataComponent;
class CameraManager;
class ChapterInfoComponent;
class DataTables;
class Downloads;
class DroneManager;
class EntityManager;
class EventPool;
class ExternalDataComponent;
class FormManager;
class HttpComponent;
class Input;
class Localization;
class NetworkThread;
class PlayModes;
class SceneManager;
class Settings;
class ShowMessageMgr;
class SoundManager;
class StateMachine;
class StationModule;
class UGuiFormHelper;
class WebRequests;

// The one place that holds what the whole application shares: the engine's managers and the application's own
// components. It fills a window with them; everything else reaches them through the static operations.
class GameEntry {
public:
    // Drones announce themselves at `dronePort`.
    GameEntry(QQuickWindow& window, const QString& dataFolder, Clock& clock = Clock::System(),
              quint16 dronePort = 8668);
    ~GameEntry();
    GameEntry(const GameEntry&) = delete;

    void Start();  // the agreement at the first run, then the first application state

    static void ConfirmQuitDialog();  // from now on the user is asked before the application quits

    static FrameLoop& Base();
    static DataTables& DataTable();
    static EntityManager& Entity();
    static EventPool& Event();
    static ::Localization& Localization();
    static StateMachine& Procedure();
    static SceneManager& Scene();
    static Settings& Setting();
    static WebRequests& WebRequest();
    static Downloads& Download();
    static NetworkThread& Network();
    static SoundManager& Sound();
    static FormManager& UI();
    static ::Input& Input();
    static QQuickWindow& Window();
    static QQmlEngine& Qml();
    static UGuiFormHelper& FormHelper();
    static ::PlayModes& PlayModes();
    static QString DataFolder();  // persistent, of this installation

    static BuiltinDataComponent& BuiltinData();
    static ExternalDataComponent& ExternalData();
    static ChapterInfoComponent& ChapterInfo();
    static ::CameraManager& CameraManager();
    static HttpComponent& Http();
    static DroneManager& DroneMgr();
    static ::StationModule& StationModule();
    static ::ShowMessageMgr& ShowMessageMgr();

private:
    void AddFrameWork();
    struct Parts;
    std::unique_ptr<Parts> m_Parts;
    static inline Parts* s_Parts = nullptr;  // of the one instance, also while they go
};
