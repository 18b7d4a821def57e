#pragma once
#include "engine/ui/Selectable.h"

#include <QPointer>
#include <QValidator>

// A line of text to type in. Its end of editing arrives before the click that took the focus away.
class InputField : public Selectable {
    Q_OBJECT
    QML_NAMED_ELEMENT(InputFieldBase)
    Q_PROPERTY(QString text READ Text WRITE SetText NOTIFY TextChanged)
    Q_PROPERTY(QString placeholder READ Placeholder WRITE SetPlaceholder NOTIFY PlaceholderChanged)
    Q_PROPERTY(Content contentType READ ContentType WRITE SetContentType NOTIFY ContentTypeChanged)
    Q_PROPERTY(int characterLimit READ CharacterLimit WRITE SetCharacterLimit NOTIFY CharacterLimitChanged)
    Q_PROPERTY(bool focused READ IsFocused NOTIFY FocusedChanged)
    // Where Enter leads: another field, or a button, which it presses.
    Q_PROPERTY(Selectable* next MEMBER m_Next NOTIFY NextChanged)
    Q_PROPERTY(QQuickItem* textItem READ TextItem WRITE SetTextItem NOTIFY TextItemChanged)  // the TextInput that edits
    Q_PROPERTY(QValidator* validator READ Validator CONSTANT)                                // for that item
public:
    enum class Content { Standard, IntegerNumber, DecimalNumber, Alphanumeric, EmailAddress, Password };
    Q_ENUM(Content)

    using Selectable::Selectable;
    ~InputField() override;

    const QString& Text() const { return m_Text; }
    void SetText(const QString& text);  // silent and unfiltered
    QString Placeholder() const { return m_Placeholder; }
    void SetPlaceholder(const QString& placeholder);
    Content ContentType() const { return m_ContentType; }
    void SetContentType(Content type);
    int CharacterLimit() const { return m_CharacterLimit; }  // 0: none
    void SetCharacterLimit(int limit);

    bool IsFocused() const { return m_TextItem && m_TextItem->hasActiveFocus(); }
    void ActivateInputField();  // takes the keys
    Q_SLOT void DeactivateInputField();

    // Sees every character that is typed or pasted, with the text before it and its place there; gives the one to take
    // in its stead, or a null character to refuse it.
    using ValidateInput = std::function<QChar(const QString& text, int position, QChar character)>;
    ValidateInput onValidateInput;

    UIEvent<const QString&> onValueChanged;  // by the user
    UIEvent<const QString&> onEndEdit;       // left the field or pressed Enter

signals:
    void TextChanged();
    void PlaceholderChanged();
    void ContentTypeChanged();
    void CharacterLimitChanged();
    void FocusedChanged();
    void editingBegan();  // for the looks of a template
    void TextItemChanged();
    void NextChanged();

protected:
    void OnPointerClick(const PointerEvent& event) override;
    void OnDeselect(const PointerEvent& event) override;

private:
    QQuickItem* TextItem() const { return m_TextItem; }
    void SetTextItem(QQuickItem* item);
    QValidator* Validator() { return &m_Filter; }

    // Passes on what the user adds, character by character.
    class Filter : public QValidator {
    public:
        explicit Filter(InputField& field) : m_Field(field) {}
        State validate(QString& input, int& position) const override;

    private:
        InputField& m_Field;
    };
    QChar Accept(const QString& text, int position, QChar character) const;
    Q_SLOT void ReadText();
    Q_SLOT void GoOn();
    Q_SLOT void FocusHasChanged();

    QString m_Text;
    QString m_Placeholder;
    Content m_ContentType = Content::Standard;
    int m_CharacterLimit = 0;
    bool m_IsEditing = false;
    bool m_IsWriting = false;
    QPointer<QQuickItem> m_TextItem;
    Selectable* m_Next = nullptr;
    Filter m_Filter{*this};
};
