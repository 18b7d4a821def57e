#pragma once
#include "base/assets/AssetUtility.h"
#include "base/forms/UIExtension.h"
#include "base/GameEntry.h"
#include "base/localization/Dictionary.h"
#include "base/tables/DataTableExtension.h"
#include "engine/data/Localization.h"
#include "engine/data/Settings.h"
#include "engine/frame/FrameLoop.h"
#include "engine/ui/FormManager.h"
#include "FreePort.h"
#include "shell/Application.h"
#include "shell/states/ProcedurePreload.h"

#include <gtest/gtest.h>
#include <QDir>
#include <QRegularExpression>
#include <QTemporaryDir>
#include <QTest>

// The whole application in a window that no display shows, with a data folder of its own, tables and texts loaded, and
// frames and time that pass when a test says so. Any warning of Qt, of a template above all, fails the test.
class TestApplication {
public:
    explicit TestApplication(Language language = Language::English, QSize size = {1920, 1080}) {
        s_PassOn = qInstallMessageHandler(FailOnWarning);
        window.resize(size);
        entry = std::make_unique<Application>(window, folder.path(), clock,
                                              Ports{.drones = dronePort,
                                                    .editorPages = 0,
                                                    .stations = stationPort,
                                                    .stationBeacon = stationBeaconPort,
                                                    .rooms = roomPort});
        window.show();
        window.requestActivate();
        EXPECT_TRUE(QTest::qWaitForWindowActive(&window));
        for (const QString& table : ProcedurePreload::DataTableNames) {
            EXPECT_TRUE(DataTableExtension::LoadDataTable(GameEntry::DataTable(), table,
                                                          AssetUtility::GetDataTableAsset(table)));
        }
        Dictionary::SwitchTo(language);
        Frame();
    }
    ~TestApplication() {
        entry.reset();
        qInstallMessageHandler(s_PassOn);
    }

    void Frame(double seconds = 1 / 60.0) {
        QCoreApplication::processEvents();
        clock.Advance(seconds);
        GameEntry::Base().Step();
    }
    void Frames(double seconds) {
        for (int frame = 0; frame < qRound(seconds * 60); ++frame) Frame();
    }

    // Opens a form and waits until it is there.
    template <class Form>
    Form* Open(UIFormId id, std::any userData = {}) {
        EXPECT_TRUE(UIExtension::OpenUIForm(id, std::move(userData)));
        Frame();
        return dynamic_cast<Form*>(UIExtension::GetUIForm(id));
    }

    void Click(const QQuickItem& item) {
        const QPointF centre = item.mapToScene({item.width() / 2, item.height() / 2});
        QTest::mouseClick(&window, Qt::LeftButton, {}, centre.toPoint());
        Frame();
    }

    void SavePicture(const QString& name) {
        const QString file = name + ".png";
        QDir().mkpath(QFileInfo(file).path());
        EXPECT_TRUE(window.grabWindow().save(file));
    }

    QTemporaryDir folder;
    ManualClock clock;
    const quint16 dronePort = FreePort();                                    // no other program hears its drones
    const quint16 stationPort = FreePort(), stationBeaconPort = FreePort();  // or its base stations
    const quint16 roomPort = FreePort();                                     // or its battles
    QQuickWindow window;
    std::unique_ptr<Application> entry;

private:
    static void FailOnWarning(QtMsgType type, const QMessageLogContext& context, const QString& text) {
        const bool isWarning = type == QtWarningMsg || type == QtCriticalMsg;
        if (isWarning && !text.contains(Harmless)) ADD_FAILURE() << text.toStdString();
        s_PassOn(type, context, text);
    }
    // What Qt says where no graphics card draws its worlds, and its web engine about itself.
    static inline const QRegularExpression Harmless{
        "QRhi|isApiRhiBased|Vulkan|GPU vendor|graphics backend|"
        "QWebEngine.* is neither a QObject, nor |Remote debugging server started|remote-allow-origins"};
    static inline QtMessageHandler s_PassOn = nullptr;
};
