#pragma once
#include "engine/net/Lifeline.h"
#include "engine/ui/UIEvent.h"

#include <QSet>
#include <QString>

// Photos, films and thumbnails on their way from the drone, by the file that they become once all of it is here.
class MediaDownloads {
public:
    void Start(const QString& url, const QString& filePath);  // unless it runs already
    bool IsRunning(const QString& filePath) const { return m_Running.contains(filePath); }

    UIEvent<const QString&> onEnded;  // with the path, whether the file came or not

private:
    QSet<QString> m_Running;
    const Lifeline m_Lifeline;
};
