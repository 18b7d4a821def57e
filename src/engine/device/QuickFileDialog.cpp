#include "engine/device/QuickFileDialog.h"

#include "engine/data/Log.h"
#include "engine/ui/InterfaceTexts.h"

#include <algorithm>
#include <QGuiApplication>
#include <QQmlComponent>
#include <QQmlContext>
#include <QQmlEngine>
#include <QQuickWindow>
#include <QUrl>

namespace {
constexpr char FileDialog[] = R"(
import QtQuick.Dialogs
FileDialog {
    onAccepted: question.End(selectedFiles)
    onRejected: question.End([])
})";
constexpr char FolderDialog[] = R"(
import QtQuick.Dialogs
FolderDialog {
    onAccepted: question.End([selectedFolder])
    onRejected: question.End([])
})";
constexpr int OpenFiles = 1;  // the mode of a FileDialog that takes several

QVariantMap Properties(const PickRequest& request) {
    QVariantMap properties{{"title", request.title},
                           {"acceptLabel", InterfaceTexts::Instance().TextOf("90002")},
                           {"rejectLabel", InterfaceTexts::Instance().TextOf("90001")}};
    const QWindowList windows = QGuiApplication::topLevelWindows();
    const auto window = std::ranges::find_if(windows, &QWindow::isVisible);
    if (window != windows.end()) properties["parentWindow"] = QVariant::fromValue(*window);
    if (!request.folder.isEmpty()) properties["currentFolder"] = QUrl::fromLocalFile(request.folder);
    if (!request.filter.isEmpty()) properties["nameFilters"] = QStringList(request.filter);
    if (request.kind == PickRequest::Kind::Files) properties["fileMode"] = OpenFiles;
    return properties;
}

// An open dialog; it goes with its answer, or with the application.
class Question : public QObject {
    Q_OBJECT
public:
    explicit Question(std::function<void(QStringList paths)> done) : m_Done(std::move(done)) {
        connect(QCoreApplication::instance(), &QCoreApplication::aboutToQuit, this, [this] { delete this; });
        m_Engine.rootContext()->setContextProperty("question", this);
    }

    bool Ask(const PickRequest& request) {
        QQmlComponent component(&m_Engine);
        component.setData(request.kind == PickRequest::Kind::Folder ? FolderDialog : FileDialog, {});
        m_Dialog.reset(component.createWithInitialProperties(Properties(request)));
        if (m_Dialog) return QMetaObject::invokeMethod(m_Dialog.get(), "open");
        Log::Warning("No file can be picked: " + component.errorString().trimmed());
        End({});
        return false;
    }
    Q_INVOKABLE void End(const QList<QUrl>& urls) {
        QStringList paths;
        for (const QUrl& url : urls) paths += url.toLocalFile();
        deleteLater();
        m_Done(paths);
    }

private:
    const std::function<void(QStringList paths)> m_Done;
    QQmlEngine m_Engine;
    std::unique_ptr<QObject> m_Dialog;
};
}  // namespace

bool OpenQuickFileDialog(const PickRequest& request, std::function<void(QStringList paths)> done) {
    qputenv("QT_QUICK_CONTROLS_STYLE", "Basic");  // in the others, what is chosen can hardly be read
    return (new Question(std::move(done)))->Ask(request);
}

#include "QuickFileDialog.moc"
