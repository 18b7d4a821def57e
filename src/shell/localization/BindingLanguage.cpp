#include "shell/localization/BindingLanguage.h"

#include "engine/ui/Label.h"
#include "shell/GameEntry.h"

#include <algorithm>

static bool IsTextKey(const QString& text) {
    bool isNumber = false;
    const int key = text.toInt(&isNumber);
    if (isNumber) return key >= 10001 && key <= 99999;
    return text.contains('.') && GameEntry::Localization().HasRawString(text);  // a built-in text
}

void BindingLanguage::Bind(Widget& root) {
    for (Label* label : root.Descendants<Label>()) {
        if (IsTextKey(label->Text())) (new BindingLanguage(*label, label->Text()))->Refresh();
    }
}

void BindingLanguage::RefreshAll(Widget& root) {
    for (const Label* label : root.Descendants<Label>()) {
        auto* binding = label->findChild<BindingLanguage*>({}, Qt::FindDirectChildrenOnly);
        if (binding && IsTextKey(binding->LanguageKey())) binding->Refresh();
    }
}

BindingLanguage::BindingLanguage(Label& label, QString key)
    : QObject(&label),
      m_Label(label),
      m_LanguageKey(std::move(key)),
      m_OwnFontSize(label.FontSize()),
      m_OwnLineSpacing(label.LineSpacing()) {
    for (const QVariant& entry : label.property("textProperties").toList()) {
        const QVariantMap values = entry.toMap();
        m_TextProperties.push_back({values["fontSize"].toInt(), values["lineSpacing"].toFloat(),
                                    ParseLanguage(values["language"].toString())});
    }
}

void BindingLanguage::UpdateBindingLanguage(const QString& key) { m_LanguageKey = key; }

int BindingLanguage::FontSize() const {
    const TextProperty* property = CurrentProperty();
    return property ? property->FontSize : m_OwnFontSize;
}

float BindingLanguage::LineSpacing() const {
    const TextProperty* property = CurrentProperty();
    return property ? property->LineSpacing : m_OwnLineSpacing;
}

void BindingLanguage::Refresh() {
    if (const int size = FontSize()) m_Label.SetFontSize(size);
    m_Label.SetLineSpacing(LineSpacing());
    m_Label.SetText(GameEntry::Localization().GetString(m_LanguageKey));
}

const BindingLanguage::TextProperty* BindingLanguage::CurrentProperty() const {
    const Language language = GameEntry::Localization().CurrentLanguage();
    const auto property = std::ranges::find(m_TextProperties, language, &TextProperty::Language);
    if (property == m_TextProperties.end()) return nullptr;
    const bool isAbsent = property->FontSize == 0 && property->LineSpacing == 0;
    return isAbsent ? nullptr : &*property;
}
