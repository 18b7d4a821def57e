#include "engine/ui/InterfaceFont.h"

#include <QFont>

InterfaceFont& InterfaceFont::Instance() {
    static InterfaceFont font;
    return font;
}

InterfaceFont* InterfaceFont::create(QQmlEngine*, QJSEngine*) {
    QJSEngine::setObjectOwnership(&Instance(), QJSEngine::CppOwnership);
    return &Instance();
}

InterfaceFont::InterfaceFont() { SetLanguage(Language::English); }

static QString ChineseCharacterVariant(Language language) {
    switch (language) {
        case Language::ChineseTraditional:
            return "TC";
        case Language::Japanese:
            return "JP";
        case Language::Korean:
            return "KR";
        default:
            return "SC";
    }
}

void InterfaceFont::SetLanguage(Language language) {
    const QString variant = ChineseCharacterVariant(language);
    const QString family = "Interface " + variant;  // a name of our own that stands for both fonts
    if (family == m_Family) return;
    if (QFont::substitutes(family).isEmpty()) {
        QFont::insertSubstitutions(family, {"Noto Sans", "Noto Sans CJK " + variant});
    }
    m_Family = family;
    emit FamilyChanged();
}
