#pragma once
#include "engine/net/Downloads.h"
#include "engine/net/Lifeline.h"
#include "engine/ui/UIEvent.h"

#include <QSet>
#include <QString>

// Photos, films and thumbnails on their way from the drone, by the file that they become once all of it is here.
class MediaDownloads {
public:
    enum class State { OnDrone, OnItsWay, Here };

    // Unless it runs already.
    void Start(const QString& url, const QString& filePath, HttpRequest::Kind kind = HttpRequest::Kind::File);
    State StateOf(const QString& filePath) const;

    UIEvent<const QString&> onEnded;  // with the path, whether the file came or not

private:
    QSet<QString> m_Running;
    const Lifeline m_Lifeline;
};
