#include "engine/ui/InputField.h"

#include "engine/ui/PointerDispatcher.h"

#include <algorithm>
#include <QGuiApplication>
#include <QInputMethod>

InputField::~InputField() {
    if (!m_TextItem) return;
    // The field may go in a callback that came out of this item's own key event.
    disconnect(m_TextItem, nullptr, this, nullptr);
    m_TextItem->setProperty("validator", QVariant::fromValue<QValidator*>(nullptr));
    m_TextItem->setParentItem(nullptr);
    m_TextItem->setParent(nullptr);
    m_TextItem->deleteLater();
}

void InputField::SetText(const QString& text) {
    if (m_Text == text) return;
    m_Text = text;
    m_IsWriting = true;
    if (m_TextItem) m_TextItem->setProperty("text", text);
    m_IsWriting = false;
    emit TextChanged();
}

void InputField::SetPlaceholder(const QString& placeholder) {
    if (m_Placeholder == placeholder) return;
    m_Placeholder = placeholder;
    emit PlaceholderChanged();
}

void InputField::SetContentType(Content type) {
    if (m_ContentType == type) return;
    m_ContentType = type;
    emit ContentTypeChanged();
}

void InputField::SetCharacterLimit(int limit) {
    if (m_CharacterLimit == limit) return;
    m_CharacterLimit = limit;
    emit CharacterLimitChanged();
}

void InputField::ActivateInputField() {
    if (!m_TextItem || !InteractableInHierarchy()) return;
    m_TextItem->forceActiveFocus();
    QGuiApplication::inputMethod()->show();  // Qt does it only for items that take the focus by themselves
}

void InputField::DeactivateInputField() {
    if (m_TextItem) m_TextItem->setFocus(false);
    if (std::exchange(m_IsEditing, false)) onEndEdit.Invoke(QString(m_Text));
}

void InputField::OnPointerClick(const PointerEvent&) { ActivateInputField(); }

void InputField::OnDeselect(const PointerEvent&) { DeactivateInputField(); }

void InputField::SetTextItem(QQuickItem* item) {
    m_TextItem = item;
    SetText(std::exchange(m_Text, QString()));
    connect(item, SIGNAL(textChanged()), this, SLOT(ReadText()));
    connect(item, SIGNAL(accepted()), this, SLOT(GoOn()));
    connect(item, &QQuickItem::activeFocusChanged, this, &InputField::FocusHasChanged);
    emit TextItemChanged();
}

void InputField::ReadText() {
    if (m_IsWriting) return;
    m_Text = m_TextItem->property("text").toString();
    emit TextChanged();
    onValueChanged.Invoke(QString(m_Text));
}

void InputField::GoOn() {
    const QPointer<Selectable> next = m_Next;  // the field itself may go with its end of editing
    DeactivateInputField();
    if (next) next->PressByKey();
}

// A window that is left for a moment takes the focus, too: that ends no editing.
void InputField::FocusHasChanged() {
    if (IsFocused()) PointerDispatcher::Of(*window()).Select(this);
    emit FocusedChanged();
    if (IsFocused() && !std::exchange(m_IsEditing, true)) emit editingBegan();
}

QValidator::State InputField::Filter::validate(QString& input, int& position) const {
    if (m_Field.m_IsWriting) return Acceptable;
    const QString& before = m_Field.m_Text;
    const qsizetype end = std::clamp<qsizetype>(position, 0, input.size());
    qsizetype start = 0;
    while (start < end && start < before.size() && before[start] == input[start]) ++start;
    const QString rest = input.mid(end);
    QString accepted = input.first(start);
    const int limit = m_Field.m_CharacterLimit;
    for (const QChar character : input.mid(start, end - start)) {
        const int room = character.isHighSurrogate() ? 2 : 1;  // half an emoji is no character
        if (limit > 0 && accepted.size() + rest.size() + room > limit) break;
        const QChar taken = m_Field.Accept(accepted + rest, int(accepted.size()), character);
        if (!taken.isNull()) accepted += taken;
    }
    position = int(accepted.size());
    input = accepted + rest;
    return Acceptable;
}

static bool IsOfType(InputField::Content type, const QString& text, int position, QChar character) {
    const bool isDigit = character >= '0' && character <= '9';
    const bool isLetter = character.unicode() < 128 && character.isLetter();
    const bool isSign = character == '-' && position == 0 && !text.startsWith('-');
    switch (type) {
        case InputField::Content::IntegerNumber:
            return isDigit || isSign;
        case InputField::Content::DecimalNumber:
            return isDigit || isSign || (character == '.' && !text.contains('.'));
        case InputField::Content::Alphanumeric:
            return isDigit || isLetter;
        case InputField::Content::EmailAddress:
            return isDigit || isLetter || QStringView(u"!#$%&'*+-/=?^_`{|}~.").contains(character) ||
                   (character == '@' && !text.contains('@'));
        default:
            return true;
    }
}

QChar InputField::Accept(const QString& text, int position, QChar character) const {
    // Japanese keyboards write digits and Latin letters as wide as their own.
    const bool isWide = character.decompositionTag() == QChar::Wide;
    if (isWide && !IsOfType(m_ContentType, text, position, character)) character = character.decomposition().front();
    const bool isPoint = character == ',' || character == u'。';  // as many languages write it
    if (m_ContentType == Content::DecimalNumber && isPoint) character = '.';
    if (!IsOfType(m_ContentType, text, position, character)) return {};
    return onValidateInput ? onValidateInput(text, position, character) : character;
}
