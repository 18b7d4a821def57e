#include "maintenance/firmware/PackageDownload.h"

#include "base/files/FileUtility.h"
#include "base/GameEntry.h"
#include "base/tips/ShowTip.h"
#include "engine/net/Downloads.h"

#include <QDir>
#include <QFileInfo>
#include <QtConcurrentRun>

void PackageDownload::Begin(const Order& order) {
    if (m_State == State::UnderWay && m_Order == order) return;
    StopRoutines();
    m_Order = order;
    m_State = State::UnderWay;
    QDir().mkpath(QFileInfo(order.newFile).path());
    QFile::remove(order.newFile);
    GameEntry::Download().Resume(order.url, order.newFile, order.fullSize,
                                 m_Lifeline.Bind([this, order](const QString& error) {
                                     if (order != m_Order) return;  // another one has taken its place
                                     if (!error.isEmpty()) return Fail("10039");
                                     Start(Check());
                                 }));
}

float PackageDownload::Progress() const {
    return std::min(FileUtility::DownloadProgress(m_Order.newFile, m_Order.fullSize), 1.f);
}

Routine PackageDownload::Check() {
    const bool isRight = co_await QtConcurrent::run(FileUtility::CheckFullFile, m_Order.newFile, m_Order.md5);
    if (!isRight || FileUtility::GetFileSize(m_Order.newFile) != m_Order.fullSize) {
        Fail("12222");
    } else if (!m_Order.putInPlace()) {
        Fail("10039");
    } else {
        m_State = State::Ready;
    }
}

void PackageDownload::Fail(const QString& tip) {
    m_State = State::Failed;
    QFile::remove(m_Order.newFile);
    ShowTip(tip);
}
