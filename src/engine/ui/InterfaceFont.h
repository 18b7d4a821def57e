#pragma once
#include "engine/data/Localization.h"

#include <QObject>
#include <QQmlEngine>

// The font of all texts: one look for every script, with the shapes of Chinese characters that readers of the current
// language expect.
class InterfaceFont : public QObject {
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON
    Q_PROPERTY(QString family READ Family NOTIFY FamilyChanged)
public:
    static InterfaceFont& Instance();
    static InterfaceFont* create(QQmlEngine*, QJSEngine*);

    const QString& Family() const { return m_Family; }
    void SetLanguage(Language language);

signals:
    void FamilyChanged();

private:
    InterfaceFont();
    QString m_Family;
};
