#pragma once
#include "engine/ui/Widget.h"

#include <QColor>
#include <QFont>

// A text. Of markup it knows <color=#ff0000>, <size=18>, <b> and <i> with their ends; everything else shows as written.
class Label : public Widget {
    Q_OBJECT
    QML_NAMED_ELEMENT(LabelBase)
    Q_PROPERTY(QString text READ Text WRITE SetKeyOrText NOTIFY TextChanged)
    Q_PROPERTY(QString displayText READ DisplayText NOTIFY TextChanged)
    Q_PROPERTY(bool isStyled READ IsStyled NOTIFY TextChanged)
    Q_PROPERTY(QColor color READ Color WRITE SetColor NOTIFY ColorChanged)
    Q_PROPERTY(int fontSize READ FontSize WRITE SetFontSize NOTIFY FontChanged)
    Q_PROPERTY(float lineSpacing MEMBER m_LineSpacing NOTIFY FontChanged)  // 1 is the font's own
    Q_PROPERTY(bool bold MEMBER m_Bold NOTIFY FontChanged)
    Q_PROPERTY(bool underline MEMBER m_Underline NOTIFY FontChanged)
    Q_PROPERTY(bool bestFit READ BestFit WRITE SetBestFit NOTIFY FontChanged)
    Q_PROPERTY(int smallestSize READ SmallestSize WRITE SetSmallestSize NOTIFY FontChanged)
    Q_PROPERTY(int largestSize READ LargestSize WRITE SetLargestSize NOTIFY FontChanged)
    Q_PROPERTY(QFont font READ Font NOTIFY FontChanged)
    Q_PROPERTY(Qt::Alignment alignment MEMBER m_Alignment NOTIFY AlignmentChanged)
    Q_PROPERTY(int lineCount MEMBER m_VisibleLines)  // told by the text item that draws it
public:
    explicit Label(QQuickItem* parent = nullptr);

    const QString& Text() const { return m_Text; }
    void SetText(const QString& text);            // as it stands
    void SetKeyOrText(const QString& keyOrText);  // for templates: the text of a key follows the language
    QColor Color() const { return m_Color; }
    void SetColor(const QColor& color);
    int FontSize() const { return m_FontSize; }  // canvas units
    void SetFontSize(int size);

    // Takes the largest size at which all of the text shows, in place of the font size.
    bool BestFit() const { return m_BestFit; }
    void SetBestFit(bool bestFit);
    int SmallestSize() const { return m_SmallestSize; }
    void SetSmallestSize(int size);
    int LargestSize() const { return m_LargestSize > 0 ? m_LargestSize : m_FontSize; }  // 0: the font size
    void SetLargestSize(int size);

    int VisibleLines() const { return m_VisibleLines; }
    float TextWidth() const;  // of the text on one line at the font size
    QFont Font() const;       // the largest when it fits itself

    // For the text item that draws it: plain, or as rich text when it is styled.
    const QString& DisplayText() const { return m_IsStyled ? m_RichText : m_Text; }
    bool IsStyled() const { return m_IsStyled; }

signals:
    void TextChanged();
    void ColorChanged();
    void FontChanged();
    void AlignmentChanged();

private:
    template <class T>
    void ChangeFont(T& field, T value) {
        if (field == value) return;
        field = value;
        emit FontChanged();
    }

    QString m_KeyOrText;  // of the template; none once code has set the text
    QString m_Text;
    QString m_RichText;
    bool m_IsStyled = false;
    QColor m_Color = Qt::black;
    int m_FontSize = 32;
    float m_LineSpacing = 1;
    bool m_Bold = false;
    bool m_Underline = false;
    bool m_BestFit = false;
    int m_SmallestSize = 16;
    int m_LargestSize = 0;
    int m_VisibleLines = 0;
    Qt::Alignment m_Alignment = Qt::AlignLeft | Qt::AlignVCenter;
};
