#pragma once
#include <QObject>

class Localization;

// The texts of the interface in the language of the user, for labels whose template gives them a key.
class InterfaceTexts : public QObject {
    Q_OBJECT
public:
    static InterfaceTexts& Instance();
    void Use(const Localization* localization);  // also when its texts have changed; none: keys show as they stand

    // A number from 10001 to 99999 is a key, and so is a name with a dot, if there is a text for it.
    QString TextOf(const QString& keyOrText) const;

signals:
    void Changed();

private:
    const Localization* m_Localization = nullptr;
};
