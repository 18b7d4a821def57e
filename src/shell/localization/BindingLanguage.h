#pragma once
#include "engine/data/Localization.h"

#include <QObject>
#include <vector>

class Label;
class Widget;

// Ties a label to a text of the dictionary. A label that a template writes as a number from 10001 to 99999 means the
// text with that key, "Agreement.Title" a built-in text; type size and line spacing may differ by language.
class BindingLanguage : public QObject {
    Q_OBJECT
public:
    struct TextProperty {
        int FontSize = 0;
        float LineSpacing = 0;
        ::Language Language = ::Language::Unspecified;
    };

    static void Bind(Widget& root);        // all labels in a template, once
    static void RefreshAll(Widget& root);  // after the language changed

    explicit BindingLanguage(Label& label, QString key);
    void UpdateBindingLanguage(const QString& key);
    const QString& LanguageKey() const { return m_LanguageKey; }
    int FontSize() const;
    float LineSpacing() const;
    void Refresh();

private:
    const TextProperty* CurrentProperty() const;
    Label& m_Label;
    QString m_LanguageKey;
    int m_OwnFontSize;  // those that the template gives the label
    float m_OwnLineSpacing;
    std::vector<TextProperty> m_TextProperties;
};
