#pragma once
#include "engine/frame/FrameLoop.h"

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
class QuitGuard;
class RoomManager;
class SceneManager;
class Settings;
class ShowMessageMgr;
class SoundManager;
class StateMachine;
class StationModule;
class UGuiFormHelper;
class WebRequests;
class WebViewHelper;

// The directory of what the whole application shares: the engine's managers and the application's own components.
// `Application` makes them and enters them here.
class GameEntry {
public:
    GameEntry() = delete;

    static QQuickWindow& Window() { return s_Parts->window; }
    static const QString& DataFolder() { return s_Parts->dataFolder; }  // persistent, of this installation
    static FrameLoop& Base() { return s_Parts->frame; }
    static EventPool& Event() { return s_Parts->event; }
    static Settings& Setting() { return s_Parts->setting; }
    static ::Localization& Localization() { return s_Parts->localization; }
    static DataTables& DataTable() { return s_Parts->dataTable; }
    static SoundManager& Sound() { return s_Parts->sound; }
    static NetworkThread& Network() { return s_Parts->network; }
    static WebRequests& WebRequest() { return s_Parts->webRequest; }
    static Downloads& Download() { return s_Parts->download; }
    static ::QuitGuard& QuitGuard() { return s_Parts->quitGuard; }
    static QQmlEngine& Qml() { return s_Parts->qml; }
    static ::Input& Input() { return s_Parts->input; }
    static SceneManager& Scene() { return s_Parts->scene; }
    static EntityManager& Entity() { return s_Parts->entity; }
    static UGuiFormHelper& FormHelper() { return s_Parts->formHelper; }
    static FormManager& UI() { return s_Parts->ui; }
    static ::PlayModes& PlayModes() { return s_Parts->playModes; }
    static BuiltinDataComponent& BuiltinData() { return s_Parts->builtinData; }
    static HttpComponent& Http() { return s_Parts->http; }
    static ExternalDataComponent& ExternalData() { return s_Parts->externalData; }
    static ChapterInfoComponent& ChapterInfo() { return s_Parts->chapterInfo; }
    static ::CameraManager& CameraManager() { return s_Parts->cameraManager; }
    static ::ShowMessageMgr& ShowMessageMgr() { return s_Parts->showMessageMgr; }
    static StateMachine& Procedure() { return s_Parts->procedure; }
    static DroneManager& DroneMgr() { return s_Parts->droneMgr; }
    static RoomManager& Room() { return s_Parts->room; }  // battles
    static ::StationModule& StationModule() { return s_Parts->stationModule; }
    static WebViewHelper& WebView() { return s_Parts->webView; }

private:
    friend class Application;
    struct Parts {
        QQuickWindow& window;
        const QString& dataFolder;
        FrameLoop& frame;
        EventPool& event;
        Settings& setting;
        ::Localization& localization;
        DataTables& dataTable;
        SoundManager& sound;
        NetworkThread& network;
        WebRequests& webRequest;
        Downloads& download;
        ::QuitGuard& quitGuard;
        QQmlEngine& qml;
        ::Input& input;
        SceneManager& scene;
        EntityManager& entity;
        UGuiFormHelper& formHelper;
        FormManager& ui;
        ::PlayModes& playModes;
        BuiltinDataComponent& builtinData;
        HttpComponent& http;
        ExternalDataComponent& externalData;
        ChapterInfoComponent& chapterInfo;
        ::CameraManager& cameraManager;
        ::ShowMessageMgr& showMessageMgr;
        StateMachine& procedure;
        DroneManager& droneMgr;
        RoomManager& room;
        ::StationModule& stationModule;
        WebViewHelper& webView;
    };
    static inline const Parts* s_Parts = nullptr;  // of the one application, also while they are made and go
};
