#pragma once
#include <QQmlEngine>

// How finely looks may draw, as the user chose it: 0 for fast, 2 for fine. Looks read it when they are made.
class SceneQuality : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON
    Q_PROPERTY(int level READ Level CONSTANT)
public:
    int Level() const;
};
