#include "engine/device/FileDialogProgram.h"

#ifndef Q_OS_IOS  // it has no QProcess
#include <QCoreApplication>
#include <QDir>
#include <QPointer>
#include <QProcess>

static bool StartZenity(QProcess& process, const PickRequest& request) {
    QStringList arguments{"--file-selection", "--title=" + request.title, "--separator=\n"};
    if (!request.folder.isEmpty()) arguments << "--filename=" + request.folder + "/";
    if (!request.filter.isEmpty()) arguments << "--file-filter=" + request.filter;
    if (request.kind == PickRequest::Kind::Files) arguments << "--multiple";
    if (request.kind == PickRequest::Kind::Folder) arguments << "--directory";
    process.start("zenity", arguments);
    return process.waitForStarted();
}

static bool StartKdialog(QProcess& process, const PickRequest& request) {
    QStringList arguments{"--title", request.title};
    if (request.kind == PickRequest::Kind::Files) arguments += {"--multiple", "--separate-output"};
    arguments << (request.kind == PickRequest::Kind::Folder ? "--getexistingdirectory" : "--getopenfilename");
    arguments << (request.folder.isEmpty() ? QDir::homePath() : request.folder);
    if (!request.filter.isEmpty()) arguments << request.filter;
    process.start("kdialog", arguments);
    return process.waitForStarted();
}

// Without an answer.
static void End(QProcess* dialog) {
    dialog->disconnect();
    dialog->kill();
    dialog->waitForFinished();
    dialog->deleteLater();
}

bool RunFileDialog(const PickRequest& request, std::function<void(QStringList paths)> done) {
    static QPointer<QProcess> last;  // a click beside it may have hidden it behind the application's window
    if (last) End(last);
    auto* process = new QProcess(QCoreApplication::instance());
    const bool prefersKdialog = qEnvironmentVariable("XDG_CURRENT_DESKTOP").contains("KDE");
    const bool isOpen = prefersKdialog ? StartKdialog(*process, request) || StartZenity(*process, request)
                                       : StartZenity(*process, request) || StartKdialog(*process, request);
    if (!isOpen) {
        delete process;
        return false;
    }
    last = process;

    QObject::connect(process, &QProcess::finished, process, [process, done = std::move(done)] {
        process->deleteLater();
        done(QString::fromUtf8(process->readAllStandardOutput()).split('\n', Qt::SkipEmptyParts));
    });
    QObject::connect(QCoreApplication::instance(), &QCoreApplication::aboutToQuit, process,
                     [process] { End(process); });
    return true;
}
#endif
