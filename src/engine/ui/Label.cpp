#include "engine/ui/Label.h"

#include "engine/ui/InterfaceFont.h"
#include "engine/ui/InterfaceTexts.h"
#include "engine/ui/TextMarkup.h"

#include <algorithm>
#include <QFontMetricsF>

Label::Label(QQuickItem* parent) : Widget(parent) {
    connect(&InterfaceFont::Instance(), &InterfaceFont::FamilyChanged, this, &Label::FontChanged);
    connect(&InterfaceTexts::Instance(), &InterfaceTexts::Changed, this, [this] {
        if (!m_KeyOrText.isEmpty()) SetKeyOrText(QString(m_KeyOrText));
    });
}

void Label::SetKeyOrText(const QString& keyOrText) {
    SetText(InterfaceTexts::Instance().TextOf(keyOrText));
    m_KeyOrText = keyOrText;
}

void Label::SetText(const QString& text) {
    m_KeyOrText.clear();
    if (m_Text == text) return;
    m_Text = text;
    const std::optional<QString> richText = RichTextFromMarkup(text);
    m_IsStyled = richText.has_value();
    m_RichText = richText.value_or(QString());
    emit TextChanged();
}

void Label::SetColor(const QColor& color) {
    if (m_Color == color) return;
    m_Color = color;
    emit ColorChanged();
}

void Label::SetFontSize(int size) { ChangeFont(m_FontSize, size); }
void Label::SetBestFit(bool bestFit) { ChangeFont(m_BestFit, bestFit); }
void Label::SetSmallestSize(int size) { ChangeFont(m_SmallestSize, size); }
void Label::SetLargestSize(int size) { ChangeFont(m_LargestSize, size); }

QFont Label::Font() const {
    QFont font(InterfaceFont::Instance().Family());
    font.setPixelSize(std::max(1, m_BestFit ? LargestSize() : m_FontSize));
    font.setBold(m_Bold);
    font.setUnderline(m_Underline);
    return font;
}

float Label::TextWidth() const {
    QFont font = Font();
    font.setPixelSize(std::max(1, m_FontSize));
    return float(QFontMetricsF(font).horizontalAdvance(m_Text));
}
