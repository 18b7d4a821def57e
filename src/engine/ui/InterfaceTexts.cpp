#include "engine/ui/InterfaceTexts.h"

#include "engine/data/Localization.h"

InterfaceTexts& InterfaceTexts::Instance() {
    static InterfaceTexts texts;
    return texts;
}

void InterfaceTexts::Use(const Localization* localization) {
    m_Localization = localization;
    emit Changed();
}

QString InterfaceTexts::TextOf(const QString& keyOrText) const {
    bool isNumber = false;
    const int key = keyOrText.toInt(&isNumber);
    const bool isKey = isNumber ? key >= 10001 && key <= 99999 : keyOrText.contains('.');
    const bool hasText = m_Localization && isKey && m_Localization->HasRawString(keyOrText);
    return hasText ? m_Localization->GetString(keyOrText) : keyOrText;
}
